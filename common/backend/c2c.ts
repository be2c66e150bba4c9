import type { AdBounds, AnsweredAd, AnsweredOwnAd } from '../records/c2c/ads'
import type { Appeal, ReadySentence, SentenceKind } from '../records/c2c/appeals'
import type { PaymentMethod, PayTypeOption, PayType } from '../records/c2c/paymentMethods'
import type { Direction } from '../records/c2c/sides'
import type { AnsweredListedTrade, AnsweredTrade, TraderProfile } from '../records/c2c/trades'
import { listParser, listsParser } from '../records/lists'
import { queryForm, form, get } from './endpoint'

/** Ads of members who buy coins from other members and sell to them. */
export const ads = {
  /** Those on which the member would buy, or sell. */
  offered: queryForm<AdFilter, List<AnsweredAd>>('/otc/ctc-adv/page', {
    defaults: { pageNo: 1, pageSize: 20, sort: 'desc' },
    parse: listsParser({ records: ['advertiseNo', 'coinPrice'] }),
  }),
  ad: queryForm<{ advertiseNo: string }, AnsweredAd>('/otc/ctc-adv/detail'),

  own: get<
    { pageNo?: number; pageSize?: number; advertiseStatus?: boolean; advertiseDirection?: Direction },
    List<AnsweredOwnAd>
  >('/otc/ctc-adv/my-advertise/list', {
    defaults: { pageNo: 1, pageSize: 20 },
    parse: listsParser({ records: ['advertiseNo', 'coinPrice'] }),
  }),
  ownAd: get<{ advertiseNo: string }, AnsweredOwnAd>('/otc/ctc-adv/my-advertise/detail'),
  bounds: get<{ advertiseDirection: Direction }, AdBounds>('/otc/ctc-index/order-config-select', {
    parse: listsParser({
      coinSelectVOS: ['unit'],
      frenchCurrencyVOS: ['name'],
      priceTypeSelectVOS: ['type'],
    }),
  }),
  /** May the member place an ad on that side? See `adRefusals`. */
  check: get<{ advertiseDirection: Direction }>('/otc/ctc-adv/my-advertise/release-advertise-config'),
  /** By mail, by phone. */
  sendCode: form<{ sendType: 1 | 2 }>('/otc/ctc-adv/my-advertise/send-verification-code'),
  add: form<NewAd>('/otc/ctc-adv/my-advertise/add', { tracking: 'repeatable' }),
  edit: form<NewAd & { advertiseNo: string }>('/otc/ctc-adv/my-advertise/edit', { tracking: 'lastWins' }),
  /** Takes it off the market, or puts it back there. */
  toggle: form<{ advertiseNo: string }>('/otc/ctc-adv/my-advertise/off-or-put', { tracking: 'lastWins' }),
  /** Takes no orders for a while, or takes them again. */
  pause: form<{ advertiseNo: string }>('/otc/ctc-adv/my-advertise/pause-or-recover', {
    tracking: 'lastWins',
  }),
  remove: form<{ advertiseNo: string }>('/otc/ctc-adv/my-advertise/del', { tracking: 'once' }),
}

/** Why a member can't place an ad: not at all, only one that sells, only one that buys. */
export const adRefusals = { none: 5004, onlySelling: 5005, onlyBuying: 5006 } as const
/** An order was refused for a reason that the member can ask the support to lift. */
export const orderBlockedCode = 5003

/** Orders between members. Which of the first two lists holds them says who has placed the ad. */
export const trades = {
  taken: queryForm<TradeFilter, List<AnsweredListedTrade>>('/otc/ctc-trade-order/history', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
    },
    parse: listsParser({ records: ['otcOrderNo'] }),
  }),
  onOwnAds: queryForm<TradeFilter, List<AnsweredListedTrade>>('/otc/ctc-advertise-order/history', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
    },
    parse: listsParser({ records: ['otcOrderNo'] }),
  }),
  /** One of the member's sales that has been paid and waits for its coins, if there is any. */
  paidSale: queryForm<object, { orderNo: string } | undefined>('/otc/ctc-order-chat/order/ctc-notice'),
  /** Has the member an order that he should bring to its end first? See `unfinished`. */
  check: queryForm<object, { orderNo: string; direction: Direction } | undefined>(
    '/otc/ctc-trade-order/checkAppeal',
  ),
  unreadMessages: queryForm<{ otcOrderNo: string }, { noReadMsgNum?: number }>(
    '/otc/ctc-order-chat/order/no-read-msg-num',
  ),
  sentences: queryForm<{ templateType: SentenceKind }, ReadySentence[]>(
    '/otc/ctc-fixed-template/template-type-list',
    { parse: listParser('content') },
  ),
  /** By phone, by mail. */
  sendReleaseCode: form<{ otcOrderNo: string; sendType: 1 | 3 }>(
    '/otc/ctc-release-coin/send-verification-code',
  ),
}

/** What `trades.check` answers: a fast order, one that buys, one that sells, one under appeal. */
export const unfinished = { fast: 1100, purchase: 1101, sale: 1102, appeal: 1103 } as const

/** The steps of an order, on different paths for takers who buy and for those who sell: `tradeSteps[takerSide].trade`. */
export const tradeSteps = {
  buyer: {
    place: form<Taking, { orderNo: string }>('/otc/ctc-buy-order/add', { tracking: 'repeatable' }),
    trade: queryForm<{ orderNo: string }, AnsweredTrade>('/otc/ctc-buy-order/detail'),
    declarePaid: form<Declaration>('/otc/ctc-buy-order/confirm-transfer', { tracking: 'once' }),
    release: form<Release>('/otc/ctc-buy-order/release-coin', {
      defaults: { verifyType: 1 },
      tracking: 'once',
    }),
  },
  seller: {
    place: form<Taking & { payAccountNo: string; receiveId: number | string }, { orderNo: string }>(
      '/otc/ctc-sell-order/add',
      { tracking: 'repeatable' },
    ),
    trade: queryForm<{ orderNo: string }, AnsweredTrade>('/otc/ctc-sell-order/detail'),
    declarePaid: form<Declaration>('/otc/ctc-sell-order/confirm-transfer', { tracking: 'once' }),
    release: form<Release>('/otc/ctc-sell-order/release-coin', {
      defaults: { newVersionDeal: 1 },
      tracking: 'once',
    }),
  },
}
/** Only a taker who buys can cancel. The reason is in his own words, or in those of his language. */
export const cancelPurchase = form<{ orderNo: string; cancelReason: string }>('/otc/ctc-buy-order/cancel', {
  tracking: 'once',
})

/** Where one side of an order says that something has gone wrong. `direction` is the taker's. */
export const appeals = {
  appeal: queryForm<OfTrade, Appeal | undefined>('/otc/ctc-appeal/appeal-detail'),
  file: form<
    OfTrade &
      Evidence & {
        reasonType: number | string
        problemDesc: string
        contractType: Appeal['contractType']
        contractInformation: string
      }
  >('/otc/ctc-appeal/add-appeal', { tracking: 'once' }),
  /** Takes the place of all that the member has shown before. */
  addEvidence: form<OfTrade & Evidence>('/otc/ctc-appeal/add-certificate', { tracking: 'lastWins' }),
  withdraw: form<OfTrade>('/otc/ctc-appeal/cancel-appeal', { tracking: 'once' }),
}

/** Accounts on which a member is paid by others. */
export const paymentMethods = {
  own: queryForm<object, PaymentMethod[]>('/otc/ctc-receive-info/list', {
    parse: listParser('receiveId', 'payType'),
  }),
  /** All ways of paying in a currency, each with the member's own accounts. */
  groups: get<{ frenchCurrency?: string }, PayTypeOption[]>('/otc/ctc-receive-info/pay-and-receive-list', {
    parse: listParser('payType'),
  }),
  account: get<{ receiveId: number | string }, PaymentMethod>('/otc/ctc-receive-info/detail'),
  /** By mail, by phone. */
  sendCode: form<{ sendType: '1' | '2' }>('/otc/ctc-receive-info/send-verification-code'),
  add: form<NewPayee & { frenchCurrency: string }>('/otc/ctc-receive-info/add', { tracking: 'once' }),
  /** An account keeps its currency. */
  edit: form<NewPayee & { receiveId: number | string }>('/otc/ctc-receive-info/edit', {
    tracking: 'lastWins',
  }),
  remove: form<{ payAccountNo?: string; payType: PayType }>('/otc/ctc-receive-info/del', {
    tracking: 'once',
  }),
}

/** How others see the member. */
export const traders = {
  profile: queryForm<object, TraderProfile>('/otc/ctc-mine/account-statistics'),
  rename: form<{ nickName: string }>('/otc/ctc-mine/edit-nickname', { tracking: 'lastWins' }),
  /** The member knows that his new name was refused. */
  readRefusal: form('/otc/ctc-mine/close-remark'),
}

interface List<Row> {
  records: Row[]
  total: number
  pages: number
}

export interface AdFilter {
  /** What the member wants to do: 0 buys. */
  advertiseDirection: Direction
  coinUnit: string
  /** In the ads' currency. */
  amount?: string
  /** Joined by ",". */
  payTypes?: string
  /** 1: verified merchants only. */
  merchantType?: 1
  frenchCurrency?: string
  pageNo?: number
  pageSize?: number
  sort?: string
}

export interface NewAd {
  /** What the member does on it. */
  advertiseDirection: Direction
  coinUnit: string
  frenchCurrency: string
  priceType: 1 | 2
  coinPrice?: string
  /** As a fraction. */
  floatRate?: string
  orderAmount: string
  minLimit: string
  maxLimit: string
  /** Joined by ",", one of each way of paying. */
  receiveIds: string
  handicapFlag: boolean
  payTimeOutTime?: number
  registerDayLimit?: number
  tradeCountLimit?: number
  remark?: string
  /** By mail, by phone, from an authenticator. */
  sendType: 1 | 2 | 3
  verificationCode: string
}

export interface TradeFilter {
  pageNo?: number
  pageSize?: number
  isFinish?: 0 | 1
  /** Of those that run: in progress, under appeal. Of the others: completed, cancelled. */
  status?: 1 | 2 | 3 | 4
}

export interface Taking {
  advertiseNo: string
  amount: string
  /** Of coins, or of the currency. */
  amountType: 1 | 2
  payType: PayType
  /** Whose ad it is. */
  memberId: number | string
}

interface Declaration {
  otcOrderNo: string
  /** A picture of the payment. */
  transferImages?: string
}

interface Release {
  otcOrderNo: string
  code: string
  /** By phone, from an authenticator, by mail. */
  verifyType?: 1 | 2 | 3
  newVersionDeal?: 1
}

interface OfTrade {
  otcOrderNo: string
  direction: Direction
}

interface Evidence {
  /** Joined by ",". */
  appealImages: string
  appealVideo: string
}

interface NewPayee {
  payType: PayType
  payAccountNo?: string
  payBankName?: string
  payBankBranchName?: string
  qrCodeUrl?: string
  /** Verified merchants may be paid on somebody else's name. */
  realName?: string
  phoneCode?: string
  emailCode?: string
  googleCode?: string
}
