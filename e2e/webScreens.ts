import type { Frame, Locator, Page } from 'playwright-core'
import { expect } from 'vitest'
import type { RunningApp } from './app'
import { isResponseOf, readResponse } from './requests'
import { tapShortcut } from './shortcut'

export { tapShortcut }

/** Waits until the latest web screen shows this route and accepts taps. */
export async function waitForScreen(page: Page, route: string): Promise<Frame> {
  const isThere = (frame: Frame) => frame.url().includes(`#/${route}`) && !frame.isDetached()
  // A page accepts no taps while it opens, and a closing one may still be there.
  const isOpen = async () => (await page.evaluate(isFrontPageTappable)) && page.frames().some(isThere)
  await expect.poll(isOpen).toBe(true)
  const frame = page.frames().findLast(isThere)
  if (!frame) throw new Error(`no web screen at ${route}`)
  await waitForCaptcha(frame)
  return frame
}

/** The captcha frame of some screens loads a moment later. A field loses the focus, and what is typed, while it loads. */
async function waitForCaptcha(screen: Frame): Promise<void> {
  await screen.locator('#app > *').first().waitFor({ state: 'attached' })
  // Or the browser's error page.
  const captcha = () =>
    screen.childFrames().find((frame) => /captcha\.html$|^chrome-error:/.test(frame.url()))
  if (await screen.locator('div.service').count())
    await expect.poll(() => captcha()?.evaluate(() => document.readyState)).toBe('complete')
}

/** A page accepts no taps until its opening animation has ended. */
export const waitUntilTappable = (page: Page) =>
  expect.poll(() => page.evaluate(isFrontPageTappable)).toBe(true)

/** Lists ignore taps for a moment after a row has been added, removed or moved. */
export const waitForStillRows = (screen: Page | Frame) => screen.waitForFunction(areRowsStill, Math.random())

/** Runs in the app. `call` separates the calls from each other. */
function areRowsStill(call: number): boolean {
  const rows = [...document.querySelectorAll('.record, .order-row, .position-card')]
  const places = rows.map((row) => row.getBoundingClientRect().top)
  const last = (Reflect.get(window, 'lastRows') ?? {}) as Partial<Record<'call' | 'at', number>> & {
    rows?: Element[]
    places?: number[]
  }
  const hasMoved =
    call !== last.call ||
    rows.length !== last.rows?.length ||
    rows.some((row, index) => row !== last.rows?.[index] || places[index] !== last.places?.[index])
  if (hasMoved) Reflect.set(window, 'lastRows', { call, rows, places, at: performance.now() })
  return !hasMoved && performance.now() - (last.at ?? 0) > 900
}

/** Repeats a tap until it has an effect, for rows that prices can move at any time. */
export const tapUntil = (target: Locator, hasWorked: () => boolean | Promise<boolean>) =>
  expect
    .poll(
      async () => {
        if (await hasWorked()) return true
        await target.tap({ timeout: 1000 }).catch(() => {})
        return hasWorked()
      },
      { interval: 1000 },
    )
    .toBe(true)

/** Runs in the app. */
function isFrontPageTappable(): boolean {
  const layer = [...document.querySelectorAll('.kit-page')].at(-1)
  if (!layer) return false
  const { content, visibility } = getComputedStyle(layer, '::after')
  // A restarted page has no opening animation.
  return visibility === 'hidden' || (content === 'none' && layer.querySelector('iframe') !== null)
}

/** Finds one of the five tabs. The home tab has shortcuts with the same names. */
export const tabButton = (page: Page, name: string) => page.locator('.kit-tab-item', { hasText: name })

/** Runs an action and waits for its toast. Starts waiting before the action, since toasts disappear by themselves. */
export const runAndWaitFor = <Result>(action: () => Promise<Result>, notice: Locator) =>
  Promise.all([notice.waitFor(), action()])

/** Waits until any price in the list of pairs changes. */
export async function waitForPriceChange(page: Page): Promise<void> {
  const pairs = page.getByRole('listitem').filter({ hasText: '%' })
  await pairs.first().waitFor()
  const before = await pairs.allInnerTexts()
  await expect.poll(() => pairs.allInnerTexts()).not.toEqual(before)
}

export async function openLogin(page: Page): Promise<Frame> {
  await page.getByRole('button', { name: 'Log in', exact: true }).tap()
  return waitForScreen(page, 'login')
}

export async function logIn(page: Page, mail: string) {
  await openLogin(page)
  await completeLogin(page, mail)
}

/** Logs in on the open login screen, and waits until no web screen is open. */
export async function completeLogin(page: Page, mail: string) {
  await submitLogin(page, mail)
  await waitForScreensClosed(page)
}

export async function submitLogin(page: Page, mail: string) {
  const login = await waitForScreen(page, 'login')
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill(mail)
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
}

/** Logs in, opens the futures tab and closes the notice above it. */
export async function openFutures(page: Page) {
  await logIn(page, 'anna@example.com')
  await tabButton(page, 'Futures').tap()
  await page.locator('.notice-card, aside').getByRole('button', { name: 'Close' }).tap()
}

export const passCaptcha = (screen: Frame) =>
  screen.frameLocator('iframe').getByRole('button', { name: "I'm not a robot" }).tap()

export async function completeRegistration(app: Pick<RunningApp, 'codeFor'>, page: Page, mail: string) {
  const form = await waitForScreen(page, 'register')
  await form.getByRole('tab', { name: 'Email' }).tap()
  await form.getByPlaceholder('Email address').fill(mail)
  await form.getByRole('button', { name: 'Register', exact: true }).tap()
  await passCaptcha(form)
  await submitCode(page, await app.codeFor(mail))
  const password = await waitForScreen(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()
  await waitForScreensClosed(page)
}

/** Logs in on the open login screen with a code by mail. */
export async function logInWithCode(page: Page, mail: string): Promise<Frame> {
  const login = await waitForScreen(page, 'login')
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill(mail)
  await login.getByRole('button', { name: 'Log in with a code' }).tap()
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await passCaptcha(login)
  return submitCode(page)
}

export async function submitCode(page: Page, code = '123456'): Promise<Frame> {
  const form = await waitForScreen(page, 'regCode')
  await form.getByRole('textbox').first().fill(code)
  await form.getByRole('button', { name: 'Next' }).tap()
  return form
}

export async function expectLoggedOut(screen: Frame) {
  const tokens = await screen.evaluate(() => {
    const link = parent.linkOf?.(window)
    return [link?.session.getItem('quon_token') ?? '', link?.cookies.get('quon_token')]
  })
  expect(tokens).toEqual(['', ''])
}

export async function solvePuzzle(
  page: Page,
  screen: Frame,
  requestCode: () => Promise<void>,
  method: 'finger' | 'keys' = 'finger',
) {
  const response = page.waitForResponse(isResponseOf('/uc/getYZMPic'))
  await requestCode()
  const { gap } = (await readResponse(await response)).data
  const picture = screen.locator('.picture img').first()
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)
  const scale = await picture.evaluate((image: HTMLImageElement) => image.clientWidth / image.naturalWidth)
  const distance = gap * scale - pieceOffsetPx
  const knob = screen.getByRole('slider', { name: 'Slide to complete' })
  if (method === 'keys') {
    while (Number(await knob.getAttribute('aria-valuenow')) < distance - 2) await knob.press('ArrowRight')
    return knob.press('Enter')
  }
  await knob.hover()
  const handle = await knob.boundingBox()
  if (!handle) throw new Error('there is nothing to slide')
  const [x, y] = [handle.x + handle.width / 2, handle.y + handle.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + distance, y, { steps: 8 })
  await page.mouse.up()
}

/** The initial distance of the piece from the edge of the picture. */
const pieceOffsetPx = 25

export const waitForScreensClosed = (page: Page) =>
  expect.poll(() => page.locator('.web-screen').count()).toBe(0)

/** Goes back until no web screen is open. */
export const goBackHome = (page: Page) =>
  expect
    .poll(
      async () => {
        const openScreens = await page.locator('.web-screen').count()
        if (openScreens) await page.goBack()
        return openScreens
      },
      { interval: 600 },
    )
    .toBe(0)

export async function openRoute(page: Page, route: string): Promise<Frame> {
  await tapShortcut(page, 'setup', false)
  const settings = await waitForScreen(page, 'setup')
  await settings.evaluate(
    (path) => parent.linkOf?.(window)?.replace(path),
    `/pages/exchange/common?page=${route}`,
  )
  return waitForScreen(page, route.replace(/&.*/, ''))
}

/** Simulates switching to another app, or back. */
export const setAppHidden = (page: Page, isHidden: boolean) =>
  page.evaluate((isHidden) => {
    Object.defineProperty(document, 'hidden', { value: isHidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, isHidden)

/**
 * Taps a button of an order notice as soon as it accepts taps. Clicks by script, because the notice disappears after a few
 * seconds.
 */
export async function tapBanner(page: Page, name: string): Promise<void> {
  await page.waitForFunction((name) => {
    const frame = document.querySelector<HTMLIFrameElement>('iframe[src*=notication]')
    const layer = frame?.closest<HTMLElement>('.kit-layer')
    if (!layer || layer.matches('.kit-covered') || layer.style.pointerEvents) return false
    const buttons = Array.from(frame?.contentDocument?.querySelectorAll('button') ?? [])
    const button = buttons.find(({ textContent }) => textContent === name)
    button?.click()
    return button !== undefined
  }, name)
}
