export { type NumberField, vNumberInput } from './numberInput'
export { moneyDirective, type ShownNumber, type ShownTime, vDatetime, vNumber } from './texts'
