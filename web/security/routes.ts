import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/bind', component: () => import('./BindPage.vue') },
  { path: '/verify/:type/:mode?', component: () => import('./BindingScreen.vue') },
  { path: '/google', component: () => import('./AuthenticatorScreen.vue') },
  { path: '/reset', component: () => import('./ChangePassword.vue') },
  { path: '/setPassword', component: () => import('./SetPassword.vue') },
  { path: '/tradPassword', component: () => import('./TransactionPassword.vue') },
  { path: '/logout', component: () => import('./closure/ClosurePage.vue') },
  { path: '/logout/form', component: () => import('./closure/ClosureForm.vue') },
] satisfies RouteRecordRaw[]
