/*
 * Walks through the ways into an account: a new password, registration, log-in by password or
 * code, and a second step by SMS, mail or authenticator. It also covers how the screens and sheets
 * on the way react to stray taps and the back button. Each test opens its own page on the shared
 * app, and most end with `isBackHome` as proof that the member is in. Web screens are frames, and
 * a frame stays usable while others lie above it, so a test can return to its `login` later.
 */
import type { Frame } from 'playwright-core'
import { auth } from '@common/backend/account'
import { redPackets } from '@common/backend/redPackets'
import { expect, test } from 'vitest'
import { welcomePacket } from '../exchange/activities/redPackets'
import { startApp } from './app'
import { isAnswerOf, loseAnswer, saidIn } from './requests'
import {
  enterWithCode,
  isBackHome,
  openLogin,
  passCaptcha,
  screenAt,
  solvePuzzle,
  toldAfter,
  typeCode,
} from './webScreens'

const app = await startApp()
// Applies to all tests below. It lets `typeCode` be called without a code, while 654321 serves as
// the wrong one.
app.exchange.faults.fixedCodes(true)
const wrongCode = 'The verification code is wrong or has expired.'

test('who has forgotten his password sets a new one and logs in with it', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByRole('button', { name: 'Forgot password?' }).tap()
  const forget = await screenAt(page, 'forget')
  await forget.getByRole('heading', { name: 'Forgot password' }).waitFor()
  await forget.getByRole('tab', { name: 'Email' }).tap()
  await forget.getByPlaceholder('Email address').fill('ben@example.com')
  // The tap is handed over as a function, because it is what makes the puzzle appear.
  await solvePuzzle(page, forget, () => forget.getByRole('button', { name: 'Get code' }).tap(), 'keys')

  const code = await typeCode(page, '654321')
  await code.getByRole('alert').getByText(wrongCode).waitFor()
  // The screen stays open after the wrong code, and the next one is typed into it without
  // requesting another.
  await typeCode(page)

  const password = await screenAt(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Changed77')
  await password.getByPlaceholder('Repeat the new password').fill('Changed77')
  await password.getByRole('button', { name: 'Next' }).tap()

  // This is the frame from the start of the test, which is on top again once the new password is
  // set.
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill('ben@example.com')
  await login.getByPlaceholder('Enter your password').fill('Changed77')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await isBackHome(page)
})

test('who registers with a number that has an account logs in with it, and types it once', async () => {
  const page = await app.open()
  await (await openLogin(page)).getByRole('button', { name: 'Register' }).tap()
  const form = await screenAt(page, 'register')
  await form.getByPlaceholder('Phone number').fill('13800000001')
  await form.getByRole('button', { name: 'Register', exact: true }).tap()
  await passCaptcha(form)
  await form.getByRole('dialog').getByRole('button', { name: 'Log in' }).tap()

  const login = await screenAt(page, 'login')
  // Nothing is typed here: the number has come along from the registration, and the next screen
  // shows it with its country code. No password is needed either, as a code follows.
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await passCaptcha(login)
  await (await screenAt(page, 'regCode')).getByText('86-13800000001').waitFor()
  await typeCode(page)
  await isBackHome(page)
})

test('a slip at registration costs no new code, nor does a phone that closes the app meanwhile', async () => {
  const page = await app.open()
  const register = (form: Frame) => form.getByRole('button', { name: 'Register', exact: true }).tap()
  const openForm = async () => {
    await (await openLogin(page)).getByRole('button', { name: 'Register' }).tap()
    return screenAt(page, 'register')
  }
  const form = await openForm()
  await form.getByPlaceholder('Phone number').fill('13911112222')
  await register(form)
  await passCaptcha(form)
  await (await screenAt(page, 'regCode')).getByText('13911112222').waitFor()

  // Stands for the phone closing the app. What the registration needs to continue has to survive
  // the reload.
  await page.reload()
  // The form is submitted without typing the number or passing the captcha again, and the code
  // from before the reload is still accepted.
  await register(await openForm())
  await typeCode(page)
  await (await screenAt(page, 'password')).getByPlaceholder('Enter your password').fill('mistake')
  // This button belongs to the page around the web screen, so it is looked for in the topmost
  // `.kit-page` and not in the frame.
  await page.locator('.kit-page').last().getByRole('button', { name: 'Back' }).tap()
  const again = await screenAt(page, 'register')
  expect(await again.getByPlaceholder('Phone number').inputValue()).toBe('13911112222')
  // Now registration leads straight to the password, with neither a captcha nor a code, since the
  // number has already been confirmed.
  await register(again)
  const password = await screenAt(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()
  await isBackHome(page)
})

test('a log-in with a second step needs the right code', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByPlaceholder('Phone number').fill('13800000003')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()

  await login.getByRole('button', { name: 'Get code' }).tap()
  // The code can be read only after it has been requested. It is kept while a wrong one is tried,
  // which must not use it up.
  const code = await app.codeFor('86-13800000003')
  await login.getByPlaceholder('Enter the SMS code').fill('654321')
  await toldAfter(() => login.getByRole('button', { name: 'Submit' }).tap(), login.getByText(wrongCode))
  await login.getByPlaceholder('Enter the SMS code').fill(code)
  await login.getByRole('button', { name: 'Submit' }).tap()
  await isBackHome(page)
})

test('whoever logs in with a code is asked for his authenticator as well', async () => {
  const page = await app.open()
  await openLogin(page)
  const code = await enterWithCode(page, 'hugo@example.com')

  // The code is used up, and still counts for a member who has closed the sheet.
  const sheet = code.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Cancel' }).tap()
  // The locator is resolved anew on each use. Without this wait, the next step could still find
  // the sheet that is closing.
  await sheet.waitFor({ state: 'detached' })
  await code.getByRole('button', { name: 'Next' }).tap()
  await sheet.getByPlaceholder('Enter the authenticator code').fill('654321')
  await toldAfter(() => sheet.getByRole('button', { name: 'Submit' }).tap(), code.getByText(wrongCode))
  await sheet.getByPlaceholder('Enter the authenticator code').fill('123456')
  await sheet.getByRole('button', { name: 'Submit' }).tap()
  await isBackHome(page)
})

test('who has lost his authenticator gets in with his password and a code by mail', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill('hugo@example.com')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  const sheet = login.getByRole('dialog')
  await sheet.getByPlaceholder('Enter the authenticator code').waitFor()
  await sheet.getByRole('button', { name: 'Verify by email instead' }).tap()
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  // `codeFor` is evaluated before `fill` runs but after the tap on "Get code", so it reads the
  // code that this sheet has requested.
  await sheet.getByPlaceholder('Enter the email code').fill(await app.codeFor('hugo@example.com'))
  await sheet.getByRole('button', { name: 'Submit' }).tap()
  await isBackHome(page)
})

test('a tap too many does nothing to what it has opened, and a tap beside that closes it', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByPlaceholder('Phone number').fill('13800000003')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  // However long this machine takes for the second tap, the sheet is as new to it as to a person.
  const devtools = await page.context().newCDPSession(page)
  // At a rate of 0.01 an animation of 300 ms takes 30 seconds, so the sheet is still opening when
  // the second tap arrives.
  const slowDown = (playbackRate: number) => devtools.send('Animation.setPlaybackRate', { playbackRate })
  const button = login.getByRole('button', { name: 'Log in', exact: true })
  await button.tap({ trial: true })
  await slowDown(0.01)
  // The position is taken before the tap, while nothing covers the button. The second tap goes to
  // the same spot without looking at what lies there.
  const { x, y } = (await button.boundingBox()) ?? { x: 0, y: 0 }
  await button.tap()
  const sheet = login.getByRole('dialog')
  await sheet.waitFor()
  await page.touchscreen.tap(x + 5, y + 5)
  // Normal speed has to return first, so that the sheet finishes opening and accepts the
  // deliberate tap that follows.
  await slowDown(1)
  await sheet.getByRole('button', { name: 'Verify by email instead' }).tap()

  await page.touchscreen.tap(200, 20) // the native header, dimmed as the rest
  await sheet.waitFor({ state: 'detached' })
  // The tap beside the sheet closes the sheet alone; the log-in below it remains.
  await login.getByPlaceholder('Phone number').waitFor()
})

test('a screen that was started ahead is shown at once, also in place of another', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  // Waits for the frame that was started ahead and has no route yet. If "Register" were tapped
  // earlier, the test could pass or fail without ever using it.
  await expect.poll(() => page.frames().some((frame) => frame.url().endsWith('#/'))).toBe(true)
  await login.getByRole('button', { name: 'Register' }).tap()
  await screenAt(page, 'register')
  await expect.poll(() => page.locator('.web-screen .cover').count(), { timeout: 5000 }).toBe(0)
})

test('the back button closes what lies over a screen before the screen itself', async () => {
  const page = await app.open()
  const login = await openLogin(page)
  await login.getByRole('button', { name: /^Country or region/ }).tap()
  const picker = login.getByRole('dialog')
  await picker.waitFor()
  await page.evaluate(() => history.back())
  // The picker has to be gone before going back again, so that the second step applies to the
  // log-in itself.
  await picker.waitFor({ state: 'detached' })
  await login.getByPlaceholder('Phone number').waitFor()
  await page.evaluate(() => history.back())
  await isBackHome(page)
})

test('who logs in with a code gets what he has found in a red packet before', async () => {
  const page = await app.open()
  const [line = ''] = app.exchange.settings('localhost').lines
  // The packet is opened from the test process, without an account. The answer holds the key with
  // which the find can be claimed later.
  const found = await fetch(line + redPackets.openShared.path, {
    method: 'POST',
    body: new URLSearchParams({ luckyMoneyNo: welcomePacket, secret: 'this phone' }),
  })
  const { luckyMoneyKey } = (await found.json()).data
  // The device id has to equal the `secret` sent above, because the find belongs to that pair.
  // Both are stored before the log-in, which triggers the claim.
  await page.evaluate((key) => {
    localStorage.setItem('device:RD_UID', 'this phone')
    localStorage.setItem('device:RD_ID', key)
  }, luckyMoneyKey)

  const login = await openLogin(page)
  await login.getByRole('button', { name: 'Log in with a code' }).tap()
  await login.getByPlaceholder('Phone number').fill('13800000001')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await passCaptcha(login)
  // Listening starts before the code is typed, since the claim may be answered before the test
  // gets to waiting for it.
  const paid = page.waitForResponse(isAnswerOf(redPackets.settle.path))
  await loseAnswer(page, auth.loginByCode.path) // the code is used up, and the member is in all the same
  await typeCode(page, await app.codeFor('86-13800000001'))
  // The claim has to go through although the answer to the log-in was lost, and it pays out the 5
  // USDT of the welcome packet.
  expect(await saidIn(await paid)).toMatchObject({ code: 0, data: { amount: 5, coin: 'USDT' } })
  await isBackHome(page)
  expect(await page.evaluate(() => localStorage.getItem('device:RD_ID'))).toBe('')
})
