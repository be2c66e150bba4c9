import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: ways.security.bind.path, component: () => import('./BindPage.vue') },
  { path: ways.security.binding.path, component: () => import('./BindingScreen.vue') },
  { path: ways.security.authenticator.path, component: () => import('./AuthenticatorScreen.vue') },
  { path: ways.security.changePassword.path, component: () => import('./ChangePassword.vue') },
  { path: ways.security.setPassword.path, component: () => import('./SetPassword.vue') },
  { path: ways.security.transactionPassword.path, component: () => import('./TransactionPassword.vue') },
  { path: ways.security.closeAccount.path, component: () => import('./closure/ClosurePage.vue') },
  { path: ways.security.closeAccountForm.path, component: () => import('./closure/ClosureForm.vue') },
] satisfies RouteRecordRaw[]
