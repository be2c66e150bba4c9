/*
 * Pins down how the two exported helpers treat invisible and foreign characters: the first test
 * runs cleanLine over a table of inputs, the second sends one string through each replacement that
 * it needs in normalizeDigits.
 */
import { expect, test } from 'vitest'
import { cleanLine, normalizeDigits } from './cleanInput'

test.each([
  ['  River\n Bank ', 'River Bank'],
  ['a \u200b b', 'a b'],
  ['\u202d+86 138 0000 0001\u202c', '+86 138 0000 0001'],
  ['\ufeff6222\u200b0001\u202e9', '622200019'],
  ['\u3164\u2800\u200d', ''],
  ['Tar\u00advello', 'Tarvello'],
  ['Mia 👩‍🚀\u200d', 'Mia 👩‍🚀'],
  ['（林）', '（林）'],
])('cleans %j to "%s"', (text, expected) => {
  // An exact comparison, so an invisible character that is left behind fails the case even though
  // both strings look the same.
  expect(cleanLine(text)).toBe(expected)
})

// The full-width zero, 0xff10, minus 0xfee0 gives 0x30, the ASCII zero. The ideographic full stop
// lies outside that range and has a step of its own. The Arabic three is 0x0663, whose remainder
// by 16 is 3. The direction marks at both ends are gone before any of this, as cleanText runs
// first.
test('normalizes characters of other keyboards', () => {
  expect(normalizeDigits('\u2066１０４＠ｘ。ｉｏ٣\u2069')).toBe('104@x.io3')
})
