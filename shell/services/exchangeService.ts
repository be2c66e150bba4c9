/*
 * Offers the exchange's endpoints as static methods. Apart from usdtRate for `usdt` and
 * emptyUploadSignature, which respond without a request, each passes one endpoint and its fields
 * to `call` and returns the result unchanged. Nothing is kept between calls, so the methods share
 * no state. Defaults replace omitted or undefined arguments, whereas null is passed on.
 */
import { account } from '@common/backend/account'
import { activities } from '@common/backend/activities'
import { c2c } from '@common/backend/c2c'
import type { Envelope, FieldsOf } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { messages } from '@common/backend/messages'
import { payments } from '@common/backend/payments'
import { positions } from '@common/backend/positions'
import { type BillFilter, wallets } from '@common/backend/wallets'
import type { RankType } from '@common/records/markets'
import type { UploadSignature } from '@common/records/wallets'
import { httpRequestExchange } from '../lib/httpRequestExchange'

/**
 * Read once at load and used without its object, like the one of the platform service.
 */
const { call } = httpRequestExchange

/** The exchange's accounts, wallets, records, market summaries, activities, payments and help. */
export class exchangeService {
  static userInfo = () => call(account.userInfo)
  static userSetting = () => call(account.userSetting)
  static checkLogin = () => call(account.checkLogin)
  static logout = () => call(account.logout)
  static getSwapTerm = (langCode: string) => call(account.getSwapTerm, { langCode })
  static signSwapTerm = (id: number) => call(account.signSwapTerm, { id })

  static getVerifyCode = (username: string, type: string) => call(account.puzzle, { username, type })
  static checkVerify = (username: string, type: string, code: number | string) =>
    call(account.solvePuzzle, { username, type, code })
  /**
   * `validatetype` names the kind of check that `check` comes from. Callers with another kind have
   * to pass it, or `geetest` is sent.
   */
  static sendPhoneCode = (type: string, value: string, check: string, validatetype = 'geetest') =>
    call(account.sendSMS, { type, value, check, validatetype })
  static sendEmailCode = (type: string, value: string, check: string, validatetype = 'geetest') =>
    call(account.sendMail, { type, value, check, validatetype })

  static assets = () => call(wallets.assets)
  /**
   * The same request as `assets`, under a second name: a change to the endpoint affects both.
   */
  static getAccountAssets = () => call(wallets.assets)
  static assetsCoin = (coin = 'USDT') => call(wallets.assetsCoin, { coin })
  static contractAssets = () => call(wallets.contractAssets)
  /**
   * Without a second argument `positionModel` is sent as 1. contractAssetsCoin asks the same
   * endpoint but leaves the field out, so the two aren't interchangeable.
   */
  static contractAssetsDetail = (contractCoinId: number, positionModel = 1) =>
    call(wallets.contractAssetsDetail, { contractCoinId, positionModel })
  static contractAssetsCoin = (contractCoinId: number) =>
    call(wallets.contractAssetsDetail, { contractCoinId })
  static swapWallet = () => call(wallets.swapWallet)
  /**
   * Parameters typed with FieldsOf follow the endpoint's declaration, so a field changed there
   * shows up as a type error at the callers. The object is passed on as it is, including
   * properties that the type doesn't know.
   */
  static walletTrans = (transfer: FieldsOf<typeof wallets.walletTrans>) => call(wallets.walletTrans, transfer)
  static activityTransferTips = () => call(wallets.activityTransferTips)

  static withdrawCoinList = () => call(wallets.withdrawCoinList)
  static coinBalance = (coin: FieldsOf<typeof wallets.coinBalance>) => call(wallets.coinBalance, coin)
  static withdrawCode = (way: FieldsOf<typeof wallets.withdrawCode>) => call(wallets.withdrawCode, way)
  static withdrawCreate = (withdrawal: FieldsOf<typeof wallets.withdrawCreate>) =>
    call(wallets.withdrawCreate, withdrawal)
  static withdrawList = (filter: FieldsOf<typeof wallets.withdrawList>) => call(wallets.withdrawList, filter)
  static withdrawDetail = (entry: FieldsOf<typeof wallets.withdrawDetail>) =>
    call(wallets.withdrawDetail, entry)
  /**
   * Takes only the id out, so a whole list entry can be passed without its other properties being
   * sent.
   */
  static withdrawCancelService = ({ id }: FieldsOf<typeof wallets.withdrawCancel>) =>
    call(wallets.withdrawCancel, { id })
  static checkAddressChain = (protocol: string, address: string) =>
    call(wallets.checkAddressChain, { protocol, address })
  static checkAddress = (address: string) => call(wallets.checkAddress, { address })
  static rechargeList = (filter: FieldsOf<typeof wallets.rechargeList>) => call(wallets.rechargeList, filter)
  static rechargeDetail = (entry: FieldsOf<typeof wallets.rechargeDetail>) =>
    call(wallets.rechargeDetail, entry)
  static rechargeRecord = () => call(wallets.rechargeRecord)

  /**
   * The symbol is sent twice: a filter with symbol `BTC` goes out with `symbol` and `coinUnit`
   * both `BTC`. `coinUnit` comes after the spread and so replaces one that the filter may hold.
   */
  static getAccountRecord = (filter: BillFilter) =>
    call(wallets.billList, { ...filter, coinUnit: filter.symbol })
  /**
   * Without an argument the field is present but undefined.
   */
  static getAccountType = (tradeType?: number) => call(wallets.billTypes, { tradeType })
  static getUnitList = () => call(wallets.unitList)

  /**
   * Asks for up to 1000 entries on one page, so callers normally needn't page. With more entries
   * than that, the rest is only found on page 2.
   */
  static market = (pageNo = 1, pageSize = 1000) => call(markets.spotMarket, { pageNo, pageSize })
  static contractMarket = (pageNo = 1, pageSize = 1000) => call(markets.contractMarket, { pageNo, pageSize })
  /**
   * `type` is sent as `topType`. Each default applies by itself, and the empty object allows a
   * call without arguments: `rankList({ pageNo: 2 })` asks for `HOT`, page 2, 20 entries, not
   * inverted.
   */
  static rankList = ({
    type = 'HOT',
    pageNo = 1,
    pageSize = 20,
    inverted = false,
  }: { type?: RankType; pageNo?: number; pageSize?: number; inverted?: boolean } = {}) =>
    call(markets.rankList, { topType: type, pageNo, pageSize, inverted })
  static newCoinList = () => call(markets.newCoins)
  static quotesLabels = () => call(markets.zones)
  /** One USDT is always worth one USDT: nobody is asked. */
  static usdtRate = async (currency = 'cny'): Promise<Envelope<number | string>> =>
    currency === 'usdt'
      ? { code: 0, data: '1', message: 'success', msg: 'success' }
      : call(markets.usdtRate, { currency })
  /**
   * The default currency is `usd` here but `cny` in usdtRate. Pass it explicitly where the two
   * rates are combined, or the result mixes currencies.
   */
  static coinRate = (coin: string, currency = 'usd') => call(markets.coinRate, { currency, coin })
  static getAllCurrencyRate = () => call(markets.allCurrencyRates)

  /**
   * `progressFlag` is fixed, so callers can't ask for coupons with another one.
   */
  static couponList = (pageNo = 1, pageSize = 200) =>
    call(activities.coupons, { progressFlag: 1, pageNo, pageSize })
  static memberActivityConfig = () => call(activities.newMemberBenefits)
  static memberActivityCheck = () => call(activities.newMemberProgress)
  /**
   * Sends the same request as memberActivityCheck; the benefits come from memberActivityConfig.
   */
  static registerActivityConfig = () => call(activities.newMemberProgress)
  static skipActivityStep = (skip: number) => call(activities.skipNewMemberTip, { skip })
  static checkInvite = () => call(activities.invitationAdvert)
  static inviteConfig = () => call(activities.invitations)
  /**
   * Without arguments this asks for page 1 with 10 entries at location 3. `banner` uses the same
   * endpoint with a fixed page of 20 and location 0 by default.
   */
  static getAdvertise = ({ pageNo = 1, pageSize = 10, advertiseLocation = 3 } = {}) =>
    call(activities.advertisements, { pageNo, pageSize, advertiseLocation })
  static banner = (advertiseLocation = 0) =>
    call(activities.advertisements, { pageNo: 1, pageSize: 20, advertiseLocation })

  static sendPayCode = (orderNo: string) => call(payments.sendCode, { orderNo })
  /**
   * `orderNo` has to be the one that sendPayCode was called with, since nothing here remembers it.
   */
  static confirmPay = (orderNo: string, code: string) => call(payments.confirm, { orderNo, code })

  /**
   * Picks two fields, so a complete position can be handed over without the rest of it leaving the
   * app.
   */
  static positionShare = ({ direction, walletId }: FieldsOf<typeof positions.share>) =>
    call(positions.share, { direction, walletId })
  static positionHistoryShare = (historyId: number | string) => call(positions.shareClosed, { historyId })

  static messageUnreadCount = () => call(messages.unreadCount)
  static getMessageList = (page: FieldsOf<typeof messages.list>) => call(messages.list, page)
  /**
   * One request covers both notices and private messages; there is no way to mark only one kind
   * here.
   */
  static markAllRead = () => call(messages.markAllRead, { readNotice: true, readPrivate: true })
  static articleList = (filter: FieldsOf<typeof messages.articles>) => call(messages.articles, filter)
  static articleDetail = (article: FieldsOf<typeof messages.article>) => call(messages.article, article)

  /**
   * Works without arguments. `status` and `isFinish` have no default and stay undefined unless
   * given, while paging starts with 20 orders on page 1.
   */
  static getC2COrder = ({
    pageNo = 1,
    pageSize = 20,
    status,
    isFinish,
  }: Partial<FieldsOf<typeof c2c.orders>> = {}) => call(c2c.orders, { pageNo, pageSize, status, isFinish })
  static getSellOrderDetail = (orderNo: string) => call(c2c.sellOrder, { orderNo })
  static c2cCheck = () => call(c2c.notices)

  /**
   * Asks the exchange for a signature for `dir`. emptyUploadSignature below is the counterpart
   * without a request and always uses `/`.
   */
  static getOssUpload = (dir: string) => call(account.uploadSignature, { dir })
  /** For a build whose uploads need no signature. */
  static emptyUploadSignature = async (): Promise<UploadSignature> => ({
    accessid: '',
    host: '',
    policy: '',
    signature: '',
    expire: 0,
    dir: '/',
  })
}
