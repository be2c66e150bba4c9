/*
 * Connects the earn paths with the products, subscription and holding screens, each loaded on its
 * first visit.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.earn.products.path, component: () => import('./ProductsScreen.vue') },
  { path: routes.earn.subscribe.path, component: () => import('./SubscribeScreen.vue') },
  { path: routes.earn.holding.path, component: () => import('./HoldingScreen.vue') },
] satisfies RouteRecordRaw[]
