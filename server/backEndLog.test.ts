// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest'
import { openBackEndLog } from './backEndLog'

afterEach(() => void vi.useRealTimers())

test('limits the lines about refused names, and logs a new name after the limit has expired', () => {
  vi.useFakeTimers()
  const lines: string[] = []
  const log = openBackEndLog((line) => lines.push(line))
  // The clock stands still, so no name expires and the last 950 are dropped.
  for (let name = 0; name < 1000; name++) log.reportRefused(`${name}.test`, '')
  expect(lines).toHaveLength(50)

  vi.advanceTimersByTime(600_000)
  // The first report replaces the oldest name, now exactly at its limit; the second is a duplicate
  // and writes nothing.
  for (let time = 0; time < 2; time++) log.reportRefused('app.test', '')
  expect(lines.slice(50)).toEqual(['Refused: "app.test". '])
})
