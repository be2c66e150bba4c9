export { type NumberField, vNumberInput } from './number-input'
export { moneyDirective, type ShownNumber, type ShownTime, vDatetime, vNumber } from './texts'
