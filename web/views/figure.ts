import { type Numeric, toNumberString } from '@common/numbers'

/** An amount of a coin to the last of its eight decimals, with its digits in groups; "--" while there is none. */
export const figure = (value?: Numeric): string =>
  value === undefined ? '--' : toNumberString(value, 8, 1, true)
