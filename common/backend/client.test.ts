import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type Carried, clientOf, type Manners } from './client'
import { contracts } from './contracts'
import { ask, form, ordering, repeating, replacing, single } from './endpoint'
import { hearChange } from './questions'
import { sentOrders } from './sentOrders'

const prices = ask<{ coin?: string }, { coin: string }[]>('/prices')
const order = form<Record<string, string>>('/order')

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A phone with two lines. What is sent waits until the test answers it. */
function phone({ otherLives = false, ...more }: Partial<Manners> & { otherLives?: boolean } = {}) {
  let line = 'https://first.test'
  const sent: (Carried & { answer(body: unknown, status?: number): void; fail(): void; isOver: boolean })[] =
    []
  const ways = new Set<() => void>()
  const move = () => {
    line = 'https://second.test'
    ways.forEach((tell) => tell())
  }
  const call = clientOf({
    carry: (request, signal) =>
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
    explain: () => 'no answer',
    onNewWay: (listener) => (ways.add(listener), () => ways.delete(listener)),
    seekNewWay: async () => otherLives && move(),
    ...more,
  })
  return { call, sent, move, settle: () => vi.advanceTimersByTimeAsync(300) }
}

/** A member who sends money, and what lies on his phone. */
function payer() {
  const device = { member: '7', stored: '[]' }
  const restart = () =>
    sentOrders({
      get: () => JSON.parse(device.stored),
      set: (open) => void (device.stored = JSON.stringify(open)),
    })
  const orders = restart()
  const start = (more: Partial<Manners> = {}) =>
    phone({ orders, signer: () => ({ id: device.member, key: '' }), ...more })
  return { ...start(), device, start, restart, wish: { to: 'secret street', amount: '10', emailCode: '1' } }
}

async function happenLate({ sent, settle }: ReturnType<typeof payer>) {
  vi.advanceTimersByTime(8000)
  sent[0]?.answer({ code: 0 })
  await settle()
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
    ['news of a change', hearChange, 2],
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

describe('an order', () => {
  test('is never sent again by itself', async () => {
    const { call, sent, settle } = phone({ otherLives: true })
    const answer = call(order, { coin: 'BTC' })
    sent[0]?.fail()
    await settle()
    expect(await answer).toMatchObject({ isLost: true })
    expect(sent).toHaveLength(1)
  })

  test('isn’t awaited any longer on a line that was left: what became of it is looked up over the other one', async () => {
    const { call, sent, move } = phone()
    const slow = call(order, { coin: 'BTC' })
    const late = call(order, { coin: 'ETH' })
    move()
    await vi.advanceTimersByTimeAsync(1000)
    sent[0]?.answer({ code: 0 })
    await vi.advanceTimersByTimeAsync(2000)
    expect([await slow, await late]).toMatchObject([{ code: 0 }, { isLost: true }])
    expect(sent).toHaveLength(2)
  })

  test.each<[string, (one: ReturnType<typeof payer>) => unknown, boolean]>([
    ['with other codes', ({ wish }) => (wish.emailCode = '2'), true],
    ['after a gateway’s answer', ({ sent }) => sent[0]?.answer('', 502), true],
    ['for another amount', ({ wish }) => (wish.amount = '11'), false],
    ['by another member', ({ device }) => (device.member = '8'), false],
    ['after its answer', ({ sent }) => sent[0]?.answer({ code: 0 }), false],
    ['after a refusal', ({ sent }) => sent[0]?.answer({ code: 1 }), false],
    ['while he may have missed that it has happened at last', happenLate, true],
    ['a minute later', async (one) => (await happenLate(one), vi.advanceTimersByTime(60_000)), false],
    ['when there won’t be an answer', ({ sent, restart }) => restart().lose(sent[0]?.key ?? ''), true],
    ['a quarter of an hour later', () => vi.advanceTimersByTime(900_000), true],
    [
      'a minute after he was told that it has happened',
      ({ sent, restart }) => {
        restart().tell(sent[0]?.key ?? '')
        vi.advanceTimersByTime(60_000)
      },
      false,
    ],
    ['an hour later', () => vi.advanceTimersByTime(3_600_000), false],
    ['after it hasn’t left the phone', ({ sent }) => sent[0]?.answer('', 0), false],
  ])(
    'is the same one when it is sent again %s, also after a start of the app: %s',
    async (_, happen, isSame) => {
      const one = payer()
      void one.call(ordering(order), one.wish)
      expect(one.device.stored).not.toContain('secret')
      await happen(one)
      await one.settle()
      const happenedOnce = vi.fn()
      const later = one.start({ happenedOnce })
      const answer = later.call(ordering(order), one.wish)
      expect(later.sent[0]?.key === one.sent[0]?.key).toBe(isSame)
      later.sent[0]?.answer({ code: 0 })
      await answer
      expect(happenedOnce).toHaveBeenCalledTimes(isSame ? 1 : 0)
    },
  )

  test('that was given up is known as soon as its answer comes after all', async () => {
    const { call, sent, move, device } = payer()
    const answer = call(ordering(order), { coin: 'BTC' })
    move()
    await vi.advanceTimersByTimeAsync(3000)
    const { isLost, order: name, late } = await answer
    expect([isLost, name]).toEqual([true, sent[0]?.key])
    sent[0]?.answer({ code: 1, msg: 'Too late' })
    expect(await late).toMatchObject({ msg: 'Too late' })
    expect(device.stored).toBe('[]')
  })

  test.each([
    ['8', true],
    ['', undefined],
  ])('whose answer comes late is told to nobody else who has logged in (%s)', async (member, isTold) => {
    const { call, sent, device } = payer()
    const answer = call(ordering(order), { coin: 'BTC' })
    await vi.advanceTimersByTimeAsync(30_000)
    const { late } = await answer
    device.member = member
    sent[0]?.answer({ code: 0 })
    expect(await late).toEqual({ code: 0, ...(isTold && { isTold }) })
  })

  test('that takes the place of what was there waits for the one before it', async () => {
    const { call, sent, settle, wish } = payer()
    void call(replacing(order), wish)
    void call(replacing(order), { ...wish, amount: '11' })
    void call(replacing(order), wish)
    await settle()
    expect(sent).toHaveLength(1)
    sent[0]?.fail()
    await settle()
    sent[1]?.answer({ code: 0 })
    await settle()
    expect(sent.map(({ body }) => Object(body).amount)).toEqual(['10', '11', '10'])
    expect(new Set(sent.map(({ key }) => key)).size).toBe(3)
  })

  test.each([
    ['still waits', 10_000, 0],
    ['still waits', 10_000, 1],
    ['has given up', 30_000, 1],
  ])(
    'that is sent again has one outcome, told where it was sent last, though somebody %s for the first',
    async (_, wait, answered) => {
      const happenedOnce = vi.fn()
      const { call, sent } = payer().start({ happenedOnce })
      const first = call(ordering(order), { amount: '10' })
      await vi.advanceTimersByTimeAsync(wait)
      const again = call(ordering(order), { amount: '10' })
      sent[answered]?.answer({ code: 0 })
      expect(await again).toEqual({ code: 0 })
      const { late, ...known } = await first
      expect(late ? await late : known).toEqual({ code: 0, isTold: true })
      expect(happenedOnce).toHaveBeenCalledTimes(1)
    },
  )

  test.each([
    ['is wanted once more', repeating, 1000, true],
    ['is wanted once more', repeating, 3000, false],
    ['was undone', single, 0, false],
  ])('that has taken long and %s is sent by the same name only at once', async (_, kind, wait, isSame) => {
    const one = payer()
    void one.call(kind(order), one.wish)
    await happenLate(one)
    vi.advanceTimersByTime(wait)
    void one.call(kind(order), one.wish)
    expect(one.sent[1]?.key === one.sent[0]?.key).toBe(isSame)
  })

  test.each([contracts.protect, contracts.reverse])(
    'that a trader has undone, and gives again a few seconds later, is another one: $path',
    async (endpoint) => {
      const one = payer()
      void one.call(endpoint as typeof order, one.wish)
      await happenLate(one)
      vi.advanceTimersByTime(5000)
      void one.call(endpoint as typeof order, one.wish)
      expect(one.sent[1]?.key).not.toBe(one.sent[0]?.key)
    },
  )

  test('of which nobody wants another one is never said to have happened once', async () => {
    const happenedOnce = vi.fn()
    const { call, sent } = payer().start({ happenedOnce })
    const answers = [call(single(order), {}), call(single(order), {})]
    for (const { answer } of sent) answer({ code: 0 })
    expect((await Promise.all(answers)).map(({ code }) => code)).toEqual([0, 0])
    expect(happenedOnce).not.toHaveBeenCalled()
  })

  test('that is sent again, and doesn’t leave the phone, may have happened the first time', async () => {
    const { call, sent, wish, settle } = payer()
    void call(ordering(order), wish)
    sent[0]?.fail()
    await settle()
    const again = call(ordering(order), wish)
    sent[1]?.answer('', 0)
    expect(await again).toMatchObject({ isLost: true })
  })

  test('that is sent again, and wants a log-in then, may have happened the first time', async () => {
    const { call, sent, wish, settle } = payer()
    void call(ordering(order), wish)
    sent[0]?.fail()
    await settle()
    void call(ordering(order), wish)
    sent[1]?.answer({ code: 4000 })
    await settle()
    void call(ordering(order), wish)
    expect(sent[2]?.key).toBe(sent[0]?.key)
  })

  test('that takes the place of what was there is the same one as long as nothing else was written since', async () => {
    const { call, sent, wish, settle } = payer()
    const answers = [call(replacing(order), wish), call(replacing(order), { ...wish, emailCode: '2' })]
    sent[0]?.answer({ code: 0 })
    await settle()
    expect(sent[1]?.key).toBe(sent[0]?.key)
    sent[1]?.answer({ code: 0 })
    expect((await Promise.all(answers)).map(({ code }) => code)).toEqual([0, 0])
  })

  test('that takes the place of one from before a start of the app waits as long as that may still arrive', async () => {
    const one = payer()
    void one.call(replacing(order), one.wish)
    const { call, sent } = one.start({ orders: one.restart() })
    void call(replacing(order), { ...one.wish, amount: '11' })
    await vi.advanceTimersByTimeAsync(5000)
    expect(sent).toHaveLength(0)
    one.sent[0]?.answer({ code: 0 })
    await vi.advanceTimersByTimeAsync(1000)
    expect(sent).toHaveLength(1)
  })
})
