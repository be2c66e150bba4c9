import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: routes.c2c.home.path, component: () => import('./market/home/HomeScreen.vue') },
  { path: routes.c2c.take.path, component: () => import('./market/takeAd/TakeAdScreen.vue') },

  { path: routes.c2c.ad.path, component: () => import('./ads/own/AdScreen.vue') },
  { path: routes.c2c.adForm.path, component: () => import('./ads/form/AdForm.vue') },
  { path: routes.c2c.done.path, component: () => import('./ads/DoneScreen.vue') },
  { path: routes.c2c.accounts.path, component: () => import('./paymentMethods/PaymentMethodsScreen.vue') },
  { path: routes.c2c.accountForm.path, component: () => import('./paymentMethods/PaymentMethodForm.vue') },

  { path: routes.c2c.order.path, component: () => import('./order/OrderScreen.vue') },
  { path: routes.c2c.cancel.path, component: () => import('./order/CancelScreen.vue') },
  { path: routes.c2c.chat.path, component: () => import('./chat/ChatScreen.vue') },
  { path: routes.c2c.appeal.path, component: () => import('./appeal/AppealScreen.vue') },
] satisfies RouteRecordRaw[]
