/*
 * Runs the request client against a fake transport, so that a test decides when and how a request
 * is answered. `testClient` puts each request into `sent` and leaves its promise open until the
 * test calls `answer` or `fail` on it. `address` and `changeLine` share one variable, which is how
 * a retry ends up at the second host. Timers are fake, so waits such as the one for sharing reads
 * pass only when a test advances them.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type PreparedRequest, createClient, type ClientOptions } from './client'
import { queryForm, form } from './endpoint'
import { invalidateReads } from './readRequests'

/**
 * Both go out by POST. Only `isReadOnly`, which `queryForm` sets and `form` doesn't, decides
 * whether the client shares and retries a request.
 */
const prices = queryForm<{ coin?: string }, { coin: string }[]>('/prices')
const order = form<Record<string, string>>('/order')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function testClient({
  isOtherLineAlive = false,
  ...more
}: Partial<ClientOptions> & { isOtherLineAlive?: boolean } = {}) {
  let line = 'https://first.test'
  const sent: (PreparedRequest & {
    answer(body: unknown, status?: number): void
    fail(): void
    isAborted: boolean
  })[] = []
  const reconnectListeners = new Set<() => void>()
  // The address changes before the listeners run, so a request that is prepared because of the
  // reconnect already goes to the second host.
  const changeLine = () => {
    line = 'https://second.test'
    reconnectListeners.forEach((listener) => listener())
  }
  const call = createClient({
    send: (prepared, signal) =>
      new Promise((resolve, reject) => {
        // This same object goes into `sent` and is changed by the abort listener, so a test sees
        // `isAborted` turn true later. A copy would stay false.
        const request = {
          ...prepared,
          isAborted: false,
          // A text is sent as it is, which lets a test answer with something other than JSON, such
          // as the page of a captive portal.
          answer: (body: unknown, status = 200) =>
            resolve({ status, headers: {}, text: typeof body === 'string' ? body : JSON.stringify(body) }),
          fail: () => reject(new Error('cut')),
        }
        signal.addEventListener('abort', () => (request.isAborted = true))
        sent.push(request)
      }),
    address: () => line,
    token: () => '',
    headers: () => ({}),
    errorText: () => 'no answer',
    onReconnect: (listener) => (reconnectListeners.add(listener), () => reconnectListeners.delete(listener)),
    findOtherLine: async () => isOtherLineAlive && changeLine(),
    ...more,
  })
  return { call, sent, changeLine, settle: () => vi.advanceTimersByTimeAsync(300) }
}

describe('a read', () => {
  test('is sent once for equal calls at the same time, and each gets an object of its own', async () => {
    const { call, sent } = testClient()
    const answers = [call(prices), call(prices), call(prices, { coin: 'BTC' })]
    // Three calls make two requests: the first two have equal fields, and the one for BTC differs.
    expect(sent).toHaveLength(2)
    sent.forEach(({ answer }) => answer({ code: 0, data: [{ coin: 'ETH' }] }))
    const [first, second] = await Promise.all(answers)
    // Empties the list of the first caller. If both had the same object, the second would now find
    // no ETH.
    first?.data?.pop()
    expect(second?.data).toEqual([{ coin: 'ETH' }])
    void call(prices)
    expect(sent).toHaveLength(3)
  })

  // The number is the count of all requests. A change is a request itself, so read, change and
  // read make 3, while the other two cases make 2.
  test.each([
    ['a change', ({ call }: ReturnType<typeof testClient>) => void call(order, { coin: 'BTC' }), 3],
    ['an invalidation', invalidateReads, 2],
    ['2.5 seconds', () => void vi.advanceTimersByTime(2500), 2],
  ])('sent before %s is not shared with a later call', (_, happen, requests) => {
    const client = testClient()
    void client.call(prices)
    happen(client)
    void client.call(prices)
    expect(client.sent).toHaveLength(requests)
  })

  test.each([
    ['loses its connection', (request: { fail(): void }) => request.fail()],
    [
      'is answered by a gateway',
      (request: { answer(body: unknown, status?: number): void }) => request.answer('', 502),
    ],
    [
      'is answered by a captive portal',
      (request: { answer(body: unknown): void }) => request.answer('<html>Welcome</html>'),
    ],
  ])('that %s is retried on the other line', async (_, happen) => {
    const { call, sent, settle } = testClient({ isOtherLineAlive: true })
    const response = call(prices)
    sent.forEach(happen)
    await settle()
    expect(sent.map(({ url }) => new URL(url).host)).toEqual(['first.test', 'second.test'])
    sent[1]?.answer({ code: 0, data: [] })
    expect(await response).toEqual({ code: 0, data: [] })
  })

  test('that is refused by HTTP status gets the reason, not a retry', async () => {
    const { call, sent, settle } = testClient({ isOtherLineAlive: true })
    const response = call(prices)
    // The body's own code 4000 doesn't reach the caller: a refusal becomes code 500 with the text
    // of the back end, and without `isLost`, since there was an answer.
    sent[0]?.answer({ code: 4000, msg: 'Not in your country' }, 403)
    await settle()
    expect(await response).toEqual({ code: 500, msg: 'Not in your country' })
    expect(sent).toHaveLength(1)
  })

  test('under way during a line change is retried on the new line', async () => {
    const { call, sent, changeLine, settle } = testClient()
    const response = call(prices)
    changeLine()
    await settle()
    expect(sent.map(({ isAborted }) => isAborted)).toEqual([true, false])
    sent[1]?.answer({ code: 0 })
    expect(await response).toEqual({ code: 0 })
  })

  test('fails when no line responds', async () => {
    const { call, sent } = testClient()
    const response = call(prices)
    // `findOtherLine` resolves with false here and the address stays, so the failure reaches the
    // caller.
    sent[0]?.fail()
    expect(await response).toEqual({ code: 500, msg: 'no answer', isLost: true })
    expect(sent).toHaveLength(1)
  })
})
