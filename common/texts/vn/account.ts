import type * as en from '../en/account'

export const account: typeof en.account = {
  welcomeToTarvello: 'Chào mừng bạn đến với Tarvello',
  ExitTheCurrentAccount: 'Đăng xuất',

  // The ways to the exchange
  networkSwitch: 'Đường truyền',
  // Its number follows
  line: 'Đường truyền ',
}
