import type * as en from '../en/account'

export const account: typeof en.account = {
  welcomeToTarvello: '欢迎来到 Tarvello',
  ExitTheCurrentAccount: '退出登录',

  // The ways to the exchange
  networkSwitch: '线路切换',
  // Its number follows
  line: '线路',
}
