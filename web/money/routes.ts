import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/recharge', component: () => import('./deposit/CoinScreen.vue') },
  { path: '/rechargeForm', component: () => import('./deposit/AddressScreen.vue') },
  { path: '/withdraw/address', component: () => import('./addresses/AddressBook.vue') },
  { path: '/withdraw/address/push', component: () => import('./addresses/AddressForm.vue') },
  { path: '/withdraw/internal', component: () => import('./transfer/TransferScreen.vue') },
] satisfies RouteRecordRaw[]
