/*
 * Connects the paths of the desks with their screens. Dynamic imports load the code of a screen
 * when its route is first visited. The paths come from the shared `routes`, so a changed path
 * needs no edit here. Desk and order screens are each registered twice, once per kind of desk.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

const { desks } = routes
// The build puts the screen that is imported first into a chunk of its own.
const fast = () => import('./fast/FastScreen.vue')
const desk = () => import('./desk/DeskScreen.vue')
/**
 * Serves partner and house orders alike. The router passes the `props` object of the route to the
 * screen, which learns its `kind` that way.
 */
const orders = () => import('./orders/OrdersScreen.vue')

export default [
  { path: desks.fastBuying.path, component: fast },
  { path: desks.paymentMethod.path, component: () => import('./fast/PayTypeScreen.vue') },
  { path: desks.purchase.path, component: () => import('./fast/PurchaseScreen.vue') },

  { path: desks.partnerOrders.path, component: orders, props: { kind: 'partners' } },
  { path: desks.partnerOrder.path, component: () => import('./orders/PartnerOrderScreen.vue') },
  { path: desks.houseOrders.path, component: orders, props: { kind: 'house' } },
  { path: desks.houseOrder.path, component: () => import('./orders/HouseOrderScreen.vue') },

  { path: desks.payoutCard.path, component: () => import('./card/CardScreen.vue') },
  { path: desks.payMerchant.path, component: () => import('./merchants/PayScreen.vue') },

  { path: desks.desk.path, component: () => import('./desk/DeskHost.vue') },
  { path: desks.partnerDesk.path, component: desk, props: { kind: 'partners' } },
  { path: desks.houseDesk.path, component: desk, props: { kind: 'house' } },
] satisfies RouteRecordRaw[]
