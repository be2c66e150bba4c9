/*
 * Maps the addresses of the record screens to components that are loaded only when they are
 * visited. Orders and positions have no screen here: their addresses lead on to the trading
 * routes. The three lists of older bills share one component and differ by the `list` prop.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.records.chainOnWeb.path, component: () => import('./ChainRecordsScreen.vue') },
  { path: routes.records.chainEntryOnWeb.path, component: () => import('./ChainDetailScreen.vue') },
  { path: routes.records.bills.path, component: () => import('./BillsScreen.vue') },
  {
    path: routes.trading.ordersOnWeb.path,
    component: () => import('../page/Redirect.vue'),
    // What the query says is read and built into the new address, so the choice it holds survives
    // the redirect.
    props: ({ query }) => ({ to: routes.trading.orders(routes.trading.ordersOnWeb.read(query)) }),
  },
  {
    path: routes.trading.positionsOnWeb.path,
    component: () => import('../page/Redirect.vue'),
    props: ({ query }) => ({ to: routes.trading.positions(routes.trading.positionsOnWeb.read(query)) }),
  },
  { path: routes.records.order.path, component: () => import('./order/OrderScreen.vue') },
  ...(['cash', 'contract', 'transfers'] as const).map((list) => ({
    path: {
      cash: routes.records.spotBills.path,
      contract: routes.records.contractBills.path,
      transfers: routes.records.transfers.path,
    }[list],
    // Receives the name of the list, which is also its key in `billLists`.
    component: () => import('./older/OlderBills.vue'),
    props: { list },
  })),
  { path: routes.records.marginBills.path, component: () => import('./older/MarginBills.vue') },
  { path: routes.records.menuOnWeb.path, component: () => import('./older/RecordsMenu.vue') },
] satisfies RouteRecordRaw[]
