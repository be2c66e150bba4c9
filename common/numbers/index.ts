export type { RoundingMode } from './digits'
export {
  figure,
  isNumeric,
  readFigure,
  separator,
  toNumberFixed,
  toNumberString,
  type Numeric,
} from './exact'
export { collapseZero, formatNumber, numberFormat, numFormatter, type NumberFormat } from './format'
