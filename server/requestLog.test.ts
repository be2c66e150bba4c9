// @vitest-environment node
import { packHead } from '@kit/browser/relay'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createRequestLog } from './requestLog'

// Only `performance` is faked, so ages in the log move solely by `advanceTimersByTime`, while
// promises settle as usual.
beforeEach(() => void vi.useFakeTimers({ now: 0, toFake: ['performance'] }))
afterEach(() => void vi.useRealTimers())

const textOf = (response: Uint8Array) => new TextDecoder().decode(response)
const sendResponse =
  (headers = {}) =>
  async () =>
    packHead({ status: 200, headers })

test('returns unknown for a change that has been removed from the log', async () => {
  const log = createRequestLog({ isAlone: true, maxBytes: 1 })
  vi.advanceTimersByTime(60_000)
  await log.submit('a', sendResponse())
  // The limit of 1 byte removes the entry as soon as its response is stored, and that moves
  // `completeSince` from 0 to 60,000.
  await log.settled()
  vi.advanceTimersByTime(1000)
  // At 61,000, an age of 1500 means sent at 59,500, before `completeSince`. An age of 500 means
  // 60,500, after it.
  expect(textOf(log.status('a', 1500))).toContain('unknown')
  expect(textOf(log.status('b', 500))).toContain('"status":0')
})

test('does not send a change that arrives after it was reported as never sent', async () => {
  const log = createRequestLog({ isAlone: true })
  vi.advanceTimersByTime(60_000)
  // The status check itself stores an entry for the key, which the later `submit` finds instead of
  // sending.
  expect(textOf(log.status('a', 1))).toContain('"status":0')
  const send = vi.fn(sendResponse())
  expect(textOf(await log.submit('a', send))).toContain('"status":0')
  expect(send).not.toHaveBeenCalled()
})

test('never reports a change as not sent when other processes may have sent it', () => {
  vi.advanceTimersByTime(60_000)
  expect(textOf(createRequestLog({ isAlone: false }).status('a', 1))).toContain('unknown')
})

test('removes only entries of the largest caller when the log is full', async () => {
  const log = createRequestLog({ isAlone: true, maxBytes: 20_000 })
  vi.advanceTimersByTime(60_000)
  await log.submit('order', sendResponse({ 'content-encoding': 'anna' }), '10.0.0.1')
  for (let index = 0; index < 500; index++) {
    // These addresses share their first half, 2001:db8:0:0, so they count as one caller. At 500
    // bytes or more per entry, about 40 of them fill the log.
    const caller = `2001:db8::1:${index.toString(16)}`
    if (index % 2) log.status(`made-up-${index}`, 1, caller)
    else await log.submit(`made-up-${index}`, sendResponse(), caller)
  }
  await log.settled()
  expect(textOf(log.status('order'))).toContain('anna')
  expect(textOf(log.status('made-up-0'))).toContain('unknown')
})

test('removes session headers from stored responses', async () => {
  const log = createRequestLog({ isAlone: true })
  const packing = { 'content-encoding': 'gzip' }
  const session = { authorization: 'T2', 'set-cookie': 'sid=2', ...packing }
  expect(textOf(await log.submit('a', sendResponse(session)))).toContain('T2')
  // `submit` hands over the full response before the stripped copy is stored. Without this wait,
  // `status` could still answer that the change is under way.
  await log.settled()
  for (const stored of [await log.submit('a', sendResponse()), log.status('a')])
    expect(textOf(stored)).toBe(textOf(packHead({ status: 200, headers: packing })))
})
