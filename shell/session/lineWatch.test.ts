import type { TestPhone } from '@kit/testing'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import '../requests/lines' // comes late in the app, but not in a test
import { testSettings, testShell } from '../testing'
import { useLineWatch } from './lineWatch'
import { useRootStore } from './root'

const lines = testSettings.lines
let phone: TestPhone
/** How long each line takes to answer, in ms; a dead one says nothing. */
let times: (number | undefined)[]

beforeEach(() => {
  vi.useFakeTimers()
  times = lines.map(() => 50)
})
afterEach(() => void vi.useRealTimers())

function start(inUse: number, fixed?: number): void {
  phone = testShell({ stored: fixed === undefined ? {} : { select_quon_api: lines[fixed] ?? '' } })
  phone.http.onRequest = (request) => {
    const time = times[lines.indexOf(new URL(request.url).origin)]
    if (time !== undefined) setTimeout(() => request.answer({ code: 4000 }), time)
  }
  useRootStore().setExchangeUrl(lines[inUse] ?? '')
}
const inUse = () => lines.indexOf(useRootStore().exchangeUrl)
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test.each([
  ['stays while it lives, however fast the others are', [50, 50, 1200], 2],
  ['gives way when it is dead', [90, 50, undefined], 1],
  ['gives way to nobody when all are dead', [], 2],
  ['stays when all are slow', [3000, 3000, 3000], 2],
])('the line in use %s', async (_, answers, expected) => {
  start(2)
  times = answers
  const isAlive = useLineWatch().check()
  await after(10_000)
  expect(inUse()).toBe(expected)
  expect(await isAlive).toBe(answers.length > 0)
})

test('a line fixed by hand gives way while it is dead, and is taken up again when it is back', async () => {
  times[3] = undefined
  start(3, 3)
  useLineWatch()
  await after(3000)
  const other = inUse()
  expect(other).not.toBe(3)
  await after(60_000)
  expect(inUse()).toBe(other)
  times[3] = 50
  await after(20_000)
  expect(inUse()).toBe(3)
})

test('whoever chooses a line while they are looked at keeps it', async () => {
  start(2)
  times[2] = undefined
  void useLineWatch().check()
  await after(500)
  useRootStore().setExchangeUrl(lines[4] ?? '')
  await after(5000)
  expect(inUse()).toBe(4)
})

test('nobody looks at the lines while the app is away', async () => {
  start(2)
  useLineWatch()
  phone.runtime.toBackground()
  await after(60_000)
  expect(phone.http.requests).toHaveLength(0)
  phone.runtime.toForeground()
  await after(10_000)
  expect(phone.http.requests).toHaveLength(1)
})
