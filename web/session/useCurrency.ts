/*
 * Installs two money formatters as global properties, so that templates can call them without an
 * import.
 */
import { currencyOrValue, formatAbsoluteMoney } from '@common/numbers/fiatAmounts'
import type { Plugin } from 'vue'

/** Adds `$currency(1234.5, 2, '$')` and `$money(5280000, 'en')` to all templates. */
export const useCurrency: Plugin = (app) => {
  app.config.globalProperties.$currency = currencyOrValue
  app.config.globalProperties.$money = formatAbsoluteMoney
}

/**
 * This only affects types: a property added in the plugin needs a line here too, or type checks of
 * templates don't know it.
 */
declare module 'vue' {
  interface ComponentCustomProperties {
    $currency: typeof currencyOrValue
    $money: typeof formatAbsoluteMoney
  }
}
