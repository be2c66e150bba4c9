import { expect, test } from 'vitest'
import { plainText } from './plainText'

test.each([
  ['  River\n Bank ', 'River Bank'],
  ['6222\u200b0001\u202e9', '622200019'],
  ['６２２２', '6222'],
  ['\u3164\u2800\u200d', ''],
  ['Tar\u00advello', 'Tarvello'],
  ['Zoe\u0308 林', 'Zoë 林'],
  ['Mia 👩‍🚀\u200d', 'Mia 👩‍🚀'],
])('%j reads "%s"', (text, plain) => {
  expect(plainText(text)).toBe(plain)
})
