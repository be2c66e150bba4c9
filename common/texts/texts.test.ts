import { expect, test } from 'vitest'
import { fillOrFollow } from './fill'
import { fill, loadTexts } from './index'
import { packs } from './languages'
import { webTexts } from './web'

type Texts = { [key: string]: string | Texts }
type Area = Record<string, Texts>

/** Every text by its dotted key. */
const flat = (texts: Texts, group = ''): [string, string][] =>
  Object.entries(texts).flatMap(([key, text]) =>
    typeof text === 'string' ? [[group + key, text] as [string, string]] : flat(text, `${group}${key}.`),
  )

const places = (text: string) => [...new Set(text.match(/\$?\{\w+\}/g))].toSorted()

test.each(packs)('%s says everything, with the places that English has', async (pack) => {
  for (const [texts, english] of [
    [await loadTexts(pack), await loadTexts('en')],
    [webTexts(pack), webTexts('en')],
  ] as const) {
    const reference = new Map(flat(english))
    const said = new Map(flat(texts))
    expect([...said.keys()].toSorted()).toEqual([...reference.keys()].toSorted())
    for (const [key, text] of said) {
      expect(text.trim(), key).not.toBe('')
      expect(places(text), key).toEqual(places(reference.get(key) ?? ''))
    }
  }
})

test('every area belongs to its half, and none hides a text of another', async () => {
  const shellAreas = import.meta.glob<Area>(['./en/*.ts', '!./en/{shell,web}.ts'], { eager: true })
  const webAreas = import.meta.glob<Area>(['./en/{shared,money,codes,help,orders}.ts', './en/web/*.ts'], {
    eager: true,
  })
  for (const [areas, composed] of [
    [shellAreas, await loadTexts('en')],
    [webAreas, webTexts('en')],
  ] as const) {
    const whole = new Map<string, unknown>(Object.entries(composed))
    const keys = Object.values(areas).flatMap((area) =>
      Object.entries(area).flatMap(([name, texts]) =>
        whole.get(name) === texts ? name : Object.keys(texts),
      ),
    )
    expect(keys.toSorted()).toEqual([...whole.keys()].toSorted())
  }
})

test('a word goes with its number', () => {
  const texts = [0, 1, '1', 2, '1,000'].map((count) => fill('{count} {count|day|days}', { count }))
  expect(texts).toEqual(['0 days', '1 day', '1 day', '2 days', '1,000 days'])
})

test('places without a value stay as they are', () => {
  expect(fill('{count} of ${name}, {rest}', { count: 0, name: 'BTC' })).toBe('0 of BTC, {rest}')
})

test.each([
  ['Enter at least {amount}', '5 USDT', 'Enter at least 5 USDT'],
  ['not less than', '5 USDT', 'not less than 5 USDT'],
  ['{amount|trade|trades}', '1', 'trade'],
  ['修改', '手机号', '修改手机号'],
  ['变更', '5 USDT', '变更 5 USDT'],
  ['At least ', '5 USDT', 'At least 5 USDT'],
  ['Enter an amount', '', 'Enter an amount'],
])('%s and %s make %s', (text, amount, whole) => {
  expect(fillOrFollow(text, { amount })).toBe(whole)
})
