import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.money.deposit.path, component: () => import('./deposit/CoinScreen.vue') },
  { path: ways.money.depositAddress.path, component: () => import('./deposit/AddressScreen.vue') },
  { path: ways.money.addressBook.path, component: () => import('./addresses/AddressBook.vue') },
  { path: ways.money.addressForm.path, component: () => import('./addresses/AddressForm.vue') },
  { path: ways.money.toMember.path, component: () => import('./transfer/TransferScreen.vue') },
] satisfies RouteRecordRaw[]
