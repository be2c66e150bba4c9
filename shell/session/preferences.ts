import { languages } from '@common/texts/languages'
import { bus, phone } from '@kit'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'

declare module '@kit/bus' {
  interface BusEvents {
    /** The user has chosen another language. */
    setLanguage: string
    /** The user counts in another currency now. */
    changeCurrency: void
    /** Candles have other colours now. */
    setKlineSetup: void
    setConfirmOrder: void
    setConfirmPing: void
  }
}

export async function chooseLanguage(langCode: string): Promise<void> {
  if (!languages.some(({ value }) => value === langCode)) return
  phone.storage.set('quon_lang_code', langCode)
  if (await useI18nStore().setLangCode(langCode)) bus.emit('setLanguage', langCode)
}

export function chooseCurrency(currency: string): void {
  const root = useRootStore()
  if (!root.currencySymbolList.some(({ code }) => code === currency)) return
  phone.storage.set('quon_currency', currency)
  root.setQuonCurrency(currency)
  bus.emit('changeCurrency')
}

const confirmations = {
  /** Every order, before it is sent. */
  confirmOrder: { key: 'quon_confirm_order', event: 'setConfirmOrder' },
  /** The closing of a whole position at the market price. */
  confirmPing: { key: 'quon_confirm_ping', event: 'setConfirmPing' },
} as const
export type Confirmation = keyof typeof confirmations

export function setConfirmation(of: Confirmation, isWanted: boolean): void {
  const { key, event } = confirmations[of]
  const value = isWanted ? '1' : '0'
  phone.storage.set(key, value)
  const root = useRootStore()
  if (of === 'confirmOrder') root.setConfirmOrder(value)
  else root.setConfirmPing(value)
  bus.emit(event)
}
