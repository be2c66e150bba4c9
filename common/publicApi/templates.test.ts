import { expect, test } from 'vitest'
import { fillTemplate, formatTemplate } from './templates'

test.each([
  ['Pair {{ coin }}/{{base|text}} x{{n}}', 'Pair BTC/USDT x0'],
  ['Pair [coin] {stays}', 'Pair BTC {stays}'],
  ['Pair {coin}{gone}{constructor}.', 'Pair BTC.'],
  [undefined, ''],
])('fills %s as "%s"', (text, filled) => {
  expect(fillTemplate(text, { coin: 'BTC', base: 'USDT', n: 0 })).toBe(filled)
})

test('splits a text at its placeholders', () => {
  expect(formatTemplate('{{a}} to {{b|link}}')).toEqual([
    { type: '', prop: '', text: '' },
    { type: 'text', prop: 'a', text: '{{a}}' },
    { type: '', prop: '', text: ' to ' },
    { type: 'link', prop: 'b', text: '{{b|link}}' },
    { type: '', prop: '', text: '' },
  ])
})
