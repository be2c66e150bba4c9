/*
 * Opens the general picker with a typed result, and uses it to let the user choose a currency.
 */
import { useTexts } from '../session/i18n'
import { chooseCurrency } from '../session/preferences'
import { useRootStore } from '../session/root'
import { openPopup } from './openPopup'
import { popups } from './popups'

interface Choice<Value> {
  text: string
  value: Value
}

export const openPicker = <Value>(
  list: readonly Choice<Value>[],
  value: Value,
  eventName: string,
  title: string,
): Promise<Value | undefined> =>
  // The picker resolves with the value of an entry.
  openPopup(popups.picker, { list, value, eventName, title }) as Promise<Value | undefined>

export async function openCurrencyPicker(): Promise<void> {
  const { currencySymbolList, quonCurrency } = useRootStore()
  // Only the text is in capitals: for the code `usd` the user reads USD, and `usd` is the result.
  const list = currencySymbolList.map(({ code }) => ({ text: code.toUpperCase(), value: code }))
  const chosen = await openPicker(list, quonCurrency, 'currency_change', useTexts().value.currencyChoice)
  // Closing the picker without a choice gives undefined and keeps the present currency.
  if (chosen) chooseCurrency(chosen)
}
