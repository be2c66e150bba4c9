import type { RouteRecordRaw } from 'vue-router'

const screens = () => import('./screens')

export default [
  { path: '/login', component: async () => (await screens()).LoginPage },
  { path: '/register', component: async () => (await screens()).RegisterPage },
  { path: '/regCode', component: async () => (await screens()).CodePage },
  { path: '/password', component: async () => (await screens()).PasswordPage },
  { path: '/forget', component: async () => (await screens()).ForgetPage },
] satisfies RouteRecordRaw[]
