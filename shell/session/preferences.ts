/*
 * Applies the user's choices of language, currency and confirmations: each is stored on the
 * device, set in a Pinia store and then announced on the bus, so listeners already read the new
 * value. Unknown languages and currencies are ignored.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { languages } from '@common/texts/languages'
import { bus } from '@kit'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'

declare module '@kit/bus' {
  interface BusEvents {
    setLanguage: string
    changeCurrency: void
    /** The colours of rising and falling prices have changed. */
    setKlineSetup: void
    setConfirmOrder: void
    setConfirmPing: void
  }
}

export async function chooseLanguage(langCode: string): Promise<void> {
  if (!languages.some(({ value }) => value === langCode)) return
  deviceStorage.language.set(langCode)
  // Of two quick choices only the later one is announced, because `setLangCode` resolves with
  // false for a language replaced while its texts were loading.
  if (await useI18nStore().setLangCode(langCode)) bus.emit('setLanguage', langCode)
}

export function chooseCurrency(currency: string): void {
  const root = useRootStore()
  if (!root.currencySymbolList.some(({ code }) => code === currency)) return
  deviceStorage.currency.set(currency)
  // Also makes the fiat store, once created, fetch the rate of the new currency.
  root.setQuonCurrency(currency)
  bus.emit('changeCurrency')
}

/**
 * `as const` keeps the event names literal, so that they can be checked against `BusEvents`.
 */
const confirmations = {
  confirmOrder: { stored: deviceStorage.confirmsOrders, event: 'setConfirmOrder' },
  /** Closing a whole position at the market price. */
  confirmPing: { stored: deviceStorage.confirmsClosings, event: 'setConfirmPing' },
} as const
export type Confirmation = keyof typeof confirmations

export function setConfirmation(name: Confirmation, isEnabled: boolean): void {
  const { stored, event } = confirmations[name]
  stored.set(isEnabled)
  const root = useRootStore()
  if (name === 'confirmOrder') root.setConfirmOrder(isEnabled)
  else root.setConfirmPing(isEnabled)
  bus.emit(event)
}
