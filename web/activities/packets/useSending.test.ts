/*
 * Follows a packet from the filled-in form to its end: sent, refused, or left without an answer.
 * `open` sets the exchange's answers and returns the form together with the create requests that
 * have left. `lose` lets a request run without an answer until the waiting is over, after which
 * the tests look at what the form claims and at the key that each request carried.
 */
import { flushPromises } from '@vue/test-utils'
import { afterEach, describe, expect, test, vi } from 'vitest'
import { type Answers, pageOfMember } from '../../proofs/testing'
import { openScreen } from '../../testing'
import { useSending } from './useSending'

const wallet = (coinId: string, balance: string) => ({
  coinId,
  balance,
  coin: { unit: coinId, name: coinId, usdRate: 2 },
})
const answers = {
  '/uc/asset/wallet': { code: 0, data: [wallet('USDT', '50'), wallet('XRP', '100')] },
  '/activity/lucky-money/mine': { code: 0, data: { records: [], total: 0 } },
}
const codes = { mail: '11', phone: '22', google: '' }

/**
 * Can be called repeatedly on the same member page, which the test with three tries relies on.
 */
async function openForm() {
  const form = openScreen(useSending)
  await vi.waitUntil(() => form.purses.data)
  form.choose('XRP')
  Object.assign(form.wish, {
    number: '3',
    totalAmount: '25.5',
    expiration: '2',
    type: '3',
    password: 'lucky',
  })
  return form
}

/** A member who sends 25.5 XRP to three people who know a word. `answer`: what the exchange says to that. */
async function open(answer: () => object | undefined, more: Answers = {}) {
  // The order matters: `more` can replace the default answers, such as the empty list of sent
  // packets, while the create answer comes last and wins.
  const sent = pageOfMember({ ...answers, ...more, '/lucky-money/create': answer })
  const form = await openForm()
  return { form, left: () => sent('/lucky-money/create') }
}

test('what was checked is what leaves, once, and others can be told of it', async () => {
  const { form, left } = await open(() => ({ code: 0, data: { luckyMoneyNo: 'P7' } }))
  await form.check()
  expect(form.isWaiting.value).toBe(true)
  form.choose('USDT')
  Object.assign(form.wish, { totalAmount: '30', type: '1' })
  // Both sends start together, yet a single request is expected, with the values from before the
  // change to USDT and 30.
  await Promise.all([form.send(codes), form.send(codes)])
  expect(await left()).toEqual([
    expect.objectContaining({
      coin: 'XRP',
      number: '3',
      totalAmount: '25.5',
      expiration: '2',
      type: '3',
      password: 'lucky',
      emailCode: '11',
      phoneCode: '22',
    }),
  ])
  expect(form.sent.value).toMatchObject({ luckyMoneyNo: 'P7', password: 'lucky' })
  expect([form.isWaiting.value, form.wish.totalAmount]).toEqual([false, ''])
})

test.each([
  ['a wrong code', { code: 501, msg: 'Wrong code' }, true],
  ['another reason', { code: 500, msg: 'Not today' }, false],
])('a packet that is refused for %s stays in the form', async (_, answer, isWaiting) => {
  const { form, left } = await open(() => answer)
  await form.check()
  await form.send(codes)
  await flushPromises()
  expect([form.isWaiting.value, form.wish.totalAmount, form.sent.value]).toEqual([
    isWaiting,
    '25.5',
    undefined,
  ])
  // A refusal doesn't block another try: the same packet may leave again, which makes two
  // requests.
  await form.send(codes)
  expect(await left()).toHaveLength(2)
})

describe('a packet that gets no answer', () => {
  // Restores the real clock even when a test fails halfway through `lose`.
  afterEach(() => void vi.useRealTimers())

  async function lose(form: ReturnType<typeof useSending>) {
    await form.check()
    // The clock is replaced only after the check, and put back at the end because `openForm` waits
    // in real time.
    vi.useFakeTimers()
    // Not awaited, since it can't finish until the clock has been moved on by 40 seconds.
    void form.send(codes)
    await vi.advanceTimersByTimeAsync(40_000)
    vi.useRealTimers()
  }

  test('is there if it stands among those that were sent', async () => {
    let records: object[] = []
    const packet = { luckyMoneyNo: 'P7', coin: 'XRP', number: 3, totalAmount: '25.5' }
    // The exchange books the packet but gives no answer: the function fills `records` and returns
    // undefined. The list of sent packets is built anew on each request, so it shows the packet
    // from then on.
    const { form, left } = await open(() => void (records = [packet]), {
      '/activity/lucky-money/mine': () => ({ code: 0, data: { records, total: 1 } }),
      '/lucky-money/detail': { code: 0, data: packet },
    })
    await lose(form)
    expect(form.sent.value).toMatchObject({ luckyMoneyNo: 'P7', password: 'lucky' })
    // The packet was found by looking it up, not by sending it a second time.
    expect(await left()).toHaveLength(1)
  })

  test('isn’t told as sent where nobody knows, and is the same one when it is sent again', async () => {
    const { left } = await open(() => undefined)
    // Two equal tries and one with another amount, each from a new form.
    for (const amount of ['25.5', '25.5', '26']) {
      const form = await openForm()
      form.wish.totalAmount = amount
      await lose(form)
      expect([form.sent.value, form.isWaiting.value]).toEqual([undefined, false])
    }
    // Equal packets must carry the same key, so that a repeat can be recognised; 26 instead of
    // 25.5 must give a different one.
    const [one, again, other] = (await left()).map(({ key }) => key)
    expect([one, other]).toEqual([again, expect.not.stringContaining(String(again))])
  })
})
