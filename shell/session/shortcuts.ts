import { ways } from '@common/ways'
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

/** Where a shortcut leads. The help site's pages depend on the language and are made when they are opened. */
export const screens: Record<string, string> = {
  spot: ways.trading.spot(),
  futures: ways.trading.contract(),
  quote: ways.markets.quotes(),
  invite: ways.activities.home({ tab: 'invite' }),
  reward: ways.activities.home(),
  bill: ways.records.bills(),
  otc: ways.desks.fastBuying(),
  transfer: ways.money.transfer(),
  recharge: ways.money.deposit(),
  withdraw: ways.money.withdraw(),
  finance: ways.earn.products(),
  redPackage: ways.activities.redPackets(),
  blind: ways.activities.boxes(),
  coupon: ways.activities.coupons(),
  rewardRecord: ways.activities.awards(),
  p2p: ways.c2c.home({ tab: 'c2c' }),
  spotEntrust: ways.trading.orders(),
  futuresEntrust: ways.trading.orders({ tradeType: 2 }),
  newCoin: ways.markets.newCoins(),
  community: ways.help.community(),
  message: ways.messages.centre(),
  customer: ways.help.support(),
  ticket: ways.help.tickets(),
  kyc: ways.security.identity(),
  setup: ways.account.settings({ type: '2' }),
  trading: ways.account.settings({ type: '1' }),
  safe: ways.security.home(),
  network: ways.account.lines(),
  edit: ways.account.shortcuts({ edit: '1' }),
  all: ways.account.shortcuts(),
}
