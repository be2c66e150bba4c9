/*
 * Holds the member's record, security settings and trade figures for the screens. getUserInfo and
 * getSetting take the same path: start a guard, call the exchange, and store the data if the guard
 * still holds and the call succeeded. They return the response in either case, so a caller can
 * handle an error itself. The setters replace whole records and don't merge them with earlier
 * ones.
 */
import { staleGuard } from '@common/async/staleGuard'
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import type { ExchangeUser, SecurityRecord } from '@common/records/member'
import { defineStore } from 'pinia'
import { call } from '../requests/exchange'
import { readMemberId, readToken } from '../requests/session'

export type Channel = 'kyc' | 'phone' | 'email' | 'google'

/** The member's verified channels, in the order in which screens offer them. */
export function verifiedChannels(setting: Partial<SecurityRecord>): Channel[] {
  const flags: [Channel, unknown][] = [
    ['kyc', setting.realVerified],
    ['phone', setting.phoneVerified],
    ['email', setting.emailVerified],
    ['google', setting.googleStatus],
  ]
  // Only the number 1 counts, not '1' or true. With realVerified 1, phoneVerified 0 and
  // googleStatus 1, the result is kyc and google, in the order of the list above.
  return flags.filter(([, flag]) => flag === 1).map(([channel]) => channel)
}

/**
 * The figures in place until setAccount replaces them. Their type is also the one that setAccount
 * accepts.
 */
const noTrades = {
  currentCoinColdMoney: 0,
  oneTimeOrderNum: 0,
  sellFeeRate: 0,
  canBuyCoin: 0,
  rmb: 0,
  coinHotMoney: 0,
  currentExchangPrice: 0,
  buyMinMoney: 0,
  coldrmb: 0,
  canSellMoney: 0,
  buyFeeRate: 0,
  sellOnePrice: 0,
  buyOnePrice: 0,
  sellMinCoin: 0,
  keepDecimalForCoin: 4,
  keepDecimalForCurrency: 4,
}

/** The id, since the exchange may renew the token with each response. */
const readSessionMember = () => readToken() && readMemberId()
// Drop responses that arrive after another member has logged in.
const startRecordRequest = staleGuard(readSessionMember)
const startSecurityRequest = staleGuard(readSessionMember)

export const useUserStore = defineStore('user', {
  state: () => ({
    userInfo: {} as Partial<ExchangeUser>,
    setting: { verifyList: [] } as Partial<SecurityRecord> & { verifyList: Channel[] },
    account: noTrades,
  }),
  actions: {
    setUserInfo(user: Partial<ExchangeUser>) {
      this.userInfo = user
    },
    setAccount(account: typeof noTrades) {
      this.account = account
    },
    setSetting(setting: Partial<SecurityRecord>) {
      // verifyList comes after the spread, so a field of that name in the response can't replace
      // the derived list.
      this.setting = { ...setting, verifyList: verifiedChannels(setting) }
    },
    async getUserInfo() {
      // The guard must start before the call, while the session is still that of the member asked
      // about.
      const isCurrent = startRecordRequest()
      const response = await call(account.userInfo)
      // A success without data leaves the earlier record in place.
      if (isCurrent() && succeeded(response) && response.data) this.setUserInfo(response.data)
      return response
    },
    async getSetting() {
      const isCurrent = startSecurityRequest()
      const response = await call(account.userSetting)
      if (isCurrent() && succeeded(response) && response.data) this.setSetting(response.data)
      return response
    },
  },
})
