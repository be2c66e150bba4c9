/*
 * Lists the routes of the identity screens; each component is imported lazily, when its path is
 * first visited.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.security.identity.path, component: () => import('./StatusScreen.vue') },
  { path: routes.security.identityDocument.path, component: () => import('./DocumentScreen.vue') },
  { path: routes.security.identitySteps.path, component: () => import('./VerifyScreen.vue') },
] satisfies RouteRecordRaw[]
