/*
 * Drives the withdrawal form against prepared answers, from the filled-in fields to the request
 * that creates the withdrawal. open() lets loading and the address checks succeed unless a test
 * passes other answers, and left() returns the create requests sent so far. Much of it guards two
 * rules: what goes out is what was checked, and one member's data doesn't end up with another.
 */
import { routes } from '@common/routes'
import { pages } from '@kit'
import type { SentRequest } from '@kit/testing'
import { expect, test } from 'vitest'
import { countRepeatQuestions } from '../../testing'
import { type Answers, openForm } from '../testing'
import { useWithdrawal } from './useWithdrawal'

/**
 * With a minimum of 20 and a fee of 0.25, the usual amount of 25.5 raises no problem.
 */
const ripple = {
  coinName: 'Ripple',
  protocol: 'XRP',
  isWithdraw: 'IS_TRUE',
  minWithdrawFee: '0.25',
  minWithdraw: 20,
  memoAddress: 'memo',
}
const codes = { mail: '11', phone: '22', google: '33' }

type Form = ReturnType<typeof useWithdrawal>

async function fill(form: Form, amount = '25.5') {
  // Without a balance check() would return early, so filling in waits for it.
  await expect.poll(() => form.balance.value).toBe('100.1234567')
  Object.assign(form.destination.entered, { address: 'rShop', memo: '104' })
  form.amount.value = amount
}

/** Opens the form of a member with 100.1234567 XRP, and fills it in. */
async function open(answers: Answers = {}, network: object = {}) {
  const form = await openForm(() => useWithdrawal('XRP'), {
    '/uc/coin/list': {
      code: 0,
      data: {
        coinList: [{ unit: 'XRP', name: 'Ripple', withdrawScale: 6 }],
        coinextList: [
          { ...ripple, ...network },
          { ...ripple, protocol: 'BEP20' },
        ],
      },
    },
    '/uc/coin/balance': { code: 0, data: '100.1234567' },
    '/uc/withdraw/check-address': { code: 0 },
    '/uc/withdraw-address-book/check': { code: 0 },
    ...answers,
  })
  await fill(form)
  return { ...form, left: () => form.sent('/uc/withdraw/create') }
}

// In the second case the form still contains the memo 104, but the request must leave it out.
test.each([
  ['with its memo', {}, '104'],
  ['without a memo where the network has none', { memoAddress: undefined }, ''],
])('sends exactly what was checked, once and %s', async (_, network, memoTag) => {
  const form = await open({ '/uc/withdraw/create': { code: 0, data: { id: 7 } } }, network)
  await form.check()
  expect(form.isVerifying.value).toBe(true)
  // Changed after the check, so the request must still carry rShop and 25.5.
  Object.assign(form.destination.entered, { address: 'rFriend', memo: '9' })
  form.amount.value = '30'
  void form.send(codes)
  // Comes while the first call is still running, and must not create a second withdrawal.
  void form.send(codes)
  await expect.poll(pages.current).toBe(routes.money.withdrawn.path)
  expect(form.left()).toEqual([
    expect.objectContaining({
      coinName: 'Ripple',
      coinprotocol: 'XRP',
      address: 'rShop',
      memoTag,
      money: '25.5',
      emailCode: '11',
      mobileCode: '22',
      googleCode: '33',
    }),
  ])
})

test('keeps the form after a refusal, and accepts other codes', async () => {
  const form = await open({ '/uc/withdraw/create': { code: 500, msg: 'Wrong code' } })
  await form.check()
  await form.send(codes)
  expect([form.shownText(), form.isVerifying.value, form.amount.value]).toEqual(['Wrong code', true, '25.5'])
  // The refusal has left the checked request in place, so send() works again without another
  // check().
  await form.send({ ...codes, mail: '12' })
  expect(form.left()).toEqual([
    expect.objectContaining({ emailCode: '11', money: '25.5' }),
    expect.objectContaining({ emailCode: '12', money: '25.5' }),
  ])
})

test('opens the records after a lost response, and asks before a repetition', async () => {
  const countQuestions = countRepeatQuestions()
  const first = await open({ '/uc/withdraw/create': undefined })
  const sendAndLose = async (form: Form, amount: string, mail: string) => {
    await fill(form, amount)
    await form.check()
    // Not awaited yet, because send() goes on only when the message below has been answered.
    const sent = form.send({ ...codes, mail })
    await expect.poll(first.shownText).toMatch(/didn't answer/)
    // The form is cleared while the message is still open, not after the answer.
    expect([form.isVerifying.value, form.amount.value]).toEqual([false, ''])
    await first.answer(true)
    await sent
    expect(pages.current()).toBe(routes.records.chain.path)
    return countQuestions()
  }
  expect(await sendAndLose(first, '25.5', '11')).toBe(0)
  // The same address and amount as in the lost withdrawal raise one question. The 26 in the next
  // line makes it a different withdrawal, so none is asked.
  expect(await sendAndLose(await first.open(), '25.5', '12')).toBe(1)
  expect(await sendAndLose(await first.open(), '26', '13')).toBe(0)
})

test('ignores changes to the form while the address is being checked', async () => {
  // Catches the chain check without answering it, which leaves time to change the form in the
  // middle of check().
  const checks: SentRequest[] = []
  const form = await open({
    '/uc/withdraw/create': { code: 0, data: { id: 7 } },
    '/uc/withdraw/check-address': (request: SentRequest) => void checks.push(request),
  })
  const checked = form.check()
  await expect.poll(() => checks).toHaveLength(1)
  Object.assign(form.destination.entered, { address: 'rFriend', memo: '9' })
  form.amount.value = '30'
  // By now check() has read XRP as the network, so the switch to BEP20 must not show in the
  // request.
  void form.destination.chooseNetwork()
  await form.answer('BEP20')
  checks[0]?.answer({ code: 0 })
  await checked
  void form.send(codes)
  await expect.poll(form.left).toHaveLength(1)
  expect(form.left()).toEqual([
    expect.objectContaining({ coinprotocol: 'XRP', address: 'rShop', memoTag: '104', money: '25.5' }),
  ])
})

test('sends nothing after another member has logged in', async () => {
  // Holds back the answer about the address book until the other member has logged in.
  let answerLate = () => {}
  const form = await open({
    '/uc/withdraw-address-book/check': (request: SentRequest) =>
      (answerLate = () => request.answer({ code: 0 })),
  })
  void form.check()
  await expect.poll(() => form.sent('/uc/withdraw-address-book/check')).toHaveLength(1)
  form.logIn(2)
  answerLate()
  // Gives the rest of check() a turn. Without the pause the assertion would pass before anything
  // could have gone wrong.
  await new Promise((resolve) => setTimeout(resolve))
  expect([form.isVerifying.value, form.checked.value]).toEqual([false, undefined])
})

test('closes the codes when another member logs in', async () => {
  const form = await open()
  await form.check()
  form.logIn(2)
  // Polled, because the watcher that closes the codes runs a little after the login.
  await expect.poll(() => form.isVerifying.value).toBe(false)
})

// The balance of 100.1234567 is cut to the 6 decimals of withdrawScale, not rounded up to
// 100.123457. A maxWithdraw of 60 is lower than the balance and wins.
test.each([
  ['the whole balance', {}, '100.123456'],
  ['limited by the network', { maxWithdraw: '60' }, '60'],
])('"All" is %s', async (_, network, amount) => {
  const form = await open({}, network)
  form.fillMax()
  expect(form.amount.value).toBe(amount)
})

test('ignores a late balance of the previous member', async () => {
  const balanceRequests: SentRequest[] = []
  const form = await openForm(() => useWithdrawal('XRP'), {
    '/uc/coin/list': {
      code: 0,
      data: { coinList: [{ unit: 'XRP', name: 'Ripple', withdrawScale: 6 }], coinextList: [ripple] },
    },
    '/uc/coin/balance': (request: SentRequest) => void balanceRequests.push(request),
  })
  await expect.poll(() => balanceRequests.length).toBe(1)
  form.logIn(2)
  await expect.poll(() => balanceRequests.length).toBe(2)
  // The answers arrive in reverse order: first the 5 of the second member, then the 100 of the
  // first, which has to be dropped.
  balanceRequests[1]?.answer({ code: 0, data: '5' })
  await expect.poll(() => form.balance.value).toBe('5')
  balanceRequests[0]?.answer({ code: 0, data: '100' })
  await new Promise((resolve) => setTimeout(resolve))
  expect(form.balance.value).toBe('5')
})
