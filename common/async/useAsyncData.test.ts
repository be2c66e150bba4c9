import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { ref } from 'vue'
import type { Envelope } from '../backend/endpoint'
import { memberId } from '../runtime/runtime'
import { testRuntime } from '../runtime/testing'
import { useAsyncData, type AsyncData } from './useAsyncData'

let half: ReturnType<typeof testRuntime>
let list: AsyncData<string>
const member = ref<number | undefined>()
const load = vi.fn<() => Promise<boolean | Envelope<string>>>()
const after = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

async function open(): Promise<void> {
  list = half.setup(() => useAsyncData(load, () => member.value))
  await after(0)
}

beforeEach(() => {
  vi.useFakeTimers()
  half = testRuntime()
  member.value = 1
  load.mockReset().mockResolvedValue(false)
})
afterEach(() => {
  half.close()
  vi.useRealTimers()
})

test('one failure is made good before anybody hears of it', async () => {
  await open()
  expect(list.state).toBe('loading')
  load.mockResolvedValue(true)
  await after(2000)
  expect(list.state).toBe('there')
  await after(60_000)
  expect(load).toHaveBeenCalledTimes(2)
})

test('after a second one the user knows, and the list still comes by itself', async () => {
  await open()
  await after(2000)
  expect(list.state).toBe('failed')
  load.mockResolvedValue(true)
  await after(5000)
  expect(list.state).toBe('there')
})

test.each([
  ['the user wants it', () => void list.again()],
  ['the line is back', () => half.findNewWay()],
])('it is asked for at once when %s', async (_, happen) => {
  await open()
  await after(60_000)
  const asked = load.mock.calls.length
  load.mockResolvedValue(true)
  happen()
  await after(0)
  expect([load.mock.calls.length - asked, list.state]).toEqual([1, 'there'])
})

test('renews what came before an outage, until it has succeeded', async () => {
  load.mockResolvedValue(true)
  await open()
  await after(60_000)
  load.mockResolvedValueOnce(false)
  half.findNewWay()
  await after(0)
  expect([load.mock.calls.length, list.state]).toEqual([2, 'there'])
  await after(60_000)
  expect(load).toHaveBeenCalledTimes(3)
})

test('another member starts afresh at once, whatever comes late for the last one', async () => {
  const answers: ((went: boolean) => void)[] = []
  load.mockImplementation(() => new Promise((resolve) => void answers.push(resolve)))
  await open()
  member.value = 2
  await after(0)
  expect(answers).toHaveLength(2)
  answers[0]?.(true)
  await after(0)
  expect(list.state).toBe('loading')
  answers[1]?.(true)
  await after(0)
  expect(list.state).toBe('there')
})

test('without a member nothing is asked, until there is one', async () => {
  member.value = undefined
  await open()
  await after(60_000)
  expect(load).not.toHaveBeenCalled()
  load.mockResolvedValue(true)
  member.value = 3
  await after(0)
  expect(list.state).toBe('there')
  expect(load).toHaveBeenCalledOnce()
})

test('whoever isn’t logged in is asked to, where something is a member’s own', async () => {
  const own = half.setup(() => useAsyncData(load, memberId))
  await after(0)
  expect([own.needsLogin, load.mock.calls.length]).toEqual([true, 0])
  load.mockResolvedValue(true)
  half.logIn('7')
  await after(0)
  expect(own).toMatchObject({ needsLogin: false, state: 'there' })
  half.logIn()
  expect(own.needsLogin).toBe(true)
})

test('what has come stays until there is something newer', async () => {
  const answers: ((answer: Envelope<string>) => void)[] = []
  load.mockImplementation(() => new Promise((resolve) => void answers.push(resolve)))
  await open()
  answers[0]?.({ code: 0, data: 'first' })
  await after(0)
  void list.renew()
  void list.renew()
  answers[2]?.({ code: 0, data: 'third' })
  await after(0)
  answers[1]?.({ code: 0, data: 'second' })
  await after(0)
  expect(list.data).toBe('third')
  void list.renew()
  answers[3]?.({ code: 500, msg: 'Busy' })
  await after(0)
  expect(list).toMatchObject({ data: 'third', state: 'there', reason: '' })
})

test('what asks people to act ends when the exchange does not answer for it any more', async () => {
  load.mockResolvedValue({ code: 0, data: 'Pay 1,500' })
  const order = half.setup(() => useAsyncData(load, () => 1, { mayEnd: true }))
  order.keepFresh(5000)
  await after(0)
  load.mockResolvedValue({ code: 500, isLost: true })
  await after(60_000)
  load.mockResolvedValueOnce({ code: 500, msg: 'Busy' }).mockResolvedValueOnce({ code: 0, data: 'Pay 1,500' })
  await after(20_000)
  expect(order).toMatchObject({ state: 'there', data: 'Pay 1,500' })
  load.mockResolvedValue({ code: 1, msg: 'There is no such order' })
  await after(7000)
  expect(order).toMatchObject({ state: 'failed', data: undefined, reason: 'There is no such order' })
  load.mockResolvedValue({ code: 0, data: 'Pay 1,500' })
  await after(5000)
  expect(order.state).toBe('there')
})

test('a refusal is told at once, and heals like a lost line', async () => {
  load.mockResolvedValue({ code: 500, msg: 'Busy' })
  await open()
  expect(list).toMatchObject({ state: 'failed', reason: 'Busy', needsLogin: false })
  load.mockResolvedValue({ code: 0, data: 'rows' })
  await after(2000)
  expect(list).toMatchObject({ state: 'there', data: 'rows', reason: '' })
})

test('nothing is asked in vain for somebody whose session has ended, and all of it once he is back', async () => {
  load.mockResolvedValue({ code: 4000, msg: 'Please log in' })
  await open()
  expect(list.needsLogin).toBe(true)
  await after(60_000)
  expect(load).toHaveBeenCalledOnce()
  half.cover()
  load.mockResolvedValue({ code: 0, data: 'rows' })
  half.logIn('7')
  await after(0)
  half.uncover()
  await after(0)
  expect(list).toMatchObject({ state: 'there', data: 'rows', needsLogin: false })
})
