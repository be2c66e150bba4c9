import { routes } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

const screens = () => import('./screens')

export default [
  { path: routes.entrance.login.path, component: async () => (await screens()).LoginPage },
  { path: routes.entrance.register.path, component: async () => (await screens()).RegisterPage },
  { path: routes.entrance.code.path, component: async () => (await screens()).CodePage },
  { path: routes.entrance.password.path, component: async () => (await screens()).PasswordPage },
  { path: routes.entrance.forgotten.path, component: async () => (await screens()).ForgetPage },
] satisfies RouteRecordRaw[]
