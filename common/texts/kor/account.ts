import type * as en from '../en/account'

export const account: typeof en.account = {
  welcomeToTarvello: 'Tarvello에 오신 것을 환영합니다',
  ExitTheCurrentAccount: '로그아웃',

  // The ways to the exchange
  networkSwitch: '접속 회선',
  // Its number follows
  line: '회선 ',
}
