import { expect, test } from 'vitest'
import { screens } from './table'

/** Where addresses may be written. */
const sources = import.meta.glob<string>(
  ['../../common/routes/*.ts', '../**/*.ts', '!**/*.test.ts', '!./table.ts'],
  {
    query: '?raw',
    import: 'default',
    eager: true,
  },
)

test('every page and pop-up that the app has an address of is there', () => {
  const written = Object.values(sources).flatMap(
    (source) => source.match(/(?<=')\/pages\/[\w/-]+(?=')/g) ?? [],
  )
  expect(written.length).toBeGreaterThan(50)
  expect(written.filter((path) => !Object.hasOwn(screens, path))).toEqual([])
})
