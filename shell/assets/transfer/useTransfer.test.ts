import type { SentRequest } from '@kit/testing'
import { expect, test } from 'vitest'
import { type Answers, openForm } from '../testing'
import { useTransfer } from './useTransfer'

const inSpot = { code: 0, data: { id: 7, balance: 100.5, balanceStr: '100.500000001', frozenBalance: 0 } }
const inContracts = { code: 0, data: { balance: 80, frozenBalance: 0, generalLedgerBonus: 30 } }
const noTrial = { code: 0, data: { validStatus: false } }

/** A member with 100.5 USDT in his spot account and 50 of his own in the other. */
async function open(type: string | undefined, answers: Answers) {
  const form = await openForm(() => useTransfer(type), {
    '/uc/asset/wallet/USDT': inSpot,
    '/swap/wallet/v2/list': inContracts,
    '/swap/wallet/activity-transfer-tips': noTrial,
    ...answers,
  })
  await expect.poll(() => form.available.value).toBeDefined()
  return { ...form, left: () => form.sent('/swap/wallet/trans') }
}

test.each([
  ['contract', '12.5', { from: 0, to: 1, fromWalletId: 7, amount: '12.5' }],
  ['cash', '12.5', { from: 1, to: 0, toWalletId: 7, amount: '12.5' }],
  ['contract', 'all', { from: 0, to: 1, fromWalletId: 7, amount: '100.5' }],
  ['cash', 'all', { from: 1, to: 0, toWalletId: 7, amount: '50' }],
])('from %s, %s of it: %o leaves once', async (type, amount, transfer) => {
  const form = await open(type, { '/swap/wallet/trans': { code: 0 } })
  if (amount === 'all') form.takeAll()
  else form.amount.value = amount
  await Promise.all([form.confirm(), form.confirm()])
  expect(form.left()).toEqual([expect.objectContaining({ unit: 'USDT', ...transfer })])
  expect([form.told(), form.amount.value]).toEqual(['Transferred', ''])
})

test('what is refused stays in the form, to be sent again', async () => {
  const form = await open('contract', { '/swap/wallet/trans': { code: 500, msg: 'Not now' } })
  form.amount.value = '12.5'
  await form.confirm()
  expect([form.told(), form.amount.value]).toEqual(['Not now', '12.5'])
  await form.confirm()
  expect(form.left()).toHaveLength(2)
})

test('what got no answer isn’t told as done, and is the same transfer when it is sent again', async () => {
  const form = await open('contract', { '/swap/wallet/trans': undefined })
  for (const amount of ['12.5', '12.5', '13']) {
    form.amount.value = amount
    const sent = form.confirm()
    await expect.poll(form.told).toMatch(/didn't answer/)
    expect(form.amount.value).toBe('')
    await form.answer(undefined)
    await sent
  }
  const [one, again, other] = form.keys('/swap/wallet/trans')
  expect([one, other]).toEqual([again, expect.not.stringContaining(String(again))])
})

test('nothing leaves for somebody else who has logged in meanwhile', async () => {
  let answerLate = () => {}
  const form = await open('cash', {
    '/swap/wallet/activity-transfer-tips': (request: SentRequest) =>
      (answerLate = () => request.answer(noTrial)),
  })
  form.amount.value = '12.5'
  const confirmed = form.confirm()
  form.logIn(2)
  answerLate()
  await confirmed
  expect([form.left(), form.amount.value]).toEqual([[], ''])
})

test.each([
  ['wants to keep it', undefined, 0],
  ['lets it end', true, 1],
])('whoever %s is asked before a transfer ends his trial', async (_, answer, times) => {
  const trial = { validStatus: true, activityStatus: 1, profitAmount: '10' }
  const form = await open('cash', {
    '/swap/wallet/activity-transfer-tips': { code: 0, data: trial },
    '/swap/wallet/trans': { code: 0 },
  })
  form.amount.value = '12.5'
  const confirmed = form.confirm()
  await form.answer(answer)
  await confirmed
  expect(form.left()).toHaveLength(times)
})
