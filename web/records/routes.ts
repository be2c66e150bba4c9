import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.records.chainOnWeb.path, component: () => import('./ChainRecordsScreen.vue') },
  { path: ways.records.chainEntryOnWeb.path, component: () => import('./ChainDetailScreen.vue') },
  { path: ways.records.bills.path, component: () => import('./BillsScreen.vue') },
  {
    path: ways.trading.ordersOnWeb.path,
    component: () => import('../page/LeadOn.vue'),
    props: ({ query }) => ({ to: ways.trading.orders(ways.trading.ordersOnWeb.read(query)) }),
  },
  {
    path: ways.trading.positionsOnWeb.path,
    component: () => import('../page/LeadOn.vue'),
    props: ({ query }) => ({ to: ways.trading.positions(ways.trading.positionsOnWeb.read(query)) }),
  },
  { path: ways.records.order.path, component: () => import('./order/OrderScreen.vue') },
  ...(['cash', 'contract', 'transfers'] as const).map((list) => ({
    path: {
      cash: ways.records.spotBills.path,
      contract: ways.records.contractBills.path,
      transfers: ways.records.transfers.path,
    }[list],
    component: () => import('./older/OlderBills.vue'),
    props: { list },
  })),
  { path: ways.records.marginBills.path, component: () => import('./older/MarginBills.vue') },
  { path: ways.records.menuOnWeb.path, component: () => import('./older/RecordsMenu.vue') },
] satisfies RouteRecordRaw[]
