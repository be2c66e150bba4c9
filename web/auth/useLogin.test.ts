/*
 * Drives useLogin through whole logins against a faked exchange: by password with captcha and
 * second step, by code, and with a number remembered from before. Fake timers stand in for the
 * waits, among them the 5 seconds in which the app is expected to close the page.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { notice } from '../page/toast'
import { useRootStore } from '../session/rootStore'
import { testPage } from '../testing'
import { useAccount } from '../fields/account/useAccount'
import { useLogin } from './useLogin'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

const session = { token: 'T', key: 'K', id: 7 }
/**
 * As it isn't a puzzle, this token goes to the captcha address rather than the plain login.
 */
const captchaToken = { text: '{"proof":"P"}', isPuzzle: false }

/**
 * Login requests take the given responses in order, and an undefined one acts as a lost
 * connection. The list of countries is answered with an empty success and left out of calls.
 */
function openForm(...responses: unknown[]) {
  const requests = testPage(({ url }) => {
    const body = url.includes('/uc/login') ? responses.shift() : { code: 0, data: [] }
    return body ? { body } : undefined
  })
  useRootStore().setLanguage({ networkError: 'No connection' })
  const account = useAccount()
  account.mail = 'anna@example.com'
  const login = useLogin(account, async () => captchaToken, false)
  login.password.value = 'Practice1'
  const calls = () =>
    requests.map(({ url }) => new URL(url).pathname).filter((path) => path !== '/uc/support/country')
  return { ...login, calls }
}

test('logs in after a captcha, and asks for another if the first has expired', async () => {
  const { submit, calls, busy } = openForm({ code: 601 }, { code: 601 }, { code: 0, data: session })
  const done = submit()
  // Well within the 5 seconds that finishLogin waits after handing over.
  await vi.advanceTimersByTimeAsync(100)
  expect(busy.value).toBe(true) // until the app takes over
  await vi.runAllTimersAsync()
  await done
  expect(calls()).toEqual(['/uc/login', '/uc/login/captcha', '/uc/login/captcha']) // the first token had expired
  expect(localStorage.getItem('login_user_info')).not.toContain('Practice1')
})

test('shows a connection error once when tapped twice, and retries on the next tap', async () => {
  const { submit, calls, busy } = openForm(undefined, { code: 1, message: 'Wrong password' })
  // The second tap comes while the first is still running, and must neither send a request nor add
  // a notice.
  await Promise.all([submit(), submit()])
  expect(notice.value?.text).toBe('No connection')
  expect(calls()).toHaveLength(1)
  expect(busy.value).toBe(false)

  await submit()
  expect(notice.value?.text).toBe('Wrong password')
})

test('keeps the second step open after a wrong code', async () => {
  const secondStep = { google: 1, phone: '', mail: '', code: 'ticket' }
  const {
    submit,
    confirm,
    secondStep: requestedStep,
  } = openForm(
    { code: 600, data: secondStep },
    { code: 1, message: 'Wrong code' },
    { code: 0, data: session },
  )
  await submit()
  expect(requestedStep.value).toEqual(secondStep)
  // A refused code must leave the ticket in place for the next attempt.
  await confirm({ google: '000000' })
  expect(requestedStep.value).toEqual(secondStep)
  const done = confirm({ google: '123456' })
  // A successful confirm includes the closing wait, so it needs the timers to run.
  await vi.runAllTimersAsync()
  await done
  expect(requestedStep.value).toBeUndefined()
})

test.each([
  ['the password, without waiting for the countries', false, { country: '日本' }],
  ['a code, as soon as the dialling codes have loaded', true, { value: '81-9012345678' }],
])('logs in with a remembered number and %s', async (_, withCode, sent) => {
  // Joined with the remembered number, the area code gives '81-9012345678'.
  const japan = { name: '日本', zhName: '日本', enName: 'Japan', areaCode: '81', twoCode: 'JP' }
  const requests = testPage(({ url }) => {
    if (!url.includes('/support/country')) return { body: { code: 1 } }
    // For the password the countries fail to load, and the login must still send the remembered
    // country name.
    return withCode ? { body: { code: 0, data: [japan] } } : undefined
  })
  const account = useAccount()
  account.remember({ type: 'phone', username: '9012345678', country: '日本' })
  const login = useLogin(account, async () => captchaToken, false)
  login.password.value = 'Practice1'
  login.withCode.value = withCode
  const done = login.submit()
  await vi.advanceTimersByTimeAsync(100)
  await done
  // The first request that isn't for the countries is the login itself, or the one for a code.
  const request = requests.find(({ url }) => !url.includes('/support/country'))
  expect(Object.fromEntries(new URLSearchParams(await request?.text()))).toMatchObject(sent)
})

test('shows no connection error for a second tap while the countries are loading', async () => {
  // Nothing ever answers, so the first tap stays busy with the countries.
  testPage(() => new Promise(() => {}))
  useRootStore().setLanguage({ networkError: 'No connection' })
  // The notice is shared between tests and may still hold an earlier one.
  notice.value = undefined
  const account = useAccount()
  account.remember({ type: 'phone', username: '9012345678', country: '日本' })
  const login = useLogin(account, async () => captchaToken, true)
  void login.submit()
  await vi.advanceTimersByTimeAsync(100)
  // The list is still empty here, which must not be taken for a failed load.
  await login.submit()
  expect(notice.value).toBeUndefined()
})
