export type { RoundingMode } from './digits'
export { isNumeric, separator, toNumberFixed, toNumberString, type Numeric } from './exact'
export { collapseZero, formatNumber, numberFormat, type NumberFormat } from './format'
