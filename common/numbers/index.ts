export type { RoundingMode } from './digits'
export { isNumeric, separator, toNumberFixed, toNumberString, type Numeric } from './exact'
export { collapseZero, formatNumber, numberFormat, numFormatter, type NumberFormat } from './format'
