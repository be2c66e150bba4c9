/*
 * Lists the pages of the security section for vue-router, with the paths taken from the shared
 * routes object. Each component is a function around a dynamic import, so a page's code is loaded
 * when its route is first needed.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

/**
 * satisfies checks the entries but keeps the array's own inferred type.
 */
export default [
  { path: routes.security.bind.path, component: () => import('./BindPage.vue') },
  { path: routes.security.binding.path, component: () => import('./BindingScreen.vue') },
  { path: routes.security.authenticator.path, component: () => import('./AuthenticatorScreen.vue') },
  { path: routes.security.changePassword.path, component: () => import('./ChangePassword.vue') },
  { path: routes.security.setPassword.path, component: () => import('./SetPassword.vue') },
  { path: routes.security.transactionPassword.path, component: () => import('./TransactionPassword.vue') },
  { path: routes.security.closeAccount.path, component: () => import('./closure/ClosurePage.vue') },
  { path: routes.security.closeAccountForm.path, component: () => import('./closure/ClosureForm.vue') },
] satisfies RouteRecordRaw[]
