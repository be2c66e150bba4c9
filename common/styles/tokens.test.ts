import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

const css = readFileSync('common/styles/tokens.css', 'utf8')
const colourOf = (token: string) => RegExp(`--${token}: #(\\w{6});`).exec(css)?.[1] ?? ''

/** How bright the eye finds it, from 0 to 1. */
function brightness(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [0, 2, 4].map((at) => {
    const part = parseInt(colour.slice(at, at + 2), 16) / 255
    return part <= 0.03928 ? part / 12.92 : ((part + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

function contrast(one: string, other: string): number {
  const [dark = 0, light = 0] = [one, other].map((token) => brightness(colourOf(token))).toSorted()
  return (light + 0.05) / (dark + 0.05)
}

const plain = ['surface', 'ground', 'fill']

/** Texts, and the grounds that they stand on. */
test.each([
  ['ink-strong', [...plain, 'fill-touched']],
  ['ink', [...plain, 'fill-touched']],
  ['ink-soft', [...plain, 'fill-touched']],
  ['ink-faint', plain],
  ['brand-deep', [...plain, 'brand-soft', 'ink-on-dark']],
  ['rise-deep', [...plain, 'rise-soft', 'ink-on-dark']],
  ['fall-deep', [...plain, 'fall-soft', 'ink-on-dark']],
  ['warning-deep', [...plain, 'warning-soft', 'ink-on-dark']],
])('%s can be read on %j', (text, grounds) => {
  const faint = grounds.filter((ground) => !(contrast(text, ground) >= 4.5))
  expect(faint).toEqual([])
})
