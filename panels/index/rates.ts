import { createDecimal, Decimal } from '@common/numbers/decimal'

/** What one exchange charges, in percent, with what the table shows of it. */
export interface Entry {
  exchangeName: string
  exchangeLogo: string
  rate?: number | string
  predictedRate?: number | string
  rateName?: string
  predictedRateName?: string
  txtClass?: Colour
  /** A rate that has just gone up or down. */
  bgClass?: '' | 'green' | 'red'
}
type Colour = '' | 'red' | 'deep-green' | 'green'

export interface Row {
  symbol: string
  symbolLogo: string
  uMarginList: Entry[]
  cMarginList: Entry[]
}

/** Most contracts charge so much, which is nothing to be coloured. */
const usual = 0.01

function shown(rate: Entry['rate'], colour: Colour): [text: string, colour: Colour] {
  const value = Number(rate)
  if (!value) return ['-', colour]
  const text = `${createDecimal(value).toFixed(4, Decimal.ROUND_HALF_UP)}%`
  if (value === usual) return [text, colour]
  return [text, value > usual ? 'red' : value < 0 ? 'green' : 'deep-green']
}

/** The colour of the prediction counts, where there is one. */
function written(entry: Entry): Entry {
  const [rateName, rateColour] = shown(entry.rate, entry.txtClass ?? '')
  const [predictedRateName, txtClass] = shown(entry.predictedRate, rateColour)
  return { ...entry, rateName, predictedRateName, txtClass, bgClass: '' }
}

/** Flashes where its rate differs from the one in the same place before. */
function flashing(entry: Entry, old: Entry | undefined): Entry {
  const change = Number(entry.rate ?? 0) - Number(old?.rate ?? 0)
  return { ...entry, bgClass: change > 0 ? 'green' : change < 0 ? 'red' : '' }
}

const lists = ['uMarginList', 'cMarginList'] as const

const changed = (
  row: Row,
  change: (entry: Entry, list: (typeof lists)[number], at: number) => Entry,
): Row => ({
  ...row,
  uMarginList: row.uMarginList.map((entry, at) => change(entry, 'uMarginList', at)),
  cMarginList: row.cMarginList.map((entry, at) => change(entry, 'cMarginList', at)),
})

export const newRows = (rows: readonly Row[]): Row[] => rows.map((row) => changed(row, written))

/** The same rows with new rates; nothing when one of them has lost an exchange. */
export function updatedRows(rows: readonly Row[], old: readonly Row[]): Row[] | undefined {
  const isWhole = rows.every((row, place) =>
    lists.every((list) => row[list].length >= (old[place]?.[list].length ?? 0)),
  )
  if (!isWhole) return undefined
  return rows.map((row, place) =>
    changed(row, (entry, list, at) => flashing(written(entry), old[place]?.[list][at])),
  )
}

export const calmRows = (rows: readonly Row[]): Row[] =>
  rows.map((row) => changed(row, (entry) => ({ ...entry, bgClass: '' })))
