import { parseJson } from '@common/records/json'
import type { ChosenSymbol } from '../search/searchSymbol'

const longest = 20

const isEntry = (entry: unknown): entry is ChosenSymbol =>
  typeof entry === 'object' &&
  entry !== null &&
  'symbol' in entry &&
  typeof entry.symbol === 'string' &&
  'type' in entry &&
  (entry.type === 'spot' || entry.type === 'contract')

/** The history as it lies on the device. What can't be read counts as none. */
export function readHistory(text: string): ChosenSymbol[] {
  const list = parseJson(text)
  return Array.isArray(list) ? list.filter(isEntry).slice(0, longest) : []
}

/** Puts a pair first. It stands there once for each of its markets; the oldest entry makes room. */
export const withEntry = (history: readonly ChosenSymbol[], chosen: ChosenSymbol): ChosenSymbol[] =>
  [chosen, ...history.filter(({ symbol, type }) => symbol !== chosen.symbol || type !== chosen.type)].slice(
    0,
    longest,
  )
