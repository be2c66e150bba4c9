import { deviceStorage } from '@common/runtime/deviceStorage'
import { languages } from '@common/texts/languages'
import { bus } from '@kit'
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
  deviceStorage.language.set(langCode)
  if (await useI18nStore().setLangCode(langCode)) bus.emit('setLanguage', langCode)
}

export function chooseCurrency(currency: string): void {
  const root = useRootStore()
  if (!root.currencySymbolList.some(({ code }) => code === currency)) return
  deviceStorage.currency.set(currency)
  root.setQuonCurrency(currency)
  bus.emit('changeCurrency')
}

const confirmations = {
  /** Every order, before it is sent. */
  confirmOrder: { choice: deviceStorage.confirmsOrders, event: 'setConfirmOrder' },
  /** The closing of a whole position at the market price. */
  confirmPing: { choice: deviceStorage.confirmsClosings, event: 'setConfirmPing' },
} as const
export type Confirmation = keyof typeof confirmations

export function setConfirmation(of: Confirmation, isWanted: boolean): void {
  const { choice, event } = confirmations[of]
  choice.set(isWanted)
  const root = useRootStore()
  if (of === 'confirmOrder') root.setConfirmOrder(isWanted)
  else root.setConfirmPing(isWanted)
  bus.emit(event)
}
