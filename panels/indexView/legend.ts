import { percentText, priceText, volumeText } from './figures'
import { lineColours, row } from './looks'
import type { Sheet, Studied } from './sheet'
import type { Figure, Study } from './studies'

interface Word {
  text: string
  colour: string
}

const left = 6
const gap = 5

/** Open, high, low and close, where people don't know them by the English letters. */
const letters: Record<string, string> = {
  zh: '开高低收',
  'zh-TW': '開高低收',
  'ja-JP': '始高安終',
  'ko-KR': '시고저종',
}

/** The prices of one candle and its change in percent, in the page's language and always in one row. */
export function candleWords(sheet: Sheet, at: number): Word[] {
  const { candles, decimals, language, looks, trend } = sheet
  const [candle, before] = [candles[at], candles[at - 1]]
  if (!candle) return []
  const { open, high, low, close } = candle
  const names = letters[language] ?? 'OHLC'
  const prices = [open, high, low, close].map((price, which) => ({
    text: `${names[which]}\u2009${priceText(price, decimals)}`,
    colour: looks.soft,
  }))
  const change = Math.round(1e4 * (close / (before?.close ?? open) - 1)) / 100 || 0
  const all = [...prices, { text: percentText(change), colour: change < 0 ? trend.down : trend.up }]
  // A market that never sleeps opens where it has closed, so that is the first to go.
  const choices = [all, all.slice(1), prices.slice(1)]
  return choices.find((words) => rowsOf(sheet, words) === 1) ?? prices.slice(1)
}

/** What a study says of a candle. */
function studyWords({ decimals, looks }: Sheet, { study, lines }: Studied, at: number): Word[] {
  const words = study.figures.map((figure, which) => {
    const value = lines[which]?.[at] ?? NaN
    const text = Number.isFinite(value) ? figureText(study, value, decimals) : '–'
    return { text: `${figure.title}: ${text}`, colour: colourOf(figure, which) }
  })
  return study.label ? [{ text: study.label, colour: looks.soft }, ...words] : words
}

/** The studies that lie on the candles, each with its figures. Where these leave the candles no room, names have to do. */
export const mainWords = (sheet: Sheet, studies: readonly Studied[], at: number, isBrief: boolean) =>
  isBrief
    ? [studies.flatMap(({ study }) => namesOf(study))]
    : studies.map((studied) => studyWords(sheet, studied, at))

const namesOf = ({ label, figures }: Study): Word[] =>
  figures
    .slice(0, label ? 1 : undefined)
    .map((figure, which) => ({ text: label ?? figure.title, colour: colourOf(figure, which) }))

export function figureText({ digits }: Study, value: number, decimals: number): string {
  if (digits === 'short') return volumeText(value)
  return priceText(value, digits === 'price' ? decimals : digits)
}

/** A figure may have a colour of its own; the others take turns. */
export const colourOf = ({ colour }: Figure, at: number) =>
  colour ?? lineColours[at % lineColours.length] ?? ''

/** Where words of such widths stand when they follow each other as on a page. */
export function flow(widths: readonly number[], room: number): [x: number, row: number][] {
  let [x, line] = [0, 0]
  return widths.map((width) => {
    if (x > 0 && x + width > room) [x, line] = [0, line + 1]
    const place: [number, number] = [x, line]
    x += width + gap
    return place
  })
}

const placesOf = ({ pen, width }: Sheet, words: readonly Word[]) =>
  flow(
    words.map(({ text }) => pen.widthOf(text)),
    width - left,
  )
const rowsIn = (places: ReturnType<typeof flow>) => (places.at(-1)?.[1] ?? -1) + 1

export const rowsOf = (sheet: Sheet, words: readonly Word[]): number => rowsIn(placesOf(sheet, words))

/** Answers the height below them. */
export function writeWords(sheet: Sheet, words: readonly Word[], top: number): number {
  const places = placesOf(sheet, words)
  for (const [at, [x, line]] of places.entries()) {
    const { text = '', colour = '' } = words[at] ?? {}
    sheet.pen.text(colour, text, left + x, top + (line + 0.5) * row)
  }
  return top + rowsIn(places) * row
}
