/*
 * Checks that text colours stand out enough from the grounds listed with them. Each pair of tokens
 * is looked up in the stylesheet, turned into luminances and compared as a contrast ratio.
 */
import { readFileSync } from 'node:fs'
import { expect, test } from 'vitest'

/**
 * The path is relative to the working directory, so the tests must run from the root of the
 * project.
 */
const css = readFileSync('common/styles/tokens.css', 'utf8')
const colourOf = (token: string) => RegExp(`--${token}: #(\\w{6});`).exec(css)?.[1] ?? ''

function luminance(colour: string): number {
  const [red = 0, green = 0, blue = 0] = [0, 2, 4].map((start) => {
    const channel = parseInt(colour.slice(start, start + 2), 16) / 255
    // Undoes the gamma of sRGB: 80 in hex is 0.502 here and becomes about 0.216.
    return channel <= 0.03928 ? channel / 12.92 : ((channel + 0.055) / 1.055) ** 2.4
  })
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

function contrast(a: string, b: string): number {
  const [dark = 0, light = 0] = [a, b].map((token) => luminance(colourOf(token))).toSorted()
  return (light + 0.05) / (dark + 0.05)
}

const plainGrounds = ['surface', 'ground', 'fill']

test.each([
  ['ink-strong', [...plainGrounds, 'fill-touched']],
  ['ink', [...plainGrounds, 'fill-touched']],
  ['ink-soft', [...plainGrounds, 'fill-touched']],
  ['ink-faint', plainGrounds],
  ['brand-deep', [...plainGrounds, 'brand-soft', 'ink-on-dark']],
  ['rise-deep', [...plainGrounds, 'rise-soft', 'ink-on-dark']],
  ['fall-deep', [...plainGrounds, 'fall-soft', 'ink-on-dark']],
  ['warning-deep', [...plainGrounds, 'warning-soft', 'ink-on-dark']],
])('%s is readable on %j', (text, backgrounds) => {
  // A missing token gives NaN, which `< 4.5` would let pass. The negated comparison reports it.
  const unreadable = backgrounds.filter((background) => !(contrast(text, background) >= 4.5))
  expect(unreadable).toEqual([])
})
