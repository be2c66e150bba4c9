/** One chunk for all login and registration screens, which are mostly used together. */
export { default as CodePage } from './CodePage.vue'
export { default as ForgetPage } from './ForgetPage.vue'
export { default as LoginPage } from './LoginPage.vue'
export { default as PasswordPage } from './PasswordPage.vue'
export { default as RegisterPage } from './RegisterPage.vue'
