export type { RoundingMode } from './digits'
export {
  figure,
  isNumeric,
  plainFigure,
  readFigure,
  toNumberFixed,
  toNumberString,
  type Numeric,
} from './exact'
export { collapseZero, numberFormat, type NumberFormat, smallFigure } from './format'
