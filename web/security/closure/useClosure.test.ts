import { verificationRequiredCode } from '@common/backend/security'
import { expect, test } from 'vitest'
import { testPage } from '../../testing'
import { useClosure } from './useClosure'

const done = { code: 0 }
const refused = { code: 1, msg: 'No' }

/** A member who has typed the code that was sent to him. */
function leaving(checks: unknown[], confirmation?: unknown) {
  const requests = testPage(({ url }) => {
    const body = url.includes('/check-code') ? checks.shift() : confirmation
    return body ? { body } : undefined
  })
  const form = useClosure('1ticket', async () => undefined)
  form.kind.value = 'mail'
  form.code.value = '123456'
  form.proof.password = 'Practice1'
  return { ...form, requests }
}

test('whoever closes the last sheet finds it again, though his code is used up', async () => {
  const { isLastQuestion, checkCode, requests } = leaving([done, refused])
  await checkCode()
  expect(isLastQuestion.value).toBe(true)
  isLastQuestion.value = false
  await checkCode()
  expect(isLastQuestion.value).toBe(true)
  expect(requests.filter(({ url }) => url.includes('/check-code'))).toHaveLength(1)
})

test.each([
  [
    'wants a new proof',
    { code: verificationRequiredCode },
    { isAsked: false, reasons: undefined, step: 'channel' },
  ],
  [
    'has found what blocks it',
    { ...refused, data: ['0', 'assets'] },
    { isAsked: true, reasons: ['assets'], step: 'channel' },
  ],
  ['may have closed it, and says nothing', undefined, { isAsked: true, reasons: undefined, step: 'channel' }],
  ['finds the password wrong', refused, { isAsked: true, reasons: undefined, step: 'channel' }],
  ['agrees', done, { isAsked: false, reasons: undefined, step: 'closed' }],
])('the exchange %s', async (_, confirmation, expected) => {
  const { isLastQuestion, reasons, step, checkCode, close } = leaving([done], confirmation)
  await checkCode()
  await close()
  expect({ isAsked: isLastQuestion.value, reasons: reasons.value, step: step.value }).toEqual(expected)
})
