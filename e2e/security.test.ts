/*
 * Drives the screens for phone, authenticator, documents, password and closing the account,
 * including refused requests and lost responses. The usual pattern is to refuse a request once,
 * check the message, and then let a repeated one succeed without its response reaching the app.
 * The tests share one exchange, and members keep what was changed, so the order counts: the
 * changes of password for members used earlier come last.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, onTestFinished, test } from 'vitest'
import { codeAt } from '../exchange/members/verification/authenticator'
import { startApp } from './app'
import { loseResponse } from './requests'
import {
  logInWithCode,
  waitForScreensClosed,
  completeRegistration,
  expectLoggedOut,
  logIn,
  openLogin,
  openRoute,
  waitForScreen,
  solvePuzzle,
  runAndWaitFor,
  submitCode,
} from './webScreens'

const app = await startApp()
const { faults } = app.exchange
// The tests type 123456 as the code from emails and SMS. Only the authenticator test turns this
// off for a while.
faults.fixedCodes(true)

const tap = (screen: Frame, name: string) => screen.getByRole('button', { name, exact: true }).tap()
const fill = (screen: Frame, placeholder: string, text: string) =>
  screen.getByPlaceholder(placeholder, { exact: true }).fill(text)
/**
 * Affects a single request, so the next attempt on the same screen gets through.
 */
const refuseOnce = (path: string, message: string) => faults.path(path, { kind: 'refused', message }, 1)

/**
 * Passes the sheet that guards a sensitive change. The countdown, such as `59s`, shows that the
 * code has been sent. The sheet has to be gone at the end, or it would still cover the screen that
 * the caller goes on with.
 */
async function verifyIdentity(page: Page, screen: Frame) {
  const sheet = screen.getByRole('dialog', { name: 'Security verification' })
  await sheet.getByText(/nothing can leave your account for 24 hours/).waitFor()
  await solvePuzzle(page, screen, () => sheet.getByRole('button', { name: 'Get code' }).tap())
  await sheet.getByText(/^\d+s$/).waitFor()
  await sheet.getByPlaceholder('Enter the email code').fill('123456')
  await sheet.getByRole('button', { name: 'Submit' }).tap()
  await sheet.waitFor({ state: 'detached' })
}

test('binds a phone after a code by email, also when the response is lost', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const bind = await openRoute(page, 'bind&pageType=1')
  await fill(bind, 'Phone number', '13911112222')
  await solvePuzzle(page, bind, () => tap(bind, 'Get code'))
  // Asking for the SMS code brings up this check first. The countdown on the form itself follows
  // only afterwards and tells that the SMS was sent.
  await verifyIdentity(page, bind)
  await bind.getByText(/^\d+s$/).waitFor()
  await fill(bind, 'Enter the SMS code', '123456')

  refuseOnce('/uc/approve/bind/phone', 'Not now')
  await runAndWaitFor(() => tap(bind, 'Submit'), bind.getByText('Not now'))
  // The exchange binds the phone, but the app doesn't hear of it. That the screens close anyway,
  // and that the number is shown afterwards, proves that the app found out.
  await loseResponse(page, '/uc/approve/bind/phone')
  await tap(bind, 'Submit')
  await waitForScreensClosed(page)

  const shown = await openRoute(page, 'verify/phone')
  await shown.getByText('139****2222').waitFor()
})

test('changes the phone number after a code to the old one, and logs in with the new one', async () => {
  const page = await app.open()
  await logIn(page, 'gina@example.com')
  await tap(await openRoute(page, 'verify/phone'), 'Change phone number')
  const proof = await waitForScreen(page, 'verify/phone/view')
  await solvePuzzle(page, proof, () => tap(proof, 'Get code'))
  await submitCode(page)

  const change = await waitForScreen(page, 'verify/phone/edit')
  await fill(change, 'New phone number', '13911113333')
  // Unlike the code to the old number, this one is requested without a puzzle.
  await tap(change, 'Get code')
  await change.getByText(/^\d+s$/).waitFor()
  await fill(change, 'SMS code', '123456')
  await tap(change, 'Submit')
  await tap(change, 'Log in')

  const login = await waitForScreen(page, 'login')
  // The new number is already filled in, so only the password is typed.
  await expect.poll(() => login.getByPlaceholder('Phone number').inputValue()).toBe('13911113333')
  await fill(login, 'Enter your password', 'Practice1')
  await tap(login, 'Log in')
  await waitForScreensClosed(page)
})

test('binds an authenticator by the key on the screen', async () => {
  // Runs even if the test fails halfway, because the tests after it need fixed codes again.
  onTestFinished(() => faults.fixedCodes(true))
  const page = await app.open()
  await logIn(page, 'gina@example.com')
  const google = await openRoute(page, 'google')
  await tap(google, 'Set up authenticator')
  await verifyIdentity(page, google)
  // Has to come after `verifyIdentity`, which types the fixed code, and before the key is used,
  // because from here on a code must really match the key.
  faults.fixedCodes(false)
  const key = (await google.locator('.key span').first().textContent()) ?? ''
  // The key is displayed in groups, so the spaces are removed. The code depends on the time, so it
  // is computed only when it is typed.
  const code = () => codeAt(key.replaceAll(' ', ''), Date.now())
  await tap(google, 'Next')
  await tap(google, "I've saved the key")

  await fill(google, 'Enter the authenticator code', '000000')
  await runAndWaitFor(() => tap(google, 'Submit'), google.getByText(/code is wrong/))
  await loseResponse(page, '/uc/google/bind')
  await fill(google, 'Enter the authenticator code', code())
  await tap(google, 'Submit')
  await google.getByText('Your authenticator is on').waitFor()
})

test('shows why documents were rejected, keeps the name for the next attempt, and submits them when the response is lost', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await tap(await openRoute(page, 'kyc'), 'Start')
  const document = await waitForScreen(page, 'kycForm')
  await tap(document, 'China')
  await fill(document, 'Search by name or code', 'Japan')
  await document.getByRole('option', { name: 'Japan' }).tap()
  await tap(document, 'Next')

  // Assigned again below, because the second attempt opens this screen anew.
  let step = await waitForScreen(page, 'kycForm/step')
  await fill(step, 'Enter your given name', 'Ben')
  await fill(step, 'Enter your surname', 'Lin')
  await fill(step, 'Enter the document number', 'G123456789')
  await tap(step, 'Next')
  await tap(step, 'Open camera')

  // The photo can't be uploaded without this request. The refusal must leave the user at the front
  // side, which is then photographed again.
  refuseOnce('/uc/oss/signature', 'Not now')
  await runAndWaitFor(() => takePhoto(step, 'Front side'), step.getByText('Not now'))
  await takePhoto(step, 'Front side')
  // Set before the back side is photographed, because that photo completes the set and sends the
  // documents.
  refuseOnce('/uc/approve/kyc', 'The name differs')
  await takePhoto(step, 'Back side')
  await step.getByText('Verification failed').waitFor()
  await step.locator('p', { hasText: 'The name differs' }).waitFor()
  await tap(step, 'Start again')

  // The user can choose another document, and the name is still filled in.
  await tap(document, 'Next')
  step = await waitForScreen(page, 'kycForm/step')
  await expect.poll(() => step.getByPlaceholder('Enter your surname').inputValue()).toBe('Lin')
  // Works without typing anything, so the other fields have kept their values as well.
  await tap(step, 'Next')
  await tap(step, 'Open camera')
  await takePhoto(step, 'Front side')
  // This time the documents are accepted, but the app has to learn it in another way than by the
  // response.
  await loseResponse(page, '/uc/approve/kyc')
  await takePhoto(step, 'Back side')
  await step.getByText('Under review').waitFor()
  // Back must not lead to the form, or documents could be submitted twice.
  await step.getByRole('button', { name: 'Back', exact: true }).first().tap()
  await waitForScreensClosed(page)
})

/**
 * The button has the same name for both sides. Waiting for the side's label keeps the second photo
 * from being taken while the first side is still shown.
 */
async function takePhoto(screen: Frame, side: string) {
  await screen.getByText(side).waitFor()
  await tap(screen, 'Take photo')
}

/** Opens the form that closes the account, up to the sheet that asks for the password. */
async function openClosureForm(page: Page): Promise<Frame> {
  const notice = await openRoute(page, 'logout')
  await notice.getByRole('checkbox').tap()
  await tap(notice, 'Close account')
  const form = await waitForScreen(page, 'logout/form')
  await form.getByRole('radio').tap()
  await tap(form, 'Continue')
  await solvePuzzle(page, form, () => tap(form, 'Send code'))
  await form.getByRole('textbox').first().fill('123456')
  await tap(form, 'Next')
  return form
}

test('closes a new account when the response is lost', async () => {
  const page = await app.open()
  await tap(await openLogin(page), 'Register')
  // Closing can't be undone by the test, so it uses an account of its own instead of a member that
  // other tests log in with.
  await completeRegistration(app, page, 'zoe@example.com')
  await page.getByRole('button', { name: 'Close', exact: true }).tap()
  const form = await openClosureForm(page)
  await fill(form, 'Login password', 'Practice1')
  await loseResponse(page, '/uc/approve/closure/confirm')
  await tap(form, 'Submit')
  await form.getByText('Your account is closed').waitFor()
})

test('lets a member without a password set one while closing the account, which then has to wait a day', async () => {
  const page = await app.open()
  await openLogin(page)
  // This member has no password yet, so the log-in works by code.
  await logInWithCode(page, 'finn@example.com')
  await waitForScreensClosed(page)
  const form = await openClosureForm(page)
  await tap(form, 'Set login password')
  const first = await waitForScreen(page, 'setPassword')
  await fill(first, 'Enter your password', 'Secret99')
  await tap(first, 'Submit')
  // The sheet was opened when there was no password. Closing it and tapping Next again brings up
  // one that asks for the new password.
  await tap(form, 'Cancel')
  await form.getByRole('dialog').waitFor({ state: 'detached' })
  await tap(form, 'Next')
  await fill(form, 'Login password', 'Secret99')
  await tap(form, 'Submit')
  // Setting the password is itself such a change, so the closure is refused although the password
  // is right.
  await form.getByText('Your security settings have changed in the last 24 hours').waitFor()
})

// Each case uses up the old password of its member, so the two need different members. The third
// value prepares the page just before the form is sent.
test.each<[string, string, (page: Page) => Promise<unknown>]>([
  ['is confirmed', 'anna@example.com', async () => {}],
  ['gets no response', 'ben@example.com', (page) => loseResponse(page, '/uc/approve/password/update')],
])(
  'ends the session in the shell and the web app after a new password that %s',
  async (_, member, prepare) => {
    const page = await app.open()
    await logIn(page, member)
    const reset = await openRoute(page, 'reset')
    await fill(reset, 'Current password', 'Practice1')
    await fill(reset, 'New password', 'Practice2')
    await fill(reset, 'Repeat the new password', 'Practice2')
    for (const label of ['SMS code', 'Email code']) {
      // Both fields have a button named `Get code`, so it is looked up within the field that has
      // the right placeholder.
      const field = reset.locator('.field', { has: reset.getByPlaceholder(label) })
      await field.getByRole('button', { name: 'Get code' }).tap()
      await fill(reset, label, '123456')
    }
    await reset.getByRole('checkbox').tap()
    await prepare(page)
    await tap(reset, 'Submit')

    const login = await waitForScreen(page, 'login')
    await expectLoggedOut(login)
    // The log-in screen belongs to the web app. The token is kept by the shell around it, so it is
    // checked separately in the outer page.
    expect(await page.evaluate(() => localStorage.getItem('device:quon_token'))).toBeNull()
  },
)
