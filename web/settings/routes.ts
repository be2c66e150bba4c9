import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/setup', component: () => import('./SettingsScreen.vue') },
] satisfies RouteRecordRaw[]
