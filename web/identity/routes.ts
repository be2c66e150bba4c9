import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.security.identity.path, component: () => import('./StatusScreen.vue') },
  { path: ways.security.identityDocument.path, component: () => import('./DocumentScreen.vue') },
  { path: ways.security.identitySteps.path, component: () => import('./VerifyScreen.vue') },
] satisfies RouteRecordRaw[]
