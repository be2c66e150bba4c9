import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { testHalf } from '@common/halves/testing'
import { earlierEvidence, withChanges } from './earlierEvidence'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test('evidence waits for what was shown before, though its form was left and the exchange is slow', async () => {
  testHalf()
  let atExchange = { images: ['receipt'], video: [] }
  const open = (orderNo: string) => earlierEvidence(orderNo, async () => atExchange)
  open('1').send({ images: ['receipt', 'chat'], video: [] })

  expect(await open('2').arrived()).toEqual(atExchange)
  let known: unknown
  void open('1')
    .arrived()
    .then((now) => (known = now))
  await vi.advanceTimersByTimeAsync(25_000)
  expect(known).toBeUndefined()
  atExchange = { images: ['receipt', 'chat'], video: [] }
  await vi.advanceTimersByTimeAsync(2000)
  expect(known).toEqual(atExchange)
})

test('evidence that never arrives keeps nobody waiting for good', async () => {
  testHalf()
  const evidence = earlierEvidence('1', async () => undefined)
  evidence.send({ images: ['chat'], video: [] })
  const arrived = evidence.arrived()
  await vi.advanceTimersByTimeAsync(62_000)
  expect(await arrived).toBeUndefined()
})

test.each([
  ['adds to what has come meanwhile', ['a'], ['a', 'late'], ['a', 'new'], ['a', 'late', 'new']],
  ['takes one out', ['a', 'b'], ['a', 'b', 'late'], ['b'], ['b', 'late']],
  ['shows again what has got lost', ['a', 'lost'], ['a'], ['a', 'lost'], ['a', 'lost']],
])('somebody who %s', (_, before, now, chosen, shown) => {
  expect(withChanges(now, before, chosen)).toEqual(shown)
})
