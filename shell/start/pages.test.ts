/*
 * Compares text, not running routes: page paths quoted in the TypeScript sources must each have a
 * .vue file of the same path.
 */
import { expect, test } from 'vitest'

/**
 * '../pages/home/index.vue' would become '/pages/home/index', the form in which addresses are
 * written.
 */
const pages = Object.keys(import.meta.glob('../pages/**/*.vue')).map((file) => file.slice(2, -'.vue'.length))
/** Where addresses may be written. */
const sources = import.meta.glob<string>(['../../common/ways/*.ts', '../**/*.ts', '!**/*.test.ts'], {
  query: '?raw',
  import: 'default',
  eager: true,
})

test('every page and pop-up that the app has an address of is there', () => {
  const written = Object.values(sources).flatMap(
    (source) => source.match(/(?<=')\/pages\/[\w/-]+(?=')/g) ?? [],
  )
  // Without this, a pattern that matches nothing would let the next check pass on an empty list.
  expect(written.length).toBeGreaterThan(pages.length / 2)
  expect(written.filter((path) => !pages.includes(path))).toEqual([])
})
