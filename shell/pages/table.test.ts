/*
 * Searches the raw source text for quoted page paths and fails for those that `screens` lacks.
 */
import { expect, test } from 'vitest'
import { screens } from './table'

const sources = import.meta.glob<string>(
  ['../../common/routes/*.ts', '../**/*.ts', '!**/*.test.ts', '!./table.ts'],
  {
    query: '?raw',
    import: 'default',
    eager: true,
  },
)

test('contains every page path that the app uses', () => {
  const paths = Object.values(sources).flatMap((source) => source.match(/(?<=')\/pages\/[\w/-]+(?=')/g) ?? [])
  // Guards against a glob or pattern that finds nothing, since an empty list would pass the next
  // check.
  expect(paths.length).toBeGreaterThan(50)
  expect(paths.filter((path) => !Object.hasOwn(screens, path))).toEqual([])
})
