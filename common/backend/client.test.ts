import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type PreparedRequest, createClient, type ClientOptions } from './client'
import { queryForm, form } from './endpoint'
import { invalidateReads } from './readRequests'

const prices = queryForm<{ coin?: string }, { coin: string }[]>('/prices')
const order = form<Record<string, string>>('/order')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A phone with two lines. What is sent waits until the test answers it. */
function phone({ otherLives = false, ...more }: Partial<ClientOptions> & { otherLives?: boolean } = {}) {
  let line = 'https://first.test'
  const sent: (PreparedRequest & {
    answer(body: unknown, status?: number): void
    fail(): void
    isOver: boolean
  })[] = []
  const ways = new Set<() => void>()
  const move = () => {
    line = 'https://second.test'
    ways.forEach((tell) => tell())
  }
  const call = createClient({
    send: (request, signal) =>
      new Promise((resolve, reject) => {
        const one = {
          ...request,
          isOver: false,
          answer: (body: unknown, status = 200) =>
            resolve({ status, headers: {}, text: typeof body === 'string' ? body : JSON.stringify(body) }),
          fail: () => reject(new Error('cut')),
        }
        signal.addEventListener('abort', () => (one.isOver = true))
        sent.push(one)
      }),
    address: () => line,
    token: () => '',
    headers: () => ({}),
    errorText: () => 'no answer',
    onReconnect: (listener) => (ways.add(listener), () => ways.delete(listener)),
    findOtherLine: async () => otherLives && move(),
    ...more,
  })
  return { call, sent, move, settle: () => vi.advanceTimersByTimeAsync(300) }
}

describe('a question', () => {
  test('travels once for all who ask it at the same time, and each may do with the answer what he likes', async () => {
    const { call, sent } = phone()
    const answers = [call(prices), call(prices), call(prices, { coin: 'BTC' })]
    expect(sent).toHaveLength(2)
    sent.forEach(({ answer }) => answer({ code: 0, data: [{ coin: 'ETH' }] }))
    const [first, second] = await Promise.all(answers)
    first?.data?.pop()
    expect(second?.data).toEqual([{ coin: 'ETH' }])
    void call(prices)
    expect(sent).toHaveLength(3)
  })

  test.each([
    ['an order', ({ call }: ReturnType<typeof phone>) => void call(order, { coin: 'BTC' }), 3],
    ['news of a change', invalidateReads, 2],
    ['some seconds', () => void vi.advanceTimersByTime(2500), 2],
  ])('that was asked before %s does not answer one that is asked after it', (_, happen, requests) => {
    const one = phone()
    void one.call(prices)
    happen(one)
    void one.call(prices)
    expect(one.sent).toHaveLength(requests)
  })

  test.each([
    ['is cut', (one: { fail(): void }) => one.fail()],
    [
      'is answered by a gateway',
      (one: { answer(body: unknown, status?: number): void }) => one.answer('', 502),
    ],
    ['is answered by a hotel', (one: { answer(body: unknown): void }) => one.answer('<html>Welcome</html>')],
  ])('that %s is put again over the line that lives', async (_, happen) => {
    const { call, sent, settle } = phone({ otherLives: true })
    const answer = call(prices)
    sent.forEach(happen)
    await settle()
    expect(sent.map(({ url }) => new URL(url).host)).toEqual(['first.test', 'second.test'])
    sent[1]?.answer({ code: 0, data: [] })
    expect(await answer).toEqual({ code: 0, data: [] })
  })

  test('that waits for a line which somebody has left is put again', async () => {
    const { call, sent, move, settle } = phone()
    const answer = call(prices)
    move()
    await settle()
    expect(sent.map(({ isOver }) => isOver)).toEqual([true, false])
    sent[1]?.answer({ code: 0 })
    expect(await answer).toEqual({ code: 0 })
  })

  test('without an answer on any line says so', async () => {
    const { call, sent } = phone()
    const answer = call(prices)
    sent[0]?.fail()
    expect(await answer).toEqual({ code: 500, msg: 'no answer', isLost: true })
    expect(sent).toHaveLength(1)
  })
})
