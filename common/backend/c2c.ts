import type { AdBounds, AdResponse, OwnAdResponse } from '../records/c2c/ads'
import type { Appeal, TextTemplate, TemplateKind } from '../records/c2c/appeals'
import type { PaymentMethod, PayTypeOption, PayType } from '../records/c2c/paymentMethods'
import type { Direction } from '../records/c2c/sides'
import type { ListedTradeResponse, TradeResponse, TraderProfile } from '../records/c2c/trades'
import { listParser, listsParser } from '../records/lists'
import { queryForm, form, get } from './endpoint'

export const ads = {
  /** Ads of other members. */
  offered: queryForm<AdFilter, List<AdResponse>>('/otc/ctc-adv/page', {
    defaults: { pageNo: 1, pageSize: 20, sort: 'desc' },
    parse: listsParser({ records: ['advertiseNo', 'coinPrice'] }),
  }),
  ad: queryForm<{ advertiseNo: string }, AdResponse>('/otc/ctc-adv/detail'),

  own: get<
    { pageNo?: number; pageSize?: number; advertiseStatus?: boolean; advertiseDirection?: Direction },
    List<OwnAdResponse>
  >('/otc/ctc-adv/my-advertise/list', {
    defaults: { pageNo: 1, pageSize: 20 },
    parse: listsParser({ records: ['advertiseNo', 'coinPrice'] }),
  }),
  ownAd: get<{ advertiseNo: string }, OwnAdResponse>('/otc/ctc-adv/my-advertise/detail'),
  bounds: get<{ advertiseDirection: Direction }, AdBounds>('/otc/ctc-index/order-config-select', {
    parse: listsParser({
      coinSelectVOS: ['unit'],
      frenchCurrencyVOS: ['name'],
      priceTypeSelectVOS: ['type'],
    }),
  }),
  /** Checks whether the member can place an ad on that side. See `adRefusals`. */
  check: get<{ advertiseDirection: Direction }>('/otc/ctc-adv/my-advertise/release-advertise-config'),
  /** 1: by mail, 2: by SMS. */
  sendCode: form<{ sendType: 1 | 2 }>('/otc/ctc-adv/my-advertise/send-verification-code'),
  add: form<NewAd>('/otc/ctc-adv/my-advertise/add', { tracking: 'repeatable' }),
  edit: form<NewAd & { advertiseNo: string }>('/otc/ctc-adv/my-advertise/edit', { tracking: 'lastWins' }),
  /** Takes an ad off the market, or puts it back. */
  toggle: form<{ advertiseNo: string }>('/otc/ctc-adv/my-advertise/off-or-put', { tracking: 'lastWins' }),
  /** Stops an ad from accepting orders, or resumes it. */
  pause: form<{ advertiseNo: string }>('/otc/ctc-adv/my-advertise/pause-or-recover', {
    tracking: 'lastWins',
  }),
  remove: form<{ advertiseNo: string }>('/otc/ctc-adv/my-advertise/del', { tracking: 'once' }),
}

/** Codes of `ads.check`: the member can place no ads, only ads that sell, or only ads that buy. */
export const adRefusals = { none: 5004, onlySelling: 5005, onlyBuying: 5006 } as const
/** Refusal: the member has to contact the support before ordering. */
export const orderBlockedCode = 5003

export const trades = {
  /** On ads of other members. */
  taken: queryForm<TradeFilter, List<ListedTradeResponse>>('/otc/ctc-trade-order/history', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
    },
    parse: listsParser({ records: ['otcOrderNo'] }),
  }),
  onOwnAds: queryForm<TradeFilter, List<ListedTradeResponse>>('/otc/ctc-advertise-order/history', {
    defaults: {
      pageNo: 1,
      pageSize: 20,
    },
    parse: listsParser({ records: ['otcOrderNo'] }),
  }),
  /** A sale of the member that the buyer has paid and that waits for the release of the coins. */
  paidSale: queryForm<object, { orderNo: string } | undefined>('/otc/ctc-order-chat/order/ctc-notice'),
  /** Checks whether the member should finish another order first. See `unfinishedTradeCodes`. */
  check: queryForm<object, { orderNo: string; direction: Direction } | undefined>(
    '/otc/ctc-trade-order/checkAppeal',
  ),
  unreadMessages: queryForm<{ otcOrderNo: string }, { noReadMsgNum?: number }>(
    '/otc/ctc-order-chat/order/no-read-msg-num',
  ),
  templates: queryForm<{ templateType: TemplateKind }, TextTemplate[]>(
    '/otc/ctc-fixed-template/template-type-list',
    { parse: listParser('content') },
  ),
  /** 1: by SMS, 3: by mail. */
  sendReleaseCode: form<{ otcOrderNo: string; sendType: 1 | 3 }>(
    '/otc/ctc-release-coin/send-verification-code',
  ),
}

/** Codes of `trades.check`: the kind of the unfinished order. */
export const unfinishedTradeCodes = { fast: 1100, purchase: 1101, sale: 1102, appeal: 1103 } as const

/** The steps of a trade. Their paths depend on the side of the taker: `tradeSteps[takerSide].trade`. */
export const tradeSteps = {
  buyer: {
    place: form<NewTrade, { orderNo: string }>('/otc/ctc-buy-order/add', { tracking: 'repeatable' }),
    trade: queryForm<{ orderNo: string }, TradeResponse>('/otc/ctc-buy-order/detail'),
    declarePaid: form<PaymentDeclaration>('/otc/ctc-buy-order/confirm-transfer', { tracking: 'once' }),
    release: form<Release>('/otc/ctc-buy-order/release-coin', {
      defaults: { verifyType: 1 },
      tracking: 'once',
    }),
  },
  seller: {
    place: form<NewTrade & { payAccountNo: string; receiveId: number | string }, { orderNo: string }>(
      '/otc/ctc-sell-order/add',
      { tracking: 'repeatable' },
    ),
    trade: queryForm<{ orderNo: string }, TradeResponse>('/otc/ctc-sell-order/detail'),
    declarePaid: form<PaymentDeclaration>('/otc/ctc-sell-order/confirm-transfer', { tracking: 'once' }),
    release: form<Release>('/otc/ctc-sell-order/release-coin', {
      defaults: { newVersionDeal: 1 },
      tracking: 'once',
    }),
  },
}
/** Only a taker who buys can cancel. */
export const cancelPurchase = form<{ orderNo: string; cancelReason: string }>('/otc/ctc-buy-order/cancel', {
  tracking: 'once',
})

/** `direction` is the taker's. */
export const appeals = {
  appeal: queryForm<TradeReference, Appeal | undefined>('/otc/ctc-appeal/appeal-detail'),
  file: form<
    TradeReference &
      Evidence & {
        reasonType: number | string
        problemDesc: string
        contractType: Appeal['contractType']
        contractInformation: string
      }
  >('/otc/ctc-appeal/add-appeal', { tracking: 'once' }),
  /** Replaces all earlier evidence of the member. */
  addEvidence: form<TradeReference & Evidence>('/otc/ctc-appeal/add-certificate', { tracking: 'lastWins' }),
  withdraw: form<TradeReference>('/otc/ctc-appeal/cancel-appeal', { tracking: 'once' }),
}

export const paymentMethods = {
  own: queryForm<object, PaymentMethod[]>('/otc/ctc-receive-info/list', {
    parse: listParser('receiveId', 'payType'),
  }),
  groups: get<{ frenchCurrency?: string }, PayTypeOption[]>('/otc/ctc-receive-info/pay-and-receive-list', {
    parse: listParser('payType'),
  }),
  account: get<{ receiveId: number | string }, PaymentMethod>('/otc/ctc-receive-info/detail'),
  /** 1: by mail, 2: by SMS. */
  sendCode: form<{ sendType: '1' | '2' }>('/otc/ctc-receive-info/send-verification-code'),
  add: form<NewPaymentMethod & { frenchCurrency: string }>('/otc/ctc-receive-info/add', { tracking: 'once' }),
  /** The currency can't be changed. */
  edit: form<NewPaymentMethod & { receiveId: number | string }>('/otc/ctc-receive-info/edit', {
    tracking: 'lastWins',
  }),
  remove: form<{ payAccountNo?: string; payType: PayType }>('/otc/ctc-receive-info/del', {
    tracking: 'once',
  }),
}

export const traders = {
  profile: queryForm<object, TraderProfile>('/otc/ctc-mine/account-statistics'),
  rename: form<{ nickName: string }>('/otc/ctc-mine/edit-nickname', { tracking: 'lastWins' }),
  /** Marks the refusal of a new name as read. */
  readRefusal: form('/otc/ctc-mine/close-remark'),
}

interface List<Row> {
  records: Row[]
  total: number
  pages: number
}

export interface AdFilter {
  /** The member's own side: 0 buys. */
  advertiseDirection: Direction
  coinUnit: string
  /** In the currency of the ads. */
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
  /** The side of the member who places it. */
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
  /** Joined by ","; at most one for each payment type. */
  receiveIds: string
  handicapFlag: boolean
  payTimeOutTime?: number
  registerDayLimit?: number
  tradeCountLimit?: number
  remark?: string
  /** 1: mail, 2: SMS, 3: authenticator. */
  sendType: 1 | 2 | 3
  verificationCode: string
}

export interface TradeFilter {
  pageNo?: number
  pageSize?: number
  isFinish?: 0 | 1
  /** Running orders: 1 in progress, 2 under appeal. Finished ones: 3 completed, 4 cancelled. */
  status?: 1 | 2 | 3 | 4
}

export interface NewTrade {
  advertiseNo: string
  amount: string
  /** 1: `amount` is in coins, 2: in the currency. */
  amountType: 1 | 2
  payType: PayType
  /** Who has placed the ad. */
  memberId: number | string
}

interface PaymentDeclaration {
  otcOrderNo: string
  transferImages?: string
}

interface Release {
  otcOrderNo: string
  code: string
  /** 1: SMS, 2: authenticator, 3: mail. */
  verifyType?: 1 | 2 | 3
  newVersionDeal?: 1
}

interface TradeReference {
  otcOrderNo: string
  direction: Direction
}

interface Evidence {
  /** Joined by ",". */
  appealImages: string
  appealVideo: string
}

interface NewPaymentMethod {
  payType: PayType
  payAccountNo?: string
  payBankName?: string
  payBankBranchName?: string
  qrCodeUrl?: string
  /** Verified merchants may use the account of another person. */
  realName?: string
  phoneCode?: string
  emailCode?: string
  googleCode?: string
}
