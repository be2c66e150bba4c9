// @vitest-environment node
import { afterEach, expect, test, vi } from 'vitest'
import { openBackEndLog } from './backEndLog'

afterEach(() => void vi.useRealTimers())

test('a name is still told after others have knocked with ever new ones, and those fill no disk', () => {
  vi.useFakeTimers()
  const lines: string[] = []
  const watch = openBackEndLog((line) => lines.push(line))
  for (let name = 0; name < 1000; name++) watch.refused(`${name}.test`, '')
  expect(lines).toHaveLength(50)

  vi.advanceTimersByTime(600_000)
  for (let time = 0; time < 2; time++) watch.refused('app.test', '')
  expect(lines.slice(50)).toEqual(['Refused: "app.test". '])
})
