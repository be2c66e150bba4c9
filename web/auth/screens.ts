/** One piece for all screens between the door and the account: a guest who opens one will probably need the others. */
export { default as CodePage } from './CodePage.vue'
export { default as ForgetPage } from './ForgetPage.vue'
export { default as LoginPage } from './LoginPage.vue'
export { default as PasswordPage } from './PasswordPage.vue'
export { default as RegisterPage } from './RegisterPage.vue'
