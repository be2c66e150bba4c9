import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/financial/index', component: () => import('./ProductsScreen.vue') },
  { path: '/financial/apply', component: () => import('./SubscribeScreen.vue') },
  { path: '/financial/detail', component: () => import('./HoldingScreen.vue') },
] satisfies RouteRecordRaw[]
