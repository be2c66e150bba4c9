import type { RouteRecordRaw } from 'vue-router'

export default [
  { path: '/kyc', component: () => import('./StatusScreen.vue') },
  { path: '/kycForm', component: () => import('./DocumentScreen.vue') },
  { path: '/kycForm/step', component: () => import('./VerifyScreen.vue') },
] satisfies RouteRecordRaw[]
