import { formatTime } from '../time/dates'
import { toNumberFixed } from '../numbers'

/** Checks a mobile number of mainland China. */
export const check_mobile = (text: string): boolean => /^1\d{10}$/.test(text)

export { isTransactionPassword as check_password } from '../verification/passwords'

const regions =
  '11 12 13 14 15 21 22 23 31 32 33 34 35 36 37 41 42 43 44 45 46 50 51 52 53 54 61 62 63 64 65 71 81 82 91'
const weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2]
const checkCharacters = '10X98765432'

/** Checks the number of a Chinese identity card: region, date of birth and the check character of GB 11643. */
export function check_card(text: string | null | undefined): boolean {
  if (!text) return false
  const pattern = /^[1-9]\d{5}(19\d\d|200\d|2010)(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/
  if (!pattern.test(text) || !regions.split(' ').includes(text.slice(0, 2))) return false
  const sum = weights.reduce((total, weight, index) => total + weight * Number(text[index]), 0)
  return text[17] === checkCharacters[sum % 11]
}

/** Allows one other character among the digits. An empty value counts as 0. */
export const isNumber = (value: unknown): boolean => /^\d+.?\d*$/s.test(String(value || 0))

/** Also true for a single minus sign, which the user may continue. */
export const isNeNumber = (value: unknown): boolean => value === '-' || !Number.isNaN(Number(value || 0))

/** True for everything but texts and lists with content. */
export const isEmpty = (value: unknown): boolean =>
  !((typeof value === 'string' || Array.isArray(value)) && value.length > 0)

export const getDigits = (value: unknown): number => String(value).split('.')[1]?.length ?? 0

export const formatDate = (value: number | string): string => formatTime(value, 'yyyy/M/d h:m:s')

export const decimal = (value: number | string, places: number): string => toNumberFixed(value, places)

export const intEmail = (text: string): string => text && `${text[0]}****@${text.split('@')[1] ?? ''}`

export const intercept = (text: string): string => text && `${text.slice(0, 3)}****${text.slice(-4)}`
