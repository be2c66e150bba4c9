/*
 * Drives the transfer form through a test shell with prepared answers and checks which transfers
 * reach the exchange. The tests hold back or change answers to open the gaps in which a user can
 * type, swap accounts or log in as somebody else. They also check what the form shows and keeps
 * after a success, a refusal and a lost response.
 */
import type { SentRequest } from '@kit/testing'
import { expect, test } from 'vitest'
import { countRepeatQuestions } from '../../testing'
import { type Answers, openForm } from '../testing'
import { useTransfer } from './useTransfer'

/**
 * "All" is 100.5 here, because the ninth decimal of the text is cut.
 */
const inSpot = { code: 0, data: { id: 7, balance: 100.5, balanceStr: '100.500000001', frozenBalance: 0 } }
const inContracts = { code: 0, data: { balance: 80, frozenBalance: 0, generalLedgerBonus: 30 } }
const noTrial = { code: 0, data: { validStatus: false } }

/** The member has 100.5 USDT in the spot account, and 50 that can leave the contract account. */
async function open(type: string | undefined, answers: Answers) {
  // The given answers come last, so a test can replace the standard ones.
  const form = await openForm(() => useTransfer(type), {
    '/uc/asset/wallet/USDT': inSpot,
    '/swap/wallet/v2/list': inContracts,
    '/swap/wallet/activity-transfer-tips': noTrial,
    ...answers,
  })
  // Without this wait `fillMax` would find no balance to follow.
  await expect.poll(() => form.available.value).toBeDefined()
  return { ...form, left: () => form.sent('/swap/wallet/trans') }
}

test.each([
  ['contract', '12.5', { from: 0, to: 1, fromWalletId: 7, amount: '12.5' }],
  ['cash', '12.5', { from: 1, to: 0, toWalletId: 7, amount: '12.5' }],
  ['contract', 'all', { from: 0, to: 1, fromWalletId: 7, amount: '100.5' }],
  ['cash', 'all', { from: 1, to: 0, toWalletId: 7, amount: '50' }],
])('opened from %s with the amount %s, sends %o once', async (type, amount, transfer) => {
  const form = await open(type, { '/swap/wallet/trans': { code: 0 } })
  if (amount === 'all') form.fillMax()
  else form.amount.value = amount
  // The second call comes while the first is still running, as with a double tap, and must not
  // send another transfer.
  await Promise.all([form.confirm(), form.confirm()])
  expect(form.left()).toEqual([expect.objectContaining({ unit: 'USDT', ...transfer })])
  expect([form.shownText(), form.amount.value]).toEqual(['Transferred', ''])
})

test('keeps the amount after a refusal', async () => {
  const form = await open('contract', { '/swap/wallet/trans': { code: 500, msg: 'Not now' } })
  form.amount.value = '12.5'
  await form.confirm()
  expect([form.shownText(), form.amount.value]).toEqual(['Not now', '12.5'])
  // A refusal is a certain outcome, so the same amount can be sent again at once.
  await form.confirm()
  expect(form.left()).toHaveLength(2)
})

test('opens the records after a lost response, and asks before a repetition', async () => {
  const questions = countRepeatQuestions()
  const form = await open('contract', { '/swap/wallet/trans': undefined })
  // Each pair holds an amount and the number of questions expected for it. Only the second 12.5
  // repeats a transfer with an unknown outcome; 13 is a different one.
  for (const [amount, times] of [
    ['12.5', 0],
    ['12.5', 1],
    ['13', 0],
  ]) {
    form.amount.value = String(amount)
    const sent = form.confirm()
    await expect.poll(form.shownText).toMatch(/didn't answer/)
    // The field is already empty while the dialog is still open.
    expect([form.amount.value, questions()]).toEqual(['', times])
    // Closes the dialog, which `confirm` is waiting for.
    await form.answer(undefined)
    await sent
  }
})

test('keeps an amount that is typed during a transfer', async () => {
  let answer = () => {}
  const form = await open('contract', {
    '/swap/wallet/trans': (request: SentRequest) => (answer = () => request.answer({ code: 0 })),
  })
  form.amount.value = '12.5'
  const sent = form.confirm()
  // `send` remembers the typed text before its request goes out. If 30 were typed earlier, it
  // would be taken for the sent amount and cleared.
  await expect.poll(form.left).toHaveLength(1)
  form.amount.value = '30'
  answer()
  await sent
  expect([form.shownText(), form.amount.value]).toEqual(['Transferred', '30'])
})

// The smaller of the confirmed and the new amount is sent: 100.5 of 900, but 60 of 60.
test.each([
  ['has grown', 900, '100.5'],
  ['has shrunk', 60, '60'],
])(
  '"all" of a balance that %s since the confirmation never exceeds the confirmed amount',
  async (_, now, amount) => {
    // Read anew for each request, so the assignment below changes what the reload after the
    // confirmation gets.
    let spot: object = inSpot
    const form = await open('contract', {
      '/uc/asset/wallet/USDT': (request: SentRequest) => request.answer(spot),
      '/swap/wallet/trans': { code: 0 },
    })
    form.fillMax()
    expect(form.amount.value).toBe('100.5')
    spot = { code: 0, data: { ...inSpot.data, balance: now, balanceStr: String(now) } }
    await form.confirm()
    expect(form.left()).toEqual([expect.objectContaining({ amount })])
  },
)

test('sends the confirmed amount and direction despite later changes', async () => {
  let answer = () => {}
  // A transfer from the contract account asks for the trial first. Holding that answer back leaves
  // time to change the form before the transfer is sent.
  const form = await open('cash', {
    '/swap/wallet/activity-transfer-tips': (request: SentRequest) => (answer = () => request.answer(noTrial)),
    '/swap/wallet/trans': { code: 0 },
  })
  form.amount.value = '12.5'
  // The request for the trial has to go out during this call: `answer` is used below without
  // waiting, and would otherwise still be the empty function.
  const sent = form.confirm()
  form.swapAccounts()
  form.amount.value = '30'
  answer()
  await sent
  expect(form.left()).toEqual([expect.objectContaining({ from: 1, to: 0, amount: '12.5' })])
})

test('sends nothing after another member has logged in', async () => {
  let answerLate = () => {}
  const form = await open('cash', {
    '/swap/wallet/activity-transfer-tips': (request: SentRequest) =>
      (answerLate = () => request.answer(noTrial)),
  })
  form.amount.value = '12.5'
  void form.confirm()
  form.logIn(2)
  answerLate()
  // Lets the pending promises go on first. Without this pause the check would pass before a wrong
  // transfer could be sent.
  await new Promise((resolve) => setTimeout(resolve))
  expect(form.left()).toEqual([])
})

test.each([
  ['cancels', undefined, 0],
  ['agrees', true, 1],
])('asks before a transfer ends a trial, and the user %s', async (_, answer, times) => {
  // 12.5 is more than the profit of 10, so this transfer would end the trial.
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

test('shows the exchange’s reason when the balance can’t be loaded', async () => {
  // `open` can't be used here, as it waits for a balance that never arrives.
  const form = await openForm(() => useTransfer(), {
    '/uc/asset/wallet/USDT': { code: 500, message: 'Maintenance until noon' },
    '/swap/wallet/v2/list': inContracts,
  })
  form.amount.value = '5'
  await form.confirm()
  expect(form.shownText()).toBe('Maintenance until noon')
})
