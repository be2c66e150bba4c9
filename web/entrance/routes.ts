import { ways } from '@common/ways'
import type { RouteRecordRaw } from 'vue-router'

const screens = () => import('./screens')

export default [
  { path: ways.entrance.login.path, component: async () => (await screens()).LoginPage },
  { path: ways.entrance.register.path, component: async () => (await screens()).RegisterPage },
  { path: ways.entrance.code.path, component: async () => (await screens()).CodePage },
  { path: ways.entrance.password.path, component: async () => (await screens()).PasswordPage },
  { path: ways.entrance.forgotten.path, component: async () => (await screens()).ForgetPage },
] satisfies RouteRecordRaw[]
