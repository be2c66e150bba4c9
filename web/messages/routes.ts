/*
 * Maps the paths of the message screens to their components. The paths come from the shared
 * `routes`, so links built from these and the router agree.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

/**
 * Each `import()` runs when its route is first visited, not at startup.
 */
export default [
  { path: routes.messages.centre.path, component: () => import('./CentreScreen.vue') },
  { path: routes.messages.ofOrders.path, component: () => import('./ChatsScreen.vue') },
  { path: routes.messages.ofSystem.path, component: () => import('./SystemScreen.vue') },
  { path: routes.messages.message.path, component: () => import('./MessageScreen.vue') },
  { path: routes.messages.news.path, component: () => import('./news/NewsScreen.vue') },
  { path: routes.messages.search.path, component: () => import('./search/SearchScreen.vue') },
] satisfies RouteRecordRaw[]
