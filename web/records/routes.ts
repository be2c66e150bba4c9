import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/exchangeRecord', component: () => import('./ChainRecordsScreen.vue') },
  { path: '/exchangeDetail', component: () => import('./ChainDetailScreen.vue') },
  { path: '/overviewBill', component: () => import('./BillsScreen.vue') },
  { path: '/entrust/:entrustNum', component: () => import('./order/OrderScreen.vue') },
] satisfies RouteRecordRaw[]
