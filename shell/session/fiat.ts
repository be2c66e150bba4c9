import { call } from '../requests/exchange'
import { markets } from '@common/backend/markets'
import { succeeded } from '@common/backend/endpoint'
import { collapseZero, numberFormat, toNumberString } from '@common/numbers'
import { floatOperate } from '@common/numbers/arithmetic'
import { defineStore } from 'pinia'
import { computed, shallowReactive, watch } from 'vue'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'

/** With all the decimals of the pair, so that the price keeps its width while it changes. */
export const formatPrice = (price: number | string, priceScale: number): string =>
  String(collapseZero(price, { decimals: priceScale, trimMantissa: false }))

/** Shows nothing until the currency's rate is known. */
export const useFiatStore = defineStore('fiat', () => {
  const root = useRootStore()
  const fetchedRates = shallowReactive(new Map<string, number>())

  /** Units for one USDT. */
  const rate = computed(() => {
    const currency = root.quonCurrency
    if (currency === 'usdt') return 1
    const listed = root.currencyRateList.find(({ fullName }) => fullName.toLowerCase() === currency)
    return fetchedRates.get(currency) || Number(listed?.rate) || undefined
  })

  /** A failure keeps the last rate. */
  async function refresh(): Promise<void> {
    const currency = root.quonCurrency
    if (currency === 'usdt') return
    const response = await call(markets.usdtRate, { currency })
    const value = succeeded(response) ? Number(response.data) : 0
    if (value > 0) fetchedRates.set(currency, value)
  }
  watch(() => root.quonCurrency, refresh)

  function formatInCurrency(usdt: number, format: (value: number) => string): string {
    const value = rate.value && floatOperate('multiply', usdt, rate.value)
    return value === undefined ? '' : root.quonCurrencySymbol + format(value)
  }

  return {
    rate,
    refresh,

    /** Empty if the user counts in USDT, because the price itself is shown beside it. */
    price: (usdt: number, priceScale: number): string =>
      root.quonCurrency === 'usdt'
        ? ''
        : formatInCurrency(usdt, (value) => formatPrice(toNumberString(value, priceScale), priceScale)),
    amount: (usdt: number): string =>
      formatInCurrency(usdt, (value) =>
        numberFormat(value, { average: true, langCode: useI18nStore().langCode }),
      ),
  }
})
