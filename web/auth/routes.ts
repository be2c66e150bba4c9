/*
 * Maps the auth paths to their screens. They share one dynamic import, so the first visit loads
 * the chunk and later ones reuse it.
 */
import { routes } from '@common/routes'
import type { RouteRecordRaw } from 'vue-router'

const screens = () => import('./screens')

export default [
  { path: routes.auth.login.path, component: async () => (await screens()).LoginPage },
  { path: routes.auth.register.path, component: async () => (await screens()).RegisterPage },
  { path: routes.auth.code.path, component: async () => (await screens()).CodePage },
  { path: routes.auth.password.path, component: async () => (await screens()).PasswordPage },
  { path: routes.auth.forgotten.path, component: async () => (await screens()).ForgetPage },
] satisfies RouteRecordRaw[]
