export { type NumberField, vNumberInput } from '../../views/numberInput'
export { moneyDirective, type ShownNumber, type ShownTime, vDatetime, vNumber } from './texts'
