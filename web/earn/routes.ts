import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.earn.products.path, component: () => import('./ProductsScreen.vue') },
  { path: ways.earn.subscribe.path, component: () => import('./SubscribeScreen.vue') },
  { path: ways.earn.holding.path, component: () => import('./HoldingScreen.vue') },
] satisfies RouteRecordRaw[]
