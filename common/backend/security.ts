/*
 * Describes the calls by which a member changes what protects the account, proves an identity or
 * closes the account. Several of them build on each other, and the caller carries the values over:
 * `checkBindMail` returns the `verifyCode` that `bindMail` needs, and `createAuthenticator` the
 * secret that goes with `bindAuthenticator`.
 */
import type { DecimalValue } from '../records/wallets'
import { queryForm, form } from './endpoint'

/**
 * Joins the operation and the channel in one value, while `changeBinding` takes the channel alone,
 * as PHONE or MAIL.
 */
export type VerificationType = 'CHANGE_PHONE' | 'CHANGE_MAIL' | 'CLOSURE_PHONE' | 'CLOSURE_MAIL'

/** Refusal: this change needs a successful `checkCode` first, which is valid for one change and for ten minutes. */
export const verificationRequiredCode = 602

/**
 * The five calls that set or change a password are tracked as `secret`, the changes of bindings
 * and authenticator as `once`. Field names differ between calls, such as `oldPassWord` and
 * `oldPassword`, and have to stay as each path has them.
 */
export const security = {
  checkCode: form<{ type: VerificationType; code: string }>('/uc/approve/check-code'),

  sendBindSMS: form<{ country?: string; mobile: string; code: string; type: 'BIND' }>('/uc/bind/send-sms'),
  sendBindMail: form<{ email: string }>('/uc/bind/send-mail'),
  checkBindMail: form<{ email: string; code: string }, { verifyCode: string }>('/uc/bind/check-mail-code'),
  bindPhone: form<{ country?: string; mobile: string; verifyCode: string }>('/uc/approve/bind/phone', {
    tracking: 'once',
  }),
  bindMail: form<{ email: string; verifyCode: string }>('/uc/approve/bind/email', { tracking: 'once' }),
  changeBinding: form<{ type: 'PHONE' | 'MAIL'; value: string; code: string }>('/uc/approve/bind/update', {
    tracking: 'once',
  }),

  createAuthenticator: form<object, { secret: string; link: string }>('/uc/google/create'),
  bindAuthenticator: form<{ codes: string; savedSecret: string }>('/uc/google/bind', { tracking: 'once' }),
  unbindAuthenticator: form<{ password: string; codes: string }>('/uc/google/unbind', {
    fingerprint: {},
    tracking: 'once',
  }),
  /** For a member who has lost the authenticator. */
  closeAuthenticator: form<{ type: VerificationType; code: string }>('/uc/google/close', {
    tracking: 'once',
  }),

  changePassword: form<{ oldPassWord: string; newPassWord: string; code?: string; phoneCode?: string }>(
    '/uc/approve/password/update',
    { tracking: 'secret' },
  ),
  sendPasswordSMS: form('/uc/approve/password/send-sms'),
  sendPasswordMail: form('/uc/approve/password/send-mail'),
  /** For an account without a password. */
  setPassword: form<{ password: string }>('/uc/approve/password/set', { tracking: 'secret' }),

  sendTransactionCode: form<{ type?: string }>('/uc/approve/transaction/code', {
    defaults: { type: 'mobile' },
  }),
  setTransactionPassword: form<{ jyPassword: string }>('/uc/approve/transaction/password', {
    tracking: 'secret',
  }),
  updateTransactionPassword: form<{ newPassword: string; oldPassword: string }>(
    '/uc/approve/transaction/password/update',
    { tracking: 'secret' },
  ),
  resetTransactionPassword: form<{ newPassword: string; code: string }>(
    '/uc/approve/transaction/password/reset',
    { tracking: 'secret' },
  ),
}

/**
 * A call that succeeds is not yet a pass: `apply` delivers a rejection as ordinary data, and
 * `checkVideo` has its result in `passed`.
 */
export const identity = {
  /** The data is "VERIFIED", "AUDITING" or the reason of the rejection. */
  apply: form<IdentityDocuments, string>('/uc/approve/kyc'),
  checkVideo: form<{ action: string; url: string }, { passed: boolean; featureImgUrl: string }>(
    '/uc/approve/kyc/video',
  ),
}

export interface IdentityDocuments {
  realName: string
  idCard: string
  idCardFront: string
  idCardBack: string
  handHeldIdCard?: string
  /**
   * Both forms occur, so a strict comparison has to cover '1' as well as 1.
   */
  cardType: '1' | '2' | 1 | 2
  applyCountry: string
  sessionId?: string
}

/**
 * The first entry of `check` decides how to read the rest. A "0" stays a text, since `readFields`
 * converts only named fields, and as a text it is truthy: compare it.
 */
export const closure = {
  /** The data is a ticket, or "0" and the reasons why the account can't be closed. */
  check: queryForm<object, DecimalValue[]>('/uc/approve/closure/check'),
  confirm: form<{ password: string; google?: string; code: string }>('/uc/approve/closure/confirm', {
    fingerprint: {},
    tracking: 'once',
  }),
}
