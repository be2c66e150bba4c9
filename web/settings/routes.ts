/*
 * Maps the settings path to its screen, which is loaded on the first visit.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.account.settings.path, component: () => import('./SettingsScreen.vue') },
] satisfies RouteRecordRaw[]
