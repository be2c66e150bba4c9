// @vitest-environment node
import { packHead } from '@kit/browser/relay'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createSentChanges } from './sentChanges'

beforeEach(() => void vi.useFakeTimers({ now: 0, toFake: ['performance'] }))
afterEach(() => void vi.useRealTimers())

const textOf = (response: Uint8Array) => new TextDecoder().decode(response)
const sendResponse =
  (headers = {}) =>
  async () =>
    packHead({ status: 200, headers })

test('returns unknown for a change that is no longer stored', async () => {
  const changes = createSentChanges({ isOnlyProcess: true, maxBytes: 1 })
  vi.advanceTimersByTime(60_000)
  await changes.submit('a', sendResponse())
  await changes.settled()
  vi.advanceTimersByTime(1000)
  expect(textOf(changes.status('a', 1500))).toContain('unknown')
  expect(textOf(changes.status('b', 500))).toContain('"status":0')
})

test('does not send a change that arrives after it was reported as never sent', async () => {
  const changes = createSentChanges({ isOnlyProcess: true })
  vi.advanceTimersByTime(60_000)
  expect(textOf(changes.status('a', 1))).toContain('"status":0')
  const send = vi.fn(sendResponse())
  expect(textOf(await changes.submit('a', send))).toContain('"status":0')
  expect(send).not.toHaveBeenCalled()
})

test('never reports a change as not sent when other processes may have sent it', () => {
  vi.advanceTimersByTime(60_000)
  expect(textOf(createSentChanges({ isOnlyProcess: false }).status('a', 1))).toContain('unknown')
})

test('removes only entries of the largest caller when the memory is full', async () => {
  const changes = createSentChanges({ isOnlyProcess: true, maxBytes: 20_000 })
  vi.advanceTimersByTime(60_000)
  await changes.submit('order', sendResponse({ 'content-encoding': 'anna' }), '10.0.0.1')
  for (let index = 0; index < 500; index++) {
    const caller = `2001:db8::1:${index.toString(16)}`
    if (index % 2) changes.status(`made-up-${index}`, 1, caller)
    else await changes.submit(`made-up-${index}`, sendResponse(), caller)
  }
  await changes.settled()
  expect(textOf(changes.status('order'))).toContain('anna')
  expect(textOf(changes.status('made-up-0'))).toContain('unknown')
})

test('removes session headers from stored responses', async () => {
  const changes = createSentChanges({ isOnlyProcess: true })
  const packing = { 'content-encoding': 'gzip' }
  const session = { authorization: 'T2', 'set-cookie': 'sid=2', ...packing }
  expect(textOf(await changes.submit('a', sendResponse(session)))).toContain('T2')
  await changes.settled()
  for (const stored of [await changes.submit('a', sendResponse()), changes.status('a')])
    expect(textOf(stored)).toBe(textOf(packHead({ status: 200, headers: packing })))
})
