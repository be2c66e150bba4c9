/*
 * Runs the transfer form against canned backend answers and looks at what really left the page.
 * `open` sets up the member and the answers and fills in a transfer of 25.5 XRP; `left` then
 * returns the requests that reached the create endpoint. Page replacements are logged rather than
 * carried out, so an entry in `log.replaced` means the form reported success.
 */
import { flushPromises } from '@vue/test-utils'
import { ways } from '@common/ways'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { pageOfMember } from '../../proofs/testing'
import { speak } from '../../session/dictionary'
import { openScreen } from '../../testing'
import { useTransfer } from './useTransfer'

/**
 * Vitest moves `vi.mock` above the imports, so the log that its factory uses has to be hoisted as
 * well.
 */
const log = vi.hoisted(() => ({ replaced: [] as string[] }))
vi.mock('@kit/page', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  pages: { replace: (path: string) => void log.replaced.push(path) },
}))
beforeEach(() => void (log.replaced = []))

/**
 * The wallet gives its balance as a number and as a longer string; the last test depends on the
 * string's digits. A `maxAmount` of 0 sets no upper limit, so 25.5 passes.
 */
const answers = {
  '/market/coin-info': { unit: 'XRP', name: 'Ripple', usdRate: 2 },
  '/uc/asset/wallet/XRP': { code: 0, data: { coinId: 'XRP', balance: 100, balanceStr: '100.123456789' } },
  '/uc/internal-transfer/fee': {
    code: 0,
    data: { fee: '0.1', minAmount: '1', maxAmount: '0', monthAmount: '0' },
  },
  '/uc/internal-transfer/check': { code: 0 },
}
const codes = { mail: '11', phone: '22', google: '33' }

async function openForm() {
  const form = openScreen(() => useTransfer('XRP'))
  // A check needs the terms, so no test gets the form before they have arrived.
  await vi.waitUntil(() => form.terms.data)
  Object.assign(form.typed, { way: 'uid', uid: '600123', amount: '25.5', remark: 'Rent' })
  return form
}

/** A member who sends 25.5 XRP to another one. `answer`: what the exchange says to that. */
async function open(
  answer: () => object | undefined = () => ({ code: 0 }),
  bills: () => object = () => ({ code: 0, data: { content: [] } }),
) {
  const sent = pageOfMember({
    ...answers,
    '/uc/internal-transfer/create': answer,
    '/uc/member-bill/bill-list': bills,
  })
  await speak('en_US')
  const form = await openForm()
  return { form, left: () => sent('/uc/internal-transfer/create') }
}

const dialog = () => document.querySelector('[role=dialog]')

test.each([
  ['uid', { uid: '600123' }],
  ['email', { email: 'cleo@example.com' }],
  ['phone', { areaCode: '86', mobile: '13800000001' }],
] as const)('what was checked is what leaves, once, for the member with this %s', async (way, receiver) => {
  const { form, left } = await open()
  form.typed.way = way
  form.account.mail = 'cleo@example.com'
  form.account.tel = '13800000001'
  await form.check()
  expect(form.isWaiting.value).toBe(true)
  // Edits made after the check must not reach the request, which is expected below with 25.5 and
  // 'Rent'.
  Object.assign(form.typed, { uid: '7', amount: '30', remark: '' })
  void form.send(codes)
  // The second call comes while the first is still running and must not cause another request.
  void form.send(codes)
  await vi.waitUntil(() => log.replaced.length)
  expect(await left()).toEqual([
    expect.objectContaining({
      ...receiver,
      way,
      coinName: 'Ripple',
      amount: '25.5',
      remark: 'Rent',
      emailCode: '11',
      mobileCode: '22',
      googleCode: '33',
    }),
  ])
  expect(log.replaced).toEqual([ways.money.withdrawn({ from: 'internal' })])
})

test('after a refusal the form is as it was, and the next codes send it', async () => {
  const { form, left } = await open(() => ({ code: 500, msg: 'Wrong code' }))
  await form.check()
  await form.send(codes)
  await flushPromises()
  expect(dialog()?.textContent).toContain('Wrong code')
  // The form still waits for codes and keeps its amount, which is why `send` can follow without
  // another check.
  expect([form.isWaiting.value, form.typed.amount, log.replaced]).toEqual([true, '25.5', []])
  await form.send({ ...codes, mail: '12' })
  expect((await left()).map(({ emailCode, amount }) => [emailCode, amount])).toEqual([
    ['11', '25.5'],
    ['12', '25.5'],
  ])
})

describe('a transfer that gets no answer', () => {
  afterEach(() => void vi.useRealTimers())

  async function lose(form: ReturnType<typeof useTransfer>, amount = '25.5') {
    form.typed.amount = amount
    await form.check()
    // The check has to finish in real time first. Only then is the clock faked, so that 40 seconds
    // without an answer pass at once.
    vi.useFakeTimers()
    void form.send(codes)
    await vi.advanceTimersByTimeAsync(40_000)
    vi.useRealTimers()
  }

  test('has gone well if it stands among the bills', async () => {
    let bills: object[] = []
    const { form, left } = await open(
      () => void (bills = [{ createTime: 5, amount: '-25.5' }]),
      () => ({ code: 0, data: { content: bills } }),
    )
    await lose(form)
    expect(log.replaced).toEqual([ways.money.withdrawn({ from: 'internal' })])
    expect(await left()).toHaveLength(1)
  })

  test('isn’t told as sent where nobody knows, and is the same one when it is sent again', async () => {
    const { form, left } = await open(() => undefined)
    await lose(form)
    expect([dialog()?.textContent, form.isWaiting.value, log.replaced]).toEqual([
      expect.stringContaining("didn't answer"),
      false,
      [],
    ])
    // Three transfers leave in all: 25.5 from the first form, then 25.5 and 26 from fresh ones.
    // The first two must share a key, so that the repeat can be recognised; the different amount
    // must get another.
    for (const amount of ['25.5', '26']) await lose(await openForm(), amount)
    const [one, again, other] = (await left()).map(({ key }) => key)
    expect([one, other]).toEqual([again, expect.not.stringContaining(String(again))])
  })
})

test('"All" is the whole balance, as the field takes it', async () => {
  const { form } = await open()
  form.takeAll()
  // The balance of 100.123456789 is cut after eight decimals. Rounding would give 100.12345679,
  // which is more than the member has.
  expect(form.typed.amount).toBe('100.12345678')
})
