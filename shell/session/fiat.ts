import { call } from '../requests/exchange'
import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { collapseZero, numberFormat, toNumberString } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import { defineStore } from 'pinia'
import { computed, shallowReactive, watch } from 'vue'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'

/** A price as every list shows it: with all the decimals of its pair, so that it stays in place while it moves. */
export const formatPrice = (price: number | string, priceScale: number): string =>
  String(collapseZero(price, { decimals: priceScale, trimMantissa: false }))

/**
 * What prices are worth in the currency that the user has chosen. Sign and value always belong together: a rate is
 * remembered with its currency, and until there is one, nothing is shown.
 */
export const useFiatStore = defineStore('fiat', () => {
  const root = useRootStore()
  /** Units for one USDT by currency, as last heard. */
  const heard = shallowReactive(new Map<string, number>())

  /** Units for one USDT; nothing until somebody has told it for this very currency. */
  const rate = computed(() => {
    const currency = root.quonCurrency
    if (currency === 'usdt') return 1
    const listed = root.currencyRateList.find(({ fullName }) => fullName.toLowerCase() === currency)
    return heard.get(currency) || Number(listed?.rate) || undefined
  })

  /** Asks for the present rate. A failure keeps the last one. */
  async function refresh(): Promise<void> {
    const currency = root.quonCurrency
    // One USDT is always worth one USDT: nobody is asked.
    if (currency === 'usdt') return
    const answer = await call(markets.usdtRate, { currency })
    const value = succeeded(answer) ? Number(answer.data) : 0
    if (value > 0) heard.set(currency, value)
  }
  watch(() => root.quonCurrency, refresh)

  /** The value, written by `write`, behind the currency's sign. */
  function shown(usdt: number, write: (value: number) => string): string {
    const value = rate.value && floatOperate('multiply', usdt, rate.value)
    return value === undefined ? '' : root.quonCurrencySymbol + write(value)
  }

  return {
    rate,
    refresh,

    /**
     * A price in USDT, written in the chosen currency with the pair's own decimals. Nothing without a rate, and nothing
     * for a trader who counts in USDT: the price beside it says it already.
     */
    price: (usdt: number, priceScale: number): string =>
      root.quonCurrency === 'usdt'
        ? ''
        : shown(usdt, (value) => formatPrice(toNumberString(value, priceScale), priceScale)),
    /** A turnover or market value in USDT, in the short form of the language. */
    amount: (usdt: number): string =>
      shown(usdt, (value) => numberFormat(value, { average: true, langCode: useI18nStore().langCode })),
  }
})
