/*
 * Plays through logins, registration, password reset and the sheets and back steps around them, in
 * a real browser. The screens are frames, so a test waits for the next one by its route and goes
 * on in the frame it gets; an earlier frame can be used again when the flow returns to it. Codes
 * come either from the fixed setting or, through `codeFor`, from the log of the exchange. A
 * finished login is recognised by `waitForScreensClosed`, so a flow that stalls on any screen runs
 * into a timeout.
 */
import type { Frame } from 'playwright-core'
import { auth } from '@common/backend/account'
import { redPackets } from '@common/backend/redPackets'
import { expect, test } from 'vitest'
import { welcomePacket } from '../exchange/activities/redPackets'
import { startApp } from './app'
import { isResponseOf, loseResponse, readResponse } from './requests'
import {
  logInWithCode,
  waitForScreensClosed,
  openLogin,
  passCaptcha,
  waitForScreen,
  solvePuzzle,
  runAndWaitFor,
  submitCode,
} from './webScreens'

const app = await startApp()
// With fixed codes, 123456 is accepted, also in place of the authenticator's. The tests use 654321
// as the wrong code.
app.exchange.faults.fixedCodes(true)
const wrongCode = 'The verification code is wrong or has expired.'

test('resets a forgotten password and logs in with the new one', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByRole('button', { name: 'Forgot password?' }).tap()
  const forget = await waitForScreen(page, 'forget')
  await forget.getByRole('heading', { name: 'Forgot password' }).waitFor()
  await forget.getByRole('tab', { name: 'Email' }).tap()
  await forget.getByPlaceholder('Email address').fill('ben@example.com')
  await solvePuzzle(page, forget, () => forget.getByRole('button', { name: 'Get code' }).tap(), 'keys')

  const code = await submitCode(page, '654321')
  await code.getByRole('alert').getByText(wrongCode).waitFor()
  // Goes on where the refused code was entered: a mistake must not end the reset or require a new
  // code.
  await submitCode(page)

  const password = await waitForScreen(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Changed77')
  await password.getByPlaceholder('Repeat the new password').fill('Changed77')
  await password.getByRole('button', { name: 'Next' }).tap()

  // `login` is still the frame from the start of the test. The reset has to lead back to it, with
  // the screens above it closed.
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill('ben@example.com')
  // The exchange now holds a changed password for this member. The other tests of this file log in
  // with different accounts and don't depend on it.
  await login.getByPlaceholder('Enter your password').fill('Changed77')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await waitForScreensClosed(page)
})

test('leads from the registration to the login when the number has an account, and keeps the number', async () => {
  const page = await app.open()
  await (await openLogin(page)).getByRole('button', { name: 'Register' }).tap()
  const form = await waitForScreen(page, 'register')
  await form.getByPlaceholder('Phone number').fill('13800000001')
  await form.getByRole('button', { name: 'Register', exact: true }).tap()
  await passCaptcha(form)
  await form.getByRole('dialog').getByRole('button', { name: 'Log in' }).tap()

  const login = await waitForScreen(page, 'login')
  // The number isn't typed here, so the tap works only if the registration has handed it over. The
  // next screen must show it with its country code.
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await passCaptcha(login)
  await (await waitForScreen(page, 'regCode')).getByText('86-13800000001').waitFor()
  await submitCode(page)
  await waitForScreensClosed(page)
})

test('continues a registration without a new code after going back or restarting the app', async () => {
  const page = await app.open()
  // Takes the form as a parameter because the test goes through several registration screens, each
  // in a frame of its own.
  const register = (form: Frame) => form.getByRole('button', { name: 'Register', exact: true }).tap()
  const openForm = async () => {
    await (await openLogin(page)).getByRole('button', { name: 'Register' }).tap()
    return waitForScreen(page, 'register')
  }
  const form = await openForm()
  await form.getByPlaceholder('Phone number').fill('13911112222')
  await register(form)
  await passCaptcha(form)
  await (await waitForScreen(page, 'regCode')).getByText('13911112222').waitFor()

  await page.reload()
  // Neither the number nor the captcha is entered after the restart. The app has to remember the
  // number and that a code is already on its way, and lead straight to the code screen.
  await register(await openForm())
  await submitCode(page)
  await (await waitForScreen(page, 'password')).getByPlaceholder('Enter your password').fill('mistake')
  await page.locator('.kit-page').last().getByRole('button', { name: 'Back' }).tap()
  const again = await waitForScreen(page, 'register')
  expect(await again.getByPlaceholder('Phone number').inputValue()).toBe('13911112222')
  // The code was accepted before going back, so this tap must skip the code screen and open the
  // password directly.
  await register(again)
  const password = await waitForScreen(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()
  await waitForScreensClosed(page)
})

test('requires a valid code for a login with two steps', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByPlaceholder('Phone number').fill('13800000003')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()

  await login.getByRole('button', { name: 'Get code' }).tap()
  // Has to follow "Get code", as it waits for the line that the exchange logs when it sends one.
  // The line is removed from the log, so a later call can't return the same code.
  const code = await app.codeFor('86-13800000003')
  await login.getByPlaceholder('Enter the SMS code').fill('654321')
  await runAndWaitFor(() => login.getByRole('button', { name: 'Submit' }).tap(), login.getByText(wrongCode))
  await login.getByPlaceholder('Enter the SMS code').fill(code)
  await login.getByRole('button', { name: 'Submit' }).tap()
  await waitForScreensClosed(page)
})

test('asks for the authenticator after a login with a code', async () => {
  const page = await app.open()
  await openLogin(page)
  // The code alone isn't enough for this account: a sheet that asks for the authenticator opens
  // over the code screen.
  const code = await logInWithCode(page, 'hugo@example.com')

  // The used code stays valid after the sheet has been closed.
  const sheet = code.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Cancel' }).tap()
  await sheet.waitFor({ state: 'detached' })
  await code.getByRole('button', { name: 'Next' }).tap()
  await sheet.getByPlaceholder('Enter the authenticator code').fill('654321')
  await runAndWaitFor(() => sheet.getByRole('button', { name: 'Submit' }).tap(), code.getByText(wrongCode))
  await sheet.getByPlaceholder('Enter the authenticator code').fill('123456')
  await sheet.getByRole('button', { name: 'Submit' }).tap()
  await waitForScreensClosed(page)
})

test('accepts a code by email in place of the authenticator', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill('hugo@example.com')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  const sheet = login.getByRole('dialog')
  await sheet.getByPlaceholder('Enter the authenticator code').waitFor()
  // The sheet stays the same and changes its field, so the locator `sheet` remains usable for the
  // code by email.
  await sheet.getByRole('button', { name: 'Verify by email instead' }).tap()
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  await sheet.getByPlaceholder('Enter the email code').fill(await app.codeFor('hugo@example.com'))
  await sheet.getByRole('button', { name: 'Submit' }).tap()
  await waitForScreensClosed(page)
})

test('ignores a double tap on a new sheet, and closes the sheet by a tap outside', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByPlaceholder('Phone number').fill('13800000003')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  // Slows the animation, so that the second tap comes in time on a busy machine.
  const devtools = await page.context().newCDPSession(page)
  // At 0.01 an animation takes a hundred times as long: 0.3 seconds become 30.
  const setAnimationSpeed = (playbackRate: number) =>
    devtools.send('Animation.setPlaybackRate', { playbackRate })
  const button = login.getByRole('button', { name: 'Log in', exact: true })
  // A trial goes through all the waiting of a tap without tapping. The page must have come to rest
  // before the animations are slowed, or that would take a hundred times as long too.
  await button.tap({ trial: true })
  await setAnimationSpeed(0.01)
  // Measured before the tap, while the button is at rest and uncovered. The coordinates count from
  // the corner of the whole page, not of the frame, as `touchscreen` needs them.
  const { x, y } = (await button.boundingBox()) ?? { x: 0, y: 0 }
  await button.tap()
  const sheet = login.getByRole('dialog')
  await sheet.waitFor()
  // Taps at bare coordinates, 5 pixels inside the button's corner. A tap through the locator would
  // wait until the button can be reached, which the new sheet prevents.
  await page.touchscreen.tap(x + 5, y + 5)
  await setAnimationSpeed(1)
  // Proves that the second tap has not closed the sheet.
  await sheet.getByRole('button', { name: 'Verify by email instead' }).tap()

  await page.touchscreen.tap(200, 20) // the native header, which is dimmed as well
  await sheet.waitFor({ state: 'detached' })
  await login.getByPlaceholder('Phone number').waitFor()
})

test('shows a preloaded screen without a loading cover when it replaces another', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  // Waits until the frame started ahead exists. Without it the next screen would have to load from
  // scratch, and the test would no longer check a preloaded one.
  await expect.poll(() => page.frames().some((frame) => frame.url().endsWith('#/'))).toBe(true)
  await login.getByRole('button', { name: 'Register' }).tap()
  await waitForScreen(page, 'register')
  await expect.poll(() => page.locator('.web-screen .cover').count()).toBe(0)
})

test('closes an open sheet before its screen on back', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByRole('button', { name: /^Country or region/ }).tap()
  const picker = login.getByRole('dialog')
  await picker.waitFor()
  // The first step back may take away the sheet alone, so the phone field must still be there. The
  // second one then closes the screen.
  await page.evaluate(() => history.back())
  await picker.waitFor({ state: 'detached' })
  await login.getByPlaceholder('Phone number').waitFor()
  await page.evaluate(() => history.back())
  await waitForScreensClosed(page)
})

test('pays out a red packet that a guest has opened after the login with a code', async () => {
  const page = await app.open()
  // Opens the packet from the test process, as a guest without a login, by calling the exchange at
  // its first line. The page takes no part in it and has to be told the result below.
  const [line = ''] = app.exchange.settings('localhost').lines
  const response = await fetch(line + redPackets.openShared.path, {
    method: 'POST',
    body: new URLSearchParams({ luckyMoneyNo: welcomePacket, secret: 'this phone' }),
  })
  const { luckyMoneyKey } = (await response.json()).data
  // Must be stored before the login, which is when the app claims the packet. The phone gets the
  // same secret that opened it, together with the key from the response.
  await page.evaluate((key) => {
    localStorage.setItem('device:RD_UID', 'this phone')
    localStorage.setItem('device:RD_ID', key)
  }, luckyMoneyKey)

  const login = await openLogin(page)
  await login.getByRole('button', { name: 'Log in with a code' }).tap()
  await login.getByPlaceholder('Phone number').fill('13800000001')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await passCaptcha(login)
  // Starts to listen before the code is submitted, since a response that arrives earlier would be
  // missed. It is awaited after the login has been sent.
  const paid = page.waitForResponse(isResponseOf(redPackets.settle.path))
  await loseResponse(page, auth.loginByCode.path) // the code is used, but the login must still succeed
  await submitCode(page, await app.codeFor('86-13800000001'))
  expect(await readResponse(await paid)).toMatchObject({ code: 0, data: { amount: 5, coin: 'USDT' } })
  await waitForScreensClosed(page)
  expect(await page.evaluate(() => localStorage.getItem('device:RD_ID'))).toBe('')
})
