/*
 * Drives the closure form without a screen: `openForm` fills in everything it needs and queues the
 * replies, and the tests then check the code, confirm and look at the resulting state.
 */
import { verificationRequiredCode } from '@common/backend/security'
import { expect, test } from 'vitest'
import { testPage } from '../../testing'
import { useClosure } from './useClosure'

const done = { code: 0 }
const refused = { code: 1, msg: 'No' }

function openForm(checks: unknown[], confirmation?: unknown) {
  const requests = testPage(({ url }) => {
    // Each code check uses up one reply, while the confirmation reply stays the same. Without a
    // body the request gets no response, as for the wallets loaded in between.
    const body = url.includes('/check-code') ? checks.shift() : confirmation
    return body ? { body } : undefined
  })
  const form = useClosure('1ticket', async () => undefined)
  form.kind.value = 'mail'
  form.code.value = '123456'
  form.credentials.password = 'Practice1'
  return { ...form, requests }
}

test('reopens the confirmation without another code', async () => {
  // A second code check would be refused, so the dialog can only reopen if none is made.
  const { isConfirming, checkCode, requests } = openForm([done, refused])
  await checkCode()
  expect(isConfirming.value).toBe(true)
  isConfirming.value = false
  await checkCode()
  expect(isConfirming.value).toBe(true)
  expect(requests.filter(({ url }) => url.includes('/check-code'))).toHaveLength(1)
})

// The step remains "channel" unless the account is closed, because these tests skip `sendCode`.
// `isAsked` tells whether the confirmation is still open.
test.each([
  [
    'requires a new code',
    { code: verificationRequiredCode },
    { isAsked: false, reasons: undefined, step: 'channel' },
  ],
  [
    'finds reasons against it',
    { ...refused, data: ['0', 'assets'] },
    { isAsked: true, reasons: ['assets'], step: 'channel' },
  ],
  ["doesn't respond", undefined, { isAsked: true, reasons: undefined, step: 'channel' }],
  ['refuses the password', refused, { isAsked: true, reasons: undefined, step: 'channel' }],
  ['closes the account', done, { isAsked: false, reasons: undefined, step: 'closed' }],
])('shows the right step when the exchange %s', async (_, confirmation, expected) => {
  const { isConfirming, reasons, step, checkCode, close } = openForm([done], confirmation)
  await checkCode()
  await close()
  expect({ isAsked: isConfirming.value, reasons: reasons.value, step: step.value }).toEqual(expected)
})
