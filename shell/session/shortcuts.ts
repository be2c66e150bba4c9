/*
 * Defines the app's shortcuts: which codes each catalogue offers, in which order, whether they
 * need a login, and which address they open. A `Shortcut` carries no address; its code is the key
 * into `screens`. A new code therefore needs an entry there too, unless its address is built on
 * opening, as for `notice` and `help`. `edit` and `all` are addresses only and stand in no
 * catalogue.
 */
import { routes } from '@common/routes'
/** The code names the text and the picture. */
export interface Shortcut {
  /**
   * Members' own lists are stored on the device as JSON in this shape, such as
   * `[{"code":"kyc","needLogin":true}]`. Renaming a field or a code would break lists that are
   * already stored.
   */
  code: string
  needLogin: boolean
}

/**
 * Passed straight to `map`, which also hands over the index: a second parameter here would receive
 * 0, 1, 2.
 */
const forMembers = (code: string): Shortcut => ({ code, needLogin: true })
const forAll = (code: string): Shortcut => ({ code, needLogin: false })

export const defaultList = [forAll('invite'), forMembers('finance'), forMembers('reward')]

/**
 * A code may stand in several catalogues, as `spot` and `futures` do. Each entry is an object of
 * its own, so compare codes, not references.
 */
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

/** The help site's addresses depend on the language and are built when opened. */
export const screens: Record<string, string> = {
  spot: routes.trading.spot(),
  futures: routes.trading.contract(),
  quote: routes.markets.quotes(),
  invite: routes.activities.home({ tab: 'invite' }),
  reward: routes.activities.home(),
  bill: routes.records.bills(),
  otc: routes.desks.fastBuying(),
  transfer: routes.money.transfer(),
  recharge: routes.money.deposit(),
  withdraw: routes.money.withdraw(),
  finance: routes.earn.products(),
  redPackage: routes.activities.redPackets(),
  blind: routes.activities.boxes(),
  coupon: routes.activities.coupons(),
  rewardRecord: routes.activities.awards(),
  p2p: routes.c2c.home({ tab: 'c2c' }),
  spotEntrust: routes.trading.orders(),
  futuresEntrust: routes.trading.orders({ tradeType: 2 }),
  newCoin: routes.markets.newCoins(),
  community: routes.help.community(),
  message: routes.messages.centre(),
  customer: routes.help.support(),
  ticket: routes.help.tickets(),
  kyc: routes.security.identity(),
  setup: routes.account.settings({ type: '2' }),
  trading: routes.account.settings({ type: '1' }),
  safe: routes.security.home(),
  network: routes.account.lines(),
  edit: routes.account.shortcuts({ edit: '1' }),
  all: routes.account.shortcuts(),
}
