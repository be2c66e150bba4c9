import { routes } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.account.settings.path, component: () => import('./SettingsScreen.vue') },
] satisfies RouteRecordRaw[]
