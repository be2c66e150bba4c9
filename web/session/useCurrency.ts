import { currencyOrValue, formatAbsoluteMoney } from '@common/numbers/fiatAmounts'
import type { Plugin } from 'vue'

/** Lets every template write sums of money: `$currency(1234.5, 2, '$')` and `$money(5280000, 'en')`. */
export const useCurrency: Plugin = (app) => {
  app.config.globalProperties.$currency = currencyOrValue
  app.config.globalProperties.$money = formatAbsoluteMoney
}

declare module 'vue' {
  interface ComponentCustomProperties {
    $currency: typeof currencyOrValue
    $money: typeof formatAbsoluteMoney
  }
}
