import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/trade/contract/info', component: () => import('./ContractScreen.vue') },
  { path: '/newCoin', component: () => import('./ListingsScreen.vue') },
] satisfies RouteRecordRaw[]
