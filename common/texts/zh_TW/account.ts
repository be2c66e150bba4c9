import type * as en from '../en/account'

export const account: typeof en.account = {
  welcomeToTarvello: '歡迎來到 Tarvello',
  ExitTheCurrentAccount: '登出',

  // The ways to the exchange
  networkSwitch: '線路切換',
  // Its number follows
  line: '線路',
}
