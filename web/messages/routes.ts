import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.messages.centre.path, component: () => import('./CentreScreen.vue') },
  { path: ways.messages.ofOrders.path, component: () => import('./ChatsScreen.vue') },
  { path: ways.messages.ofSystem.path, component: () => import('./SystemScreen.vue') },
  { path: ways.messages.message.path, component: () => import('./MessageScreen.vue') },
  { path: ways.messages.news.path, component: () => import('./news/NewsScreen.vue') },
  { path: ways.messages.search.path, component: () => import('./search/SearchScreen.vue') },
] satisfies RouteRecordRaw[]
