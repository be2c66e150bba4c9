import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/login', component: () => import('./LoginPage.vue') },
  { path: '/register', component: () => import('./RegisterPage.vue') },
  { path: '/regCode', component: () => import('./CodePage.vue') },
  { path: '/password', component: () => import('./PasswordPage.vue') },
  { path: '/forget', component: () => import('./ForgetPage.vue') },
] satisfies RouteRecordRaw[]
