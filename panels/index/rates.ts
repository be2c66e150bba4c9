/*
 * Turns funding rates into the texts and colours of a table. `formatRows` prepares rows without
 * highlights, `updateRows` also compares them with the rows shown before, and `clearHighlights`
 * takes the highlights away again. All of them return new rows and leave their input as it was.
 * Old and new are matched by position, not by symbol or exchange name, so the order must stay the
 * same between updates.
 */
import { createDecimal, Decimal } from '@common/numbers/decimal'

/** Rates are in percent. */
export interface Entry {
  exchangeName: string
  exchangeLogo: string
  rate?: number | string
  predictedRate?: number | string
  rateName?: string
  predictedRateName?: string
  txtClass?: Colour
  bgClass?: '' | 'green' | 'red'
}
type Colour = '' | 'red' | 'deep-green' | 'green'

export interface Row {
  symbol: string
  symbolLogo: string
  uMarginList: Entry[]
  cMarginList: Entry[]
}

/** The rate of most contracts, which has no colour. */
const usualRate = 0.01

/**
 * The given colour is a fallback, returned when the rate is missing, zero, not a number or the
 * usual one.
 */
function formatRate(rate: Entry['rate'], colour: Colour): [text: string, colour: Colour] {
  const value = Number(rate)
  if (!value) return ['-', colour]
  const text = `${createDecimal(value).toFixed(4, Decimal.ROUND_HALF_UP)}%`
  if (value === usualRate) return [text, colour]
  // For example, 0.02 is red, 0.005 deep green and -0.005 green.
  return [text, value > usualRate ? 'red' : value < 0 ? 'green' : 'deep-green']
}

function formatEntry(entry: Entry): Entry {
  const [rateName, rateColour] = formatRate(entry.rate, entry.txtClass ?? '')
  // Starts from the colour of the current rate, so a prediction decides the colour only if it has
  // one of its own: 0.02 with a predicted 0.01 stays red, with 0.005 it becomes deep green.
  const [predictedRateName, txtClass] = formatRate(entry.predictedRate, rateColour)
  return { ...entry, rateName, predictedRateName, txtClass, bgClass: '' }
}

/**
 * A missing rate counts as 0, so an exchange that is new with a rate of 0.01 is highlighted in
 * green.
 */
function highlightChange(entry: Entry, old: Entry | undefined): Entry {
  const change = Number(entry.rate ?? 0) - Number(old?.rate ?? 0)
  return { ...entry, bgClass: change > 0 ? 'green' : change < 0 ? 'red' : '' }
}

const lists = ['uMarginList', 'cMarginList'] as const

const mapEntries = (
  row: Row,
  change: (entry: Entry, list: (typeof lists)[number], index: number) => Entry,
): Row => ({
  ...row,
  uMarginList: row.uMarginList.map((entry, index) => change(entry, 'uMarginList', index)),
  cMarginList: row.cMarginList.map((entry, index) => change(entry, 'cMarginList', index)),
})

export const formatRows = (rows: readonly Row[]): Row[] => rows.map((row) => mapEntries(row, formatEntry))

/** Returns the rows with changes highlighted, or nothing if a row has fewer exchanges than before. */
export function updateRows(rows: readonly Row[], old: readonly Row[]): Row[] | undefined {
  // Rows beyond the end of the old ones are compared with 0 and pass, so additional rows don't
  // stop an update.
  const isComplete = rows.every((row, rowIndex) =>
    lists.every((list) => row[list].length >= (old[rowIndex]?.[list].length ?? 0)),
  )
  if (!isComplete) return undefined
  return rows.map((row, rowIndex) =>
    mapEntries(row, (entry, list, index) =>
      highlightChange(formatEntry(entry), old[rowIndex]?.[list][index]),
    ),
  )
}

export const clearHighlights = (rows: readonly Row[]): Row[] =>
  rows.map((row) => mapEntries(row, (entry) => ({ ...entry, bgClass: '' })))
