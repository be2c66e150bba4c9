/*
 * Guards the texts of all languages. Each pack is compared with English, once as the shell
 * composes it and once as the web app does, and the English files are compared with what both
 * compose. The remaining tests check how values are put into a text.
 */
import { expect, test } from 'vitest'
import { interpolateOrAppend } from './interpolate'
import { interpolate, loadTexts } from './index'
import { packs } from './languages'
import { webTexts } from './web'

type Texts = { [key: string]: string | Texts }
type Area = Record<string, Texts>

/** Lists all texts with their keys. */
const flatten = (texts: Texts, group = ''): [string, string][] =>
  Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? [[group + key, text] as [string, string]] : flatten(text, `${group}${key}.`),
  )

/**
 * Each placeholder counts once, and the dollar sign belongs to it: ${name} and {name} differ. A
 * choice such as {count|day|days} doesn't match, so a language without plural forms may leave it
 * out.
 */
const placeholders = (text: string) => [...new Set(text.match(/\$?\{\w+\}/g))].toSorted()

test.each(packs)('%s has all texts and placeholders of English', async (pack) => {
  for (const [texts, english] of [
    [await loadTexts(pack), await loadTexts('en')],
    [webTexts(pack), webTexts('en')],
  ] as const) {
    const reference = new Map(flatten(english))
    const translations = new Map(flatten(texts))
    expect([...translations.keys()].toSorted()).toEqual([...reference.keys()].toSorted())
    for (const [key, text] of translations) {
      expect(text.trim(), key).not.toBe('')
      expect(placeholders(text), key).toEqual(placeholders(reference.get(key) ?? ''))
    }
  }
})

test('includes every file in the shell or the web app without duplicate keys', async () => {
  // New files are found by the pattern, so one that nobody added to the composition fails here.
  // shell.ts and web.ts are excluded because they compose the others.
  const shellAreas = import.meta.glob<Area>(['./en/*.ts', '!./en/{shell,web}.ts'], { eager: true })
  const webAreas = import.meta.glob<Area>(['./en/{shared,money,codes,help,orders}.ts', './en/web/*.ts'], {
    eager: true,
  })
  for (const [areas, composed] of [
    [shellAreas, await loadTexts('en')],
    [webAreas, webTexts('en')],
  ] as const) {
    const expected = new Map<string, unknown>(Object.entries(composed))
    // An export found under its own name in the composed texts is a group and counts as one key;
    // otherwise its texts were spread and each key counts. Duplicates stay in this list, but an
    // object holds a key once, so a key in two files makes the lists differ.
    const keys = Object.values(areas).flatMap((area) =>
      Object.entries(area).flatMap(([name, texts]) =>
        expected.get(name) === texts ? name : Object.keys(texts),
      ),
    )
    expect(keys.toSorted()).toEqual([...expected.keys()].toSorted())
  }
})

test('chooses the singular or plural for a number', () => {
  // Only 1 takes the singular, as number or as text. "1,000" shows that a formatted number isn't
  // cut at its comma.
  const texts = [0, 1, '1', 2, '1,000'].map((count) => interpolate('{count} {count|day|days}', { count }))
  expect(texts).toEqual(['0 days', '1 day', '1 day', '2 days', '1,000 days'])
})

test('keeps placeholders without a value', () => {
  // 0 counts as a value; only the missing rest leaves its placeholder visible.
  expect(interpolate('{count} of ${name}, {rest}', { count: 0, name: 'BTC' })).toBe('0 of BTC, {rest}')
})

// Without a placeholder the amount goes to the end. Two Chinese texts join directly, other pairs
// get one space unless the text already ends with one, and an empty amount adds nothing.
test.each([
  ['Enter at least {amount}', '5 USDT', 'Enter at least 5 USDT'],
  ['not less than', '5 USDT', 'not less than 5 USDT'],
  ['{amount|trade|trades}', '1', 'trade'],
  ['修改', '手机号', '修改手机号'],
  ['变更', '5 USDT', '变更 5 USDT'],
  ['At least ', '5 USDT', 'At least 5 USDT'],
  ['Enter an amount', '', 'Enter an amount'],
])('combines %s and %s to %s', (text, amount, expected) => {
  expect(interpolateOrAppend(text, { amount })).toBe(expected)
})
