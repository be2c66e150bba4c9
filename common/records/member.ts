/*
 * Describes the user, the security settings, countries and the login session, and checks the ones
 * that arrive as unknown values. The readers test the required fields with `hasValues`, then
 * convert or filter, and return undefined for a value they can't use. Callers therefore have to
 * handle undefined before they touch a field.
 */
import { hasValues } from './json'

/** The logged-in user. Without an `id` or a `uid` the user is a guest. */
export interface ExchangeUser {
  id: number
  uid: string
  username: string
  avatar?: string
  promotionCode?: string
  country?: { twoCode: string; areacode: string; name?: string }
}

export interface PlatformUser {
  id: number
  uid: string
  nickname: string
  mail: string
  avatar: string
}

/** Returns nothing for a guest. */
export function readUser(value: unknown): ExchangeUser | undefined {
  // Only the id decides here: a missing `uid` doesn't make the result undefined.
  if (!hasValues(value, 'id')) return undefined
  const { uid, username } = value
  // The spread comes first so that the converted fields replace the raw ones: an id of "12"
  // becomes 12, and a missing `uid` becomes '' instead of "undefined".
  return { ...value, id: Number(value.id), uid: String(uid ?? ''), username: String(username ?? '') }
}

/** 1 for yes. */
export type Flag = 0 | 1

export interface SecurityRecord {
  id: number
  username: string
  avatar?: string
  createTime: number
  phoneVerified: Flag
  emailVerified: Flag
  googleStatus: Flag
  realVerified: Flag
  fundsVerified: Flag
  loginVerified: Flag
  accountVerified: Flag
  mobilePhone: string
  email: string
  realAuditing: Flag
  realNameRejectReason: string | null
  realName: string
  idCard: string
  realNameCardType: 1 | 2
  loginPwdFlag: boolean
  allowWithdrawal: boolean
  /** Seconds until withdrawals open; 0: now. */
  allowWithdrawalCountdown: number
  swapSignDisclaimer: Flag
  realNameStatus?: string
  realNameCountry?: string
  certifiedBusinessStatus?: Flag
  otcRiskLevel?: number
}

export interface Country {
  /** Sent as `country`; equal to `zhName`. */
  name: string
  zhName: string
  enName: string
  /** Dialling code without "+". */
  areaCode: string
  twoCode: string
  countryImageUrl: string
  language: string
  localCurrency: string
  sort: number
}

/**
 * Drops single entries that are incomplete or whose `twoCode` isn't two capitals: "DE" stays, "de"
 * goes. Only a value that is no list gives undefined.
 */
export const readCountries = (value: unknown): Country[] | undefined =>
  Array.isArray(value)
    ? value.filter(
        (country: unknown): country is Country =>
          hasValues(country, 'name', 'zhName', 'enName', 'areaCode', 'twoCode') &&
          /^[A-Z]{2}$/.test(String(country.twoCode)),
      )
    : undefined

export interface Session {
  token: string
  id: number
  key: string
}

/**
 * All three fields must be present, or there is no session. A numeric token such as 123 becomes
 * "123"; other fields are kept.
 */
export const readSession = (value: unknown): Session | undefined =>
  hasValues(value, 'token', 'id', 'key')
    ? { ...value, token: String(value.token), id: Number(value.id), key: String(value.key) }
    : undefined
