/*
 * Links the paths of the money pages to their screens; each import is wrapped in a function, so a
 * screen's code loads only when its route is first visited.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.money.deposit.path, component: () => import('./deposit/CoinScreen.vue') },
  { path: routes.money.depositAddress.path, component: () => import('./deposit/AddressScreen.vue') },
  { path: routes.money.addressBook.path, component: () => import('./addresses/AddressBook.vue') },
  { path: routes.money.addressForm.path, component: () => import('./addresses/AddressForm.vue') },
  { path: routes.money.toMember.path, component: () => import('./toMember/TransferScreen.vue') },
] satisfies RouteRecordRaw[]
