import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.account.settings.path, component: () => import('./SettingsScreen.vue') },
] satisfies RouteRecordRaw[]
