export type { RoundingMode } from './digits'
export {
  formatDecimal,
  isNumeric,
  toPlainDecimal,
  parseDecimal,
  toNumberFixed,
  toNumberString,
  type Numeric,
} from './exact'
export { collapseZero, numberFormat, type NumberFormat, formatSmallDecimal } from './format'
