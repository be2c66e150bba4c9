/*
 * Drives `withVerification` through the dialog it opens. The first test types a code, submits it
 * once per remaining response, and expects the result of the repeated change or, after cancelling,
 * the original refusal. The second logs in another member and expects the dialog to go away.
 */
import { verificationRequiredCode } from '@common/backend/security'
import { webTexts } from '@common/texts/web'
import { flushPromises } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { keepSession } from '../requests/session'
import { useRootStore } from '../session/rootStore'
import { useUserStore } from '../session/userStore'
import { testPage } from '../testing'
import { withVerification } from './withVerification'

const refusal = { code: verificationRequiredCode, msg: 'Who are you?' }
const accepted = { body: { code: 0 } }
const rejected = { body: { code: 1, msg: 'Wrong' } }

test.each([
  ['is correct', [accepted], 'done'],
  ['is wrong at first', [rejected, accepted], 'done'],
  ['is always wrong', [rejected], 'refused'],
])('resolves a change that needs verification when the code %s', async (_, checks, outcome) => {
  let isVerified = false
  testPage(({ url }) => {
    if (!url.includes('/check-code')) return undefined
    const response = checks.shift()
    // Compares by identity, so a wrong code has to be the shared `rejected` object and not a copy.
    isVerified ||= response !== rejected
    return response
  })
  useRootStore().setLanguage(webTexts('en'))
  useUserStore().setSetting({ id: 7, emailVerified: 1, email: 'an***@example.com' })

  // Refuses until a check has passed, so the first call opens the dialog and a repeated one can
  // succeed.
  const response = withVerification(async () => (isVerified ? { code: 0, data: 'done' } : refusal))
  await flushPromises()
  const tap = async (name: string) => {
    const buttons = [...document.querySelectorAll<HTMLElement>('[role=dialog] button')]
    // The label goes before the text, so buttons that show only an icon can be found by name.
    buttons
      .find((button) => (button.getAttribute('aria-label') ?? button.textContent)?.trim() === name)
      ?.click()
    await flushPromises()
  }
  const field = document.querySelector<HTMLInputElement>('[role=dialog] input')
  if (!field) throw new Error('no code field')
  field.value = '123456'
  // Setting `value` from a script fires no event, so the field's listeners need this one.
  field.dispatchEvent(new Event('input'))
  await flushPromises()
  // Counted beforehand, because each check removes an entry. With two left, a live length would
  // end the loop after one tap, as 1 is not below 1.
  const tries = checks.length
  for (let count = 0; count < tries; count++) await tap('Submit')
  if (outcome === 'refused') await tap('Cancel')
  expect(await response).toEqual(outcome === 'done' ? { code: 0, data: 'done' } : refusal)
})

test('drops a pending change when another member logs in', async () => {
  testPage()
  keepSession({ token: 'A', id: '7' })
  useRootStore().setLanguage(webTexts('en'))
  useUserStore().setSetting({ id: 7, emailVerified: 1, email: 'an***@example.com' })
  // Not awaited, since no code is entered; only the dialog is observed.
  void withVerification(async () => refusal)
  const isAsked = () => document.querySelector('[role=dialog] input') !== null
  await expect.poll(isAsked).toBe(true)
  keepSession({ token: 'B', id: '8' })
  await expect.poll(isAsked).toBe(false)
})
