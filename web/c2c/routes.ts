import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.c2c.home.path, component: () => import('./market/home/HomeScreen.vue') },
  { path: ways.c2c.take.path, component: () => import('./market/taking/TakeScreen.vue') },

  { path: ways.c2c.order.path, component: () => import('./order/OrderScreen.vue') },
  { path: ways.c2c.cancel.path, component: () => import('./order/CancelScreen.vue') },
  { path: ways.c2c.chat.path, component: () => import('./chat/ChatScreen.vue') },
  { path: ways.c2c.appeal.path, component: () => import('./appeal/AppealScreen.vue') },
] satisfies RouteRecordRaw[]
