/** A service of the app that the user can put on the home tab. Its code names its text and its picture. */
export interface Shortcut {
  code: string
  needLogin: boolean
}

const forMembers = (code: string): Shortcut => ({ code, needLogin: true })
const forAll = (code: string): Shortcut => ({ code, needLogin: false })

export const defaultList = [forAll('invite'), forMembers('finance'), forMembers('reward')]

/** What the user chooses from, shelf by shelf. */
export const catalogues = {
  commonServiceList: [
    ...['transfer', 'recharge', 'withdraw', 'bill', 'otc'].map(forMembers),
    ...['spot', 'futures'].map(forAll),
    forMembers('finance'),
  ],
  rewardServiceList: [
    ...['invite', 'reward'].map(forAll),
    ...['redPackage', 'blind', 'coupon', 'rewardRecord'].map(forMembers),
  ],
  tradeServiceList: [
    forMembers('p2p'),
    ...['spot', 'futures', 'quote'].map(forAll),
    ...['spotEntrust', 'futuresEntrust'].map(forMembers),
    forAll('newCoin'),
  ],
  helpServices: [
    ...['notice', 'help', 'community'].map(forAll),
    forMembers('message'),
    forAll('customer'),
    forMembers('ticket'),
  ],
  otherServiceList: [
    forMembers('kyc'),
    forAll('setup'),
    ...['safe', 'trading'].map(forMembers),
    forAll('network'),
  ],
}

const webApp = (page: string) => `/pages/exchange/common?page=${page}`

/** Where a shortcut leads. The help site's pages depend on the language and are made when they are opened. */
export const screens: Record<string, string> = {
  spot: '/pages/exchange/spotNew',
  futures: '/pages/exchange/contractNew',
  quote: '/pages/exchange/quotesNew',
  invite: webApp('activity&tab=invite'),
  reward: webApp('activity'),
  bill: webApp('overviewBill'),
  otc: webApp('fast-coin-buying'),
  transfer: '/pages/exchange/transfer',
  recharge: webApp('recharge'),
  withdraw: '/pages/exchange/withdraw',
  finance: webApp('financial/index'),
  redPackage: webApp('activity/redPacket'),
  blind: webApp('activity/account/mystery'),
  coupon: webApp('activity/account/coupon'),
  rewardRecord: webApp('activity/account/record'),
  p2p: webApp('c2c&tab=c2c'),
  spotEntrust: '/pages/exchange/entrustNew',
  futuresEntrust: '/pages/exchange/entrustNew?tradeType=2',
  newCoin: webApp('newCoin'),
  community: webApp('chat'),
  message: '/pages/personal/message',
  customer: '/pages/exchange/customer',
  ticket: webApp('ticket/index'),
  kyc: webApp('kyc'),
  setup: webApp('setup&type=2'),
  trading: webApp('setup&type=1'),
  safe: '/pages/personal/safe',
  network: '/pages/personal/network',
  edit: '/pages/personal/service?edit=1',
  all: '/pages/personal/service',
}
