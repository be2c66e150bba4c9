/*
 * Gathers the account's requests in one place: each static function packs its arguments into the
 * fields of an endpoint and returns what call or upload returns. No state is kept and no response
 * is checked or shown here, so that is left to the caller. The functions are arrows that use the
 * module's call and upload rather than this, so they can be passed on without the class. FieldsOf
 * ties many arguments to their endpoint, so a mismatch shows up at compile time.
 */
import { account, entrance } from '@common/backend/account'
import { activities } from '@common/backend/activities'
import type { FieldsOf } from '@common/backend/endpoint'
import { markets } from '@common/backend/markets'
import { messages } from '@common/backend/messages'
import { closure, identity, type ProofType, security } from '@common/backend/security'
import { inbox, invitees, tickets } from '@common/backend/support'
import { transfers } from '@common/backend/transfers'
import { type BillFilter, type TransferFilter, wallets } from '@common/backend/wallets'
import { HttpRequest } from '../lib/httpRequest'

const { call, upload } = HttpRequest

/** Everything about the member's account at the exchange. Each operation is one request. */
export class UserService {
  // Session and log-in
  /** Code 600 asks for a second step, code 601 for a captcha first. */
  static login = (proof: FieldsOf<typeof entrance.login>) => call(entrance.login, proof)
  static loginByAliyun = (proof: FieldsOf<typeof entrance.loginByCaptcha>) =>
    call(entrance.loginByCaptcha, proof)
  /**
   * All three arguments are strings, so a swapped order would compile.
   */
  static loginByCode = (way: string, reference: string, code: string) =>
    call(entrance.loginByCode, { way, reference, code })
  static checkLogin = () => call(account.checkLogin)
  static userInfo = () => call(account.userInfo)
  static logout = () => call(account.logout)

  // Registration
  static checkCode = (code: string) => call(entrance.checkInvite, { code })
  static registerSendSMS = (country: string, phone: string, check: string, type = 'REGISTER') =>
    call(entrance.registerSendSMS, { country, phone, check, type })
  /**
   * Uses the same endpoint as registerSendSMS but sends validate in place of check, and no type.
   */
  static registerSendSMS2 = (country: string, phone: string, validate: string) =>
    call(entrance.registerSendSMS, { country, phone, validate })
  static registerSendEmail = (email: string, check: string, type = 'REGISTER') =>
    call(entrance.registerSendMail, { email, check, type })
  static registerSendEmail2 = (email: string, validate: string) =>
    call(entrance.registerSendMail, { email, validate })
  static validRegCode = (proof: FieldsOf<typeof entrance.checkRegisterCode>) =>
    call(entrance.checkRegisterCode, proof)
  /** `type` 1 registers a phone number, any other a mail address. */
  static register = ({ type = 1, phone = '', email = '', promotion = '', ...rest }: NewMember) =>
    Number(type) === 1
      ? call(entrance.registerPhone, { ...rest, phone, promotion, username: phone })
      : call(entrance.registerMail, { ...rest, email, promotion, username: email })

  // Captcha and codes
  static getVerifyCode = (username: string, type: string) => call(account.puzzle, { username, type })
  /**
   * Takes the same username and type as getVerifyCode, plus the answer.
   */
  static checkVerify = (username: string, type: string, code: number | string) =>
    call(account.solvePuzzle, { username, type, code })
  /**
   * check may be missing, and validatetype is sent as 'geetest' even then.
   */
  static sendPhoneCode = (type: string, value: string, check?: string, validatetype = 'geetest') =>
    call(account.sendSMS, { type, value, check, validatetype })
  static sendEmailCode = (type: string, value: string, check?: string, validatetype = 'geetest') =>
    call(account.sendMail, { type, value, check, validatetype })
  static sendPhoneValidCode = (request: FieldsOf<typeof security.sendBindSMS>) =>
    call(security.sendBindSMS, request)
  static sendEmailValidCode = ({ email }: { email: string }) => call(security.sendBindMail, { email })
  /**
   * The response brings the ticket for setEmail: useBinding reads verifyCode from its data and
   * passes it on to the same bindMail endpoint.
   */
  static verifyBindEmailCode = (email: string, code: string) => call(security.checkBindMail, { email, code })
  static checkMobileCode = (country: string | undefined, mobile: string, code: string) =>
    call(entrance.checkResetSMS, { country, mobile, code })
  static checkEmailCode = (email: string, code: string) => call(entrance.checkResetMail, { email, code })
  static checkBindCode = (type: ProofType, code: string) => call(security.checkCode, { type, code })
  static sendForgetPhoneSMS = (mobile: string, check: string) =>
    call(entrance.resetSendSMS, { mobile, check })
  static sendForgetMailSMS = (email: string, check: string) => call(entrance.resetSendMail, { email, check })
  static getTransactionCode = (type = 'mobile') => call(security.sendTransactionCode, { type })
  static modifyPwdSendPhone = () => call(security.sendPasswordSMS)
  static modifyPwdSendMail = () => call(security.sendPasswordMail)
  /**
   * The literal type 1 | 2 keeps other numbers out at compile time.
   */
  static internalTransferCode = (type: 1 | 2) => call(transfers.sendCode, { type })

  // Security settings, bindings and passwords
  static getUserSaftySetting = () => call(account.userSetting)
  static setPhone = (binding: FieldsOf<typeof security.bindPhone>) => call(security.bindPhone, binding)
  static setEmail = (binding: FieldsOf<typeof security.bindMail>) => call(security.bindMail, binding)
  static updateBind = (binding: FieldsOf<typeof security.changeBinding>) =>
    call(security.changeBinding, binding)
  static createGoogleValidCode = () => call(security.createAuthenticator)
  static googleValid = (proof: FieldsOf<typeof security.bindAuthenticator>) =>
    call(security.bindAuthenticator, proof)
  /**
   * Takes a password and a code, as unbind in useAuthenticator sends them; googleClose uses
   * another endpoint, with a proof type and a code.
   */
  static jcgoogle = (proof: FieldsOf<typeof security.unbindAuthenticator>) =>
    call(security.unbindAuthenticator, proof)
  static googleClose = (type: ProofType, code: string) => call(security.closeAuthenticator, { type, code })
  static setpwd = (change: FieldsOf<typeof security.changePassword>) => call(security.changePassword, change)
  static resetPwd = (change: FieldsOf<typeof entrance.resetPassword>) => call(entrance.resetPassword, change)
  static setToBPassword = (password: string) => call(security.setPassword, { password })
  /**
   * The rest parameter is a union of tuples, so testing way also narrows change to the fields of
   * that endpoint. '/update' goes to updateTransactionPassword, '/reset' to
   * resetTransactionPassword, and what remains to setTransactionPassword. Declaring way and change
   * as two separate parameters would lose this link.
   */
  static setTransactionPassword = (...[way, change]: TransactionPassword) => {
    if (way === '/update') return call(security.updateTransactionPassword, change)
    if (way === '/reset') return call(security.resetTransactionPassword, change)
    return call(security.setTransactionPassword, change)
  }

  // Identity, uploads and the end of an account
  static kycAuth = (papers: FieldsOf<typeof identity.apply>) => call(identity.apply, papers)
  static kycAuthVideo = (action: string, url: string) => call(identity.checkVideo, { action, url })
  static kycUploadKey = (dir?: string) => call(account.uploadSignature, { dir })
  /**
   * Goes through upload, not call, with a whole form as the body; signal lets the caller abort it.
   */
  static uploadImg = (form: FormData, signal?: AbortSignal) => upload(account.uploadImage, form, signal)
  /**
   * Belongs to closing the account and not to logout, despite the name. It takes no fields; the
   * proof goes to logoutConfirm.
   */
  static logoutCheck = () => call(closure.check)
  static logoutConfirm = (proof: FieldsOf<typeof closure.confirm>) => call(closure.confirm, proof)

  // Wallets, money in and out
  static assets = (coin = 'USDT') => call(wallets.assetsCoin, { coin })
  static getAccountAssets = () => call(wallets.assets)
  static withdrawCoinList = () => call(wallets.withdrawCoinList)
  static rechargePopularCoins = () => call(transfers.popularCoins)
  static rechargeAddressRead = (protocol: string) => call(transfers.readAddress, { protocol })
  static rechargeAddressCreate = (protocol: string) => call(transfers.createAddress, { protocol })
  /**
   * The filter is spread last, so it wins over the defaults: { pageNo: 3 } gives page 3 with 10
   * entries. A key that is present but undefined wins too and removes the default, so leave out
   * what is not set. getAccountRecord uses ?? and keeps its defaults in that case.
   */
  static rechargeList = (filter: Partial<TransferFilter>) =>
    call(wallets.rechargeList, { pageNo: 1, pageSize: 10, ...filter })
  /**
   * Same defaults and same precedence as rechargeList.
   */
  static withdrawList = (filter: Partial<TransferFilter>) =>
    call(wallets.withdrawList, { pageNo: 1, pageSize: 10, ...filter })
  static rechargeDetail = (id: number | string) => call(wallets.rechargeDetail, { id })
  static withdrawDetail = (id: number | string) => call(wallets.withdrawDetail, { id })
  /**
   * Takes an object, unlike withdrawDetail, which takes the bare id.
   */
  static withdrawCancelService = ({ id }: { id: number | string }) => call(wallets.withdrawCancel, { id })
  static feeInfo = (coinName: string) => call(transfers.fee, { coinName })
  static internalTransferCheck = (transfer: FieldsOf<typeof transfers.check>) =>
    call(transfers.check, transfer)
  static internalTransfer = (transfer: FieldsOf<typeof transfers.create>) => call(transfers.create, transfer)
  static newCoinPreview = () => call(markets.newCoins)
  static getAdvertise = (place: FieldsOf<typeof activities.advertisements>) =>
    call(activities.advertisements, place)

  // Bills
  static getAccountRecord = (filter: Partial<BillFilter> = {}) =>
    call(wallets.billList, {
      pageNo: filter.pageNo ?? 1,
      pageSize: filter.pageSize ?? 10,
      startTime: filter.startTime,
      endTime: filter.endTime,
      coinUnit: filter.symbol,
      firstLevelBillType: filter.firstLevelBillType,
      secondLevelBillType: filter.secondLevelBillType,
      tradeType: filter.tradeType,
      memberId: filter.memberId,
    })
  static getAccountType = (tradeType?: number) => call(wallets.billTypes, { tradeType })
  static getUnitList = () => call(wallets.unitList)

  // Messages, questions and invitations
  static getMessageHomeList = ({ limit = 20, page }: Listing) => call(inbox.home, { limit, page })
  /**
   * This endpoint has other names for the same values: page 2 with limit 20 becomes pageNo 2 and
   * pageSize 20.
   */
  static getMessageList = ({ limit = 20, page }: Listing) =>
    call(messages.list, { pageNo: page, pageSize: limit })
  static getMessageCtcList = ({ limit = 20, page }: Listing) => call(inbox.conversations, { limit, page })
  static getMessageQuery = ({ query, limit = 20, page }: Listing & { query: string }) =>
    call(inbox.search, { query, limit, page })
  static getMessageDetail = ({ sid }: { sid: string }) => call(inbox.message, { sid })
  static markAllRead = () => call(messages.markAllRead, { readNotice: true, readPrivate: true })
  static addFeedback = (question: FieldsOf<typeof tickets.add>) => call(tickets.add, question)
  static getFeedbackList = (filter: FieldsOf<typeof tickets.list>) => call(tickets.list, filter)
  static getFeedback = (id: number | string) => call(tickets.detail, { id })
  static replyFeedback = (reply: FieldsOf<typeof tickets.reply>) => call(tickets.reply, reply)
  static closeFeedback = (id: number | string) => call(tickets.close, { id })
  static getDictionaryChildListByCode = (code: string) => call(tickets.choices, { code })
  /**
   * number is sent along with limit and page, and is 1 unless the caller gives another.
   */
  static inviteList = ({ limit = 20, number = 1, page }: Listing & { number?: number }) =>
    call(invitees.list, { limit, number, page })
  static inviteGetList = ({ limit = 20, number = 1, page }: Listing & { number?: number }) =>
    call(invitees.rewards, { limit, number, page })
  static invitePolite = () => call(invitees.total)
}

/**
 * What register accepts. Only password and code are required, so the compiler does not notice a
 * missing phone or email; the caller must fill in the one that fits its type.
 */
interface NewMember {
  type?: number | string
  country?: string
  phone?: string
  email?: string
  password: string
  promotion?: string
  /** The ticket that the code has brought. */
  code: string
  luckyMoneyKey?: string
}

/**
 * Ties each way to its own fields. setTransactionPassword depends on the ways being distinct
 * literals: a plain string here would end the narrowing of change.
 */
type TransactionPassword =
  | [way: '', change: FieldsOf<typeof security.setTransactionPassword>]
  | [way: '/update', change: FieldsOf<typeof security.updateTransactionPassword>]
  | [way: '/reset', change: FieldsOf<typeof security.resetTransactionPassword>]

/**
 * Shared by the message and invitation lists; page is required, while limit falls back to 20 in
 * each of them.
 */
interface Listing {
  limit?: number
  page: number
}
