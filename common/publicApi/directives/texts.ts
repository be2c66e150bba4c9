import type { Directive } from 'vue'
import { formatTime } from '../../time/dates'
import { type Fiat, moneyFormat, type MoneyText } from '../numbers'
import { numberFormat, type NumberFormat, type Numeric } from '../../numbers'

function createTextDirective<Value>(
  format: (value: Value, element: HTMLElement) => string,
): Directive<HTMLElement, Value> {
  const show = (element: HTMLElement, { value }: { value: Value }) => {
    const text = format(value, element)
    if (element.textContent !== text) element.textContent = text
  }
  return { mounted: show, updated: show }
}

export interface ShownNumber extends NumberFormat {
  data?: Numeric | null
  /** A longer text gets the class `f-sm`, and keeps it, so that the number doesn't change its size again. */
  showSmallLength?: number
}

/** `<b v-number="{ data: price, decimals: 4 }" />` */
export const vNumber = createTextDirective<ShownNumber>(({ data, showSmallLength, ...options }, element) => {
  const text = numberFormat(data, options)
  if (showSmallLength && text.length > showSmallLength) element.classList.add('f-sm')
  return text
})

export interface ShownTime {
  data?: Date | number | string | null
  format?: string
  defaultValue?: string
}

/** `<i v-datetime="{ data: order.time, format: 'yyyy/MM/dd' }" />` */
export const vDatetime = createTextDirective<ShownTime>(({ data, format, defaultValue }) =>
  formatTime(data, format, defaultValue),
)

/** `const vMoney = moneyDirective(() => ({ code, symbol }))`, then `<b v-money="{ data: worth }" />` */
export const moneyDirective = (fiat: () => Fiat) =>
  createTextDirective<MoneyText>((money) => moneyFormat(money, fiat()))
