/*
 * Declares the member and sign-in calls under `/uc` as two tables of typed callers, `account` and
 * `auth`. An entry pairs the type of its parameters and of its answer with a path, and some add
 * defaults or a parser. The logins and both registrations go through `readSession`, but only the
 * logins may answer with `SecondStepRequired` instead of a `Session`, so their callers must tell
 * the two apart.
 */
import {
  type Country,
  type ExchangeUser,
  readCountries,
  readSession,
  readUser,
  type SecurityRecord,
  type Session,
} from '../records/member'
import type { UploadSignature } from '../records/wallets'
import { queryForm, form, multipart } from './endpoint'

export const account = {
  checkLogin: queryForm<object, boolean>('/uc/check/login'),
  userInfo: queryForm<object, ExchangeUser>('/uc/member/my-info', { parse: readUser }),
  logout: form('/uc/loginout'),
  userSetting: queryForm<object, SecurityRecord>('/uc/approve/security/setting'),
  countries: queryForm<object, Country[]>('/uc/support/country', { parse: readCountries }),

  getSwapTerm: queryForm<{ langCode?: string }, { id: number; content: string }>(
    '/uc/approve/account/get-swap-disclaimer',
  ),
  signSwapTerm: form<{ id: number }>('/uc/approve/account/sign-swap-disclaimer'),

  puzzle: queryForm<{ username?: string; type: string }, { backgroundImage: string; sliderImage: string }>(
    '/uc/getYZMPic',
  ),
  solvePuzzle: form<{ username?: string; type: string; code: number | string }, string>('/uc/checkYZMPic'),
  sendSMS: form<CodeRequest>('/uc/approve/sendSMS', { defaults: { validatetype: 'geetest' } }),
  sendMail: form<CodeRequest>('/uc/approve/sendMail', { defaults: { validatetype: 'geetest' } }),

  uploadSignature: form<{ dir?: string }, UploadSignature>('/uc/oss/signature'),
  uploadImage: multipart<object, string>('/uc/upload/oss/image'),
}

/** A solved puzzle is only valid for its purpose. */
export type PuzzlePurpose = 'REGISTER' | 'LOGIN1' | 'LOGIN_VERIFY' | 'RESET' | 'BIND' | 'CHANGE' | 'CLOSURE'

/**
 * Shared by `sendSMS` and `sendMail`. Both have 'geetest' as the default for `validatetype`, which
 * is why it is optional here.
 */
export interface CodeRequest {
  type: string
  value: string
  check?: string
  validatetype?: string
}

/** Refusal: a code was sent there less than a minute ago. It is still valid. */
export const codeSentBefore = 603

/**
 * The captcha step takes the credentials again together with `validate`, so a caller has to keep
 * them until that step is done. `loginByCode` can itself answer with `SecondStepRequired`, so a
 * login may need more than one code.
 */
export const auth = {
  /** Code 600: a second step is required, 601: a captcha. Repeating it is harmless, so it counts as a read. */
  login: queryForm<Credentials & { code?: string }, Session | SecondStepRequired>('/uc/login', {
    parse: readSession,
  }),
  loginByCaptcha: form<Credentials & { validate: string }, Session | SecondStepRequired>(
    '/uc/login/captcha',
    {
      parse: readSession,
    },
  ),
  /** Code 600 if the account has an authenticator, with the channels that weren't used yet. */
  loginByCode: form<{ way: string; reference: string; code: string }, Session | SecondStepRequired>(
    '/uc/login/code',
    {
      parse: readSession,
    },
  ),

  checkInvite: queryForm<{ code: string }>('/uc/register/check-invite'),
  registerSendSMS: form<{
    country?: string
    /**
     * The number is `phone` here and in `registerPhone`, but `mobile` in `checkRegisterCode` and
     * in the reset calls, so a parameter object can't be passed on from one to the other
     * unchanged.
     */
    phone: string
    check?: string
    type?: string
    validate?: string
  }>('/uc/register/send-sms'),
  registerSendMail: form<{ email: string; check?: string; type?: string; validate?: string }>(
    '/uc/register/send-mail',
  ),
  checkRegisterCode: form<
    { type: number; registCode: string; country?: string; mobile?: string; email?: string },
    { verifyCode: string }
  >('/uc/register/check-code'),
  registerPhone: form<Registration & { phone: string }, Session>('/uc/register/phone', {
    parse: readSession,
  }),
  registerMail: form<Registration & { email: string }, Session>('/uc/register/email', { parse: readSession }),

  resetSendSMS: form<{ country?: string; mobile: string; check: string }>('/uc/reset/send-sms'),
  resetSendMail: form<{ email: string; check: string }>('/uc/reset/send-mail'),
  checkResetSMS: form<{ country?: string; mobile: string; code: string }, { verifyCode: string }>(
    '/uc/reset/check-sms-code',
  ),
  checkResetMail: form<{ email: string; code: string }, { verifyCode: string }>('/uc/reset/check-mail-code'),
  resetPassword: form<{
    /**
     * Both `mobile` and `email` are optional, so the compiler accepts a reset that names neither.
     * The caller has to see to it.
     */
    type: number
    mobile?: string
    email?: string
    country?: string
    newPassWord: string
    /**
     * Required with `email` as well as with `mobile`: there is no separate field for a code that
     * came by mail.
     */
    smsCode: string
  }>('/uc/reset/password'),
}

interface Credentials {
  username: string
  password: string
  country?: string
}

/**
 * What both ways to register have in common. `registerPhone` adds a required `phone` and
 * `registerMail` a required `email`, so neither compiles without its own contact.
 */
interface Registration {
  country?: string
  code: string
  promotion?: string
  password: string
  username: string
  luckyMoneyKey?: string
}

export interface SecondStepRequired {
  /**
   * A number, so a comparison with `true` never holds.
   */
  google: 0 | 1
  phone: string
  mail: string
  /** Identifies the login in the second step. */
  code: string
}
