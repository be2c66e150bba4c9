import { bus, phone } from '@kit'
import { useI18nStore } from './i18n'
import { useRootStore } from './root'

declare module '@kit/bus' {
  interface BusEvents {
    /** The user has chosen another language. */
    setLanguage: string
    /** The user counts in another currency now. */
    changeCurrency: void
    setConfirmOrder: string
    setConfirmPing: string
  }
}

export async function chooseLanguage(langCode: string): Promise<void> {
  if (!useRootStore().languageDicList.some(({ value }) => value === langCode)) return
  phone.storage.set('quon_lang_code', langCode)
  await useI18nStore().setLangCode(langCode)
  bus.emit('setLanguage', langCode)
}

export function chooseCurrency(currency: string): void {
  const root = useRootStore()
  if (!root.currencySymbolList.some(({ code }) => code === currency)) return
  phone.storage.set('quon_currency', currency)
  root.setQuonCurrency(currency)
  bus.emit('changeCurrency')
}
