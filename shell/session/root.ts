/*
 * Holds state that the whole app shares: addresses, the line in use, the currency and its rates,
 * the confirmation switches and some flags. The settings supply the addresses, and `restore` then
 * puts in the line, currency and switches of the last run. `setExchangeUrl` also saves its value
 * and announces a change; the other setters touch only this store, so their callers do any saving.
 * The actions that send requests import their code when they are called, so their first call also
 * waits for that code.
 */
import { app } from '@common/runtime/app'
import { deviceStorage } from '@common/runtime/deviceStorage'
import { currencySymbol } from '@common/numbers/fiat'
import { succeeded } from '@common/backend/endpoint'
import type { CurrencyRate } from '@common/records/markets'
import { readSettings } from '@common/runtime/settings'
import { bus, phone } from '@kit'
import { defineStore } from 'pinia'
import { loadWithRetry } from '@common/async/loadWithRetry'
import type { ReportPoint } from '../requests/lines'
import { useUserStore } from './user'

/** Stored on the device as 1 or 0. */
type Switch = boolean | number | string
/**
 * True, 1 and '1' are on; anything else is off, including 2 and 'true'. The boolean needs its own
 * check because `String(true)` is 'true'.
 */
const isOn = (value: Switch) => value === true || String(value) === '1'

export const useRootStore = defineStore('root', {
  state: () => {
    // Read once, when the store is created; later changes to the settings don't reach this state.
    // The line in use starts as the last one in the list, or as an empty string if there are none.
    const settings = readSettings()
    return {
      apiUrl: settings.platform,
      exchangeUrl: settings.lines.at(-1) ?? '',
      lineList: settings.lines,
      /** Lines that a network report measures. */
      serviceList: settings.lines
        .slice(0, 4)
        .map((line) => ({ name: new URL(line).host, url: `${line}/uc/check/login` })),
      ossUrl: settings.objectStore,
      logUrl: settings.reports,
      shareUrl: settings.shareSite,
      c2cSocket: settings.c2cSocket,
      paySignKey: settings.paySignKey,
      version: app.version,
      guidVersion: '1.0.0',

      quonCurrency: 'cny',
      confirmOrder: deviceStorage.confirmsOrders.read(''),
      confirmPing: deviceStorage.confirmsClosings.read(''),
      currencyRateList: [] as CurrencyRate[],
      currencySymbolList: ['cny', 'hkd', 'jpy', 'usd', 'twd', 'usdt'].map((code) => ({
        code,
        symbol: currencySymbol[code] ?? '',
      })),

      baseConfig: { defi: {} } as Record<string, unknown>,
      appStatus: true,
      homeBanner: false,
      googleStatus: true,
    }
  },

  getters: {
    quonCurrencySymbol: ({ quonCurrency }) => currencySymbol[quonCurrency] ?? '',
  },

  actions: {
    setExchangeUrl(line: string) {
      // Has to be compared before the assignment. The same line is saved again but not announced,
      // as when `restore` passes the default.
      const isMoved = line !== this.exchangeUrl
      this.exchangeUrl = line
      deviceStorage.line.set(line)
      // Comes last, so that listeners find the new line both in the store and on the device.
      if (isMoved) bus.emit('lineMoved')
    },
    setVersion(version: string) {
      this.version = version
    },
    /** Callers save the choice on the device and emit `changeCurrency`. */
    setQuonCurrency(code: string) {
      this.quonCurrency = code
    },
    setConfirmOrder(value: Switch) {
      this.confirmOrder = isOn(value)
    },
    setConfirmPing(value: Switch) {
      this.confirmPing = isOn(value)
    },
    setCurrencyRateList(rates: CurrencyRate[]) {
      this.currencyRateList = rates
    },
    setBaseConfig(config: Record<string, unknown>) {
      this.baseConfig = config
    },
    // With `{ appStatus: 1, googleStatus: 1 }`, iOS gets `appStatus` true and the other two false;
    // other platforms get the reverse. `homeBanner` is derived from `appStatus` and must be set
    // after it.
    setAppConfig(config: { appStatus?: unknown; googleStatus?: unknown }) {
      const isIos = phone.system.platform === 'ios'
      this.appStatus = isIos && Boolean(config.appStatus)
      this.homeBanner = !this.appStatus
      this.googleStatus = !isIos && Boolean(config.googleStatus)
    },

    // Everything that sends requests is loaded after the first screen.

    async updateAllCurrencyRate() {
      const [{ call }, { markets }] = await Promise.all([
        loadWithRetry(() => import('../requests/exchange')),
        loadWithRetry(() => import('@common/backend/markets')),
      ])
      const response = await call(markets.allCurrencyRates)
      // A failed request leaves the earlier rates in place; a success without data empties the
      // list.
      if (succeeded(response)) this.setCurrencyRateList(response.data ?? [])
    },

    // Gives undefined if the stored line is no longer in the list, so an outdated choice doesn't
    // keep `checkLine` from switching.
    fixedLine(): string | undefined {
      const line = deviceStorage.fixedLine.get()
      return this.lineList.find((candidate) => candidate === line)
    },

    /** Switches to the fastest line, unless the user fixes one meanwhile. */
    async checkLine() {
      const { findFastestLine } = await loadWithRetry(() => import('../requests/lines'))
      const line = await findFastestLine(this.lineList, this.exchangeUrl)
      // The fixed line is read after the wait, because the user may choose one while the probes
      // run.
      if (line && !this.fixedLine()) this.setExchangeUrl(line)
    },

    async postLog(payload: ReportPoint) {
      const { createLineReport, sendReport } = await loadWithRetry(() => import('../requests/lines'))
      const { referenceSites } = readSettings()
      // This is the platform's record of the member. After `tokenExpired` has cleared it, a report
      // says that nobody is logged in, even if the exchange session goes on.
      const { userInfo } = useUserStore()
      // Reference sites without an address are filtered out and not measured.
      const report = await createLineReport(payload, {
        uid: userInfo.uid,
        isLoggedIn: Boolean(userInfo.id),
        version: this.version,
        lines: this.serviceList,
        sites: [
          { name: '京东', url: referenceSites.domestic },
          { name: 'Google', url: referenceSites.international },
        ].filter(({ url }) => url),
      })
      await sendReport(this.logUrl, report)
    },
  },
})
