import { hasValues } from './json'

/** The member who is logged in at the exchange. An `id` or a `uid` means that there is one. */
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

/** The member that an answer tells of; nothing when it tells of nobody. */
export function readUser(given: unknown): ExchangeUser | undefined {
  if (!hasValues(given, 'id')) return undefined
  const { uid, username } = given
  return { ...given, id: Number(given.id), uid: String(uid ?? ''), username: String(username ?? '') }
}

/** 1 for yes. */
export type Flag = 0 | 1

/** How the account is secured, and what it may do. */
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

/** Countries without what tells them apart are left out. */
export const readCountries = (given: unknown): Country[] | undefined =>
  Array.isArray(given)
    ? given.filter(
        (country: unknown): country is Country =>
          hasValues(country, 'name', 'zhName', 'enName', 'areaCode', 'twoCode') &&
          /^[A-Z]{2}$/.test(String(country.twoCode)),
      )
    : undefined

/** What a log-in hands out. The key signs every later request. */
export interface Session {
  token: string
  id: number
  key: string
}

export const readSession = (given: unknown): Session | undefined =>
  hasValues(given, 'token', 'id', 'key')
    ? { ...given, token: String(given.token), id: Number(given.id), key: String(given.key) }
    : undefined
