import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/exchangeRecord', component: () => import('./ChainRecordsScreen.vue') },
  { path: '/exchangeDetail', component: () => import('./ChainDetailScreen.vue') },
  { path: '/overviewBill', component: () => import('./BillsScreen.vue') },
  { path: '/entrust/:entrustNum', component: () => import('./order/OrderScreen.vue') },
  ...(['cash', 'contract', 'transfers'] as const).map((list) => ({
    path: { cash: '/cashBill', contract: '/contractBill', transfers: '/transferRecord' }[list],
    component: () => import('./older/OlderBills.vue'),
    props: { list },
  })),
  { path: '/leverageBill', component: () => import('./older/MarginBills.vue') },
  { path: '/record', component: () => import('./older/RecordsMenu.vue') },
] satisfies RouteRecordRaw[]
