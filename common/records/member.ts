/** Who is logged in at the exchange. An `id` or a `uid` means: somebody is. */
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

/** 1 for yes. */
export type Flag = 0 | 1

/** How the account is secured, and what it may do. */
export interface SecurityRecord {
  id: number
  username: string
  avatar?: string
  createTime: string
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

/** What a log-in hands out. The key signs every later request. */
export interface Session {
  token: string
  id: number
  key: string
}
