/*
 * Runs the form for sending a coin to another member against answers given per path. The flow is
 * check, which fixes the transfer and starts the verification, then send, which may be repeated
 * with new codes after a refusal. Navigation is recorded instead of carried out, so a test sees
 * where the form leads.
 */
import { flushPromises } from '@vue/test-utils'
import type { Country } from '@common/records/member'
import { routes } from '@common/routes'
import { beforeEach, expect, test, vi } from 'vitest'
import { loadNumberFormats } from '../../fields/account/phoneNumber'
import { type Responses, testMemberPage } from '../../verification/testing'
import { keepSession } from '../../requests/session'
import { setPageLanguage } from '../../session/dictionary'
import { openScreen } from '../../testing'
import { useTransfer } from './useTransfer'

/**
 * Vitest moves vi.mock above the imports, so the log its factory refers to is hoisted as well.
 */
const log = vi.hoisted(() => ({ replaced: [] as string[] }))
vi.mock('@kit/page', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  pages: { replace: (path: string) => void log.replaced.push(path) },
}))
// The mock looks up log.replaced at each call, so a new array is enough.
beforeEach(() => void (log.replaced = []))

/**
 * The balance comes as a number and as a text with more decimals; "All" has to use the text. A
 * maxAmount of 0 sets no limit.
 */
const responses = {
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
  await vi.waitUntil(() => form.terms.data)
  Object.assign(form.typed, { way: 'uid', uid: '600123', amount: '25.5', remark: 'Rent' })
  return form
}

/** Opens the form with a transfer of 25.5 XRP. `response` is the response to sending it. */
async function open(response: () => object | undefined = () => ({ code: 0 }), more: Responses = {}) {
  // Later entries win, so a test can replace the answer to the check through more.
  const sent = testMemberPage({ ...responses, ...more, '/uc/internal-transfer/create': response })
  // The dialogs are matched by their English text.
  await setPageLanguage('en_US')
  const form = await openForm()
  return { form, sentTransfers: () => sent('/uc/internal-transfer/create') }
}

const dialog = () => document.querySelector('[role=dialog]')

test.each([
  ['uid', { uid: '600123' }],
  ['email', { email: 'cleo@example.com' }],
  ['phone', { areaCode: '44', mobile: '7911123456' }],
] as const)('sends the checked transfer once, to the member with this %s', async (way, receiver) => {
  // Answers the check and changes the entries at that moment, so the transfer sent must be the one
  // entered before.
  const changeForm = () => {
    Object.assign(form.typed, { way: 'uid', uid: '7', amount: '30', remark: '' })
    Object.assign(form.account, { tel: '1', mail: 'other@example.com' })
    return { code: 0 }
  }
  const { form, sentTransfers } = await open(undefined, { '/uc/internal-transfer/check': changeForm })
  await loadNumberFormats()
  form.account.country = { areaCode: '44', twoCode: 'GB' } as Country
  // The leading 0 of the typed number is dropped in the request.
  Object.assign(form.account, { mail: 'cleo@example.com', tel: '07911123456' })
  form.typed.way = way
  await form.check()
  expect(form.isVerifying.value).toBe(true)
  void form.send(codes)
  // Sent while the first is still running, and must not lead to a second transfer.
  void form.send(codes)
  await vi.waitUntil(() => log.replaced.length)
  expect(await sentTransfers()).toEqual([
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
  expect(log.replaced).toEqual([routes.money.withdrawn({ from: 'internal' })])
})

test('keeps the form after a refusal and sends it with the next codes', async () => {
  const { form, sentTransfers } = await open(() => ({ code: 500, msg: 'Wrong code' }))
  await form.check()
  await form.send(codes)
  await flushPromises()
  expect(dialog()?.textContent).toContain('Wrong code')
  expect([form.isVerifying.value, form.typed.amount, log.replaced]).toEqual([true, '25.5', []])
  // Verifying goes on with the same transfer, so only the code differs.
  await form.send({ ...codes, mail: '12' })
  expect((await sentTransfers()).map(({ emailCode, amount }) => [emailCode, amount])).toEqual([
    ['11', '25.5'],
    ['12', '25.5'],
  ])
})

test('leads to the bills when the outcome is unknown', async () => {
  // An undefined body stands for a request without an answer. The transfer may have gone through,
  // so verifying ends and the dialog leads to the bills.
  const { form } = await open(() => undefined)
  await form.check()
  void form.send(codes)
  await vi.waitUntil(() => dialog()?.textContent?.includes("didn't answer"))
  expect([form.isVerifying.value, log.replaced]).toEqual([false, []])
  dialog()?.querySelector('button')?.click()
  await flushPromises()
  expect(log.replaced).toEqual([routes.records.bills({ tradeType: 'spot', secondType: 55 })])
})

test(`"All" enters the whole balance with the field's decimals`, async () => {
  const { form } = await open()
  form.fillMax()
  // Cut to 8 decimals, not rounded: 100.12345679 would exceed the balance.
  expect(form.typed.amount).toBe('100.12345678')
  // Another member doesn't see it.
  keepSession({ token: 'T2', id: 2 })
  expect(form.terms.data).toBeUndefined()
})
