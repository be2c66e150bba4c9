import type * as en from '../en/account'

export const account: typeof en.account = {
  welcomeToTarvello: 'Tarvelloへようこそ',
  ExitTheCurrentAccount: 'ログアウト',

  // The ways to the exchange
  networkSwitch: '接続先の切替',
  // Its number follows
  line: '接続先',
}
