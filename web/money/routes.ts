import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/recharge', component: () => import('./deposit/CoinScreen.vue') },
  { path: '/rechargeForm', component: () => import('./deposit/AddressScreen.vue') },
] satisfies RouteRecordRaw[]
