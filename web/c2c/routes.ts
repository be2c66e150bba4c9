import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.c2c.home.path, component: () => import('./market/home/HomeScreen.vue') },
  { path: ways.c2c.take.path, component: () => import('./market/taking/TakeScreen.vue') },

  { path: ways.c2c.ad.path, component: () => import('./ads/own/AdScreen.vue') },
  { path: ways.c2c.adForm.path, component: () => import('./ads/form/AdForm.vue') },
  { path: ways.c2c.done.path, component: () => import('./ads/DoneScreen.vue') },
  { path: ways.c2c.accounts.path, component: () => import('./accounts/AccountsScreen.vue') },
  { path: ways.c2c.accountForm.path, component: () => import('./accounts/AccountForm.vue') },

  { path: ways.c2c.order.path, component: () => import('./order/OrderScreen.vue') },
  { path: ways.c2c.cancel.path, component: () => import('./order/CancelScreen.vue') },
  { path: ways.c2c.chat.path, component: () => import('./chat/ChatScreen.vue') },
  { path: ways.c2c.appeal.path, component: () => import('./appeal/AppealScreen.vue') },
] satisfies RouteRecordRaw[]
