import type { Frame, Locator, Page } from 'playwright-core'
import { expect } from 'vitest'
import type { RunningApp } from './app'
import { isAnswerOf, saidIn } from './requests'
import { tapShortcut } from './shortcut'

export { tapShortcut }

/** The web screen that has been opened last, on one of its routes. */
export async function screenAt(page: Page, route: string): Promise<Frame> {
  const isThere = (frame: Frame) => frame.url().includes(`#/${route}`) && !frame.isDetached()
  // While its page is being opened it takes no taps yet, and one that is leaving may still be there.
  const isOpen = async () => (await page.evaluate(takesTaps)) && page.frames().some(isThere)
  await expect.poll(isOpen).toBe(true)
  const frame = page.frames().findLast(isThere)
  if (!frame) throw new Error(`no web screen at ${route}`)
  await hasItsGuest(frame)
  return frame
}

/**
 * The captcha service's frame joins some screens a moment later. A field that gets the focus in the very milliseconds in
 * which the browser brings such a frame in loses it again, and what the test driver types is lost with it.
 */
async function hasItsGuest(screen: Frame): Promise<void> {
  await screen.locator('#app > *').first().waitFor({ state: 'attached' })
  // Or what the browser shows in its place on a bad line.
  const guest = () => screen.childFrames().find((frame) => /captcha\.html$|^chrome-error:/.test(frame.url()))
  if (await screen.locator('div.service').count())
    await expect.poll(() => guest()?.evaluate(() => document.readyState)).toBe('complete')
}

/** The page in front has come to rest: until then it takes no taps. */
export const isAtRest = (page: Page) => expect.poll(() => page.evaluate(takesTaps)).toBe(true)

/** Rows that have just moved take no taps: nobody can have seen them. */
export const rowsAtRest = (page: Page) => page.waitForTimeout(900)

/** Runs in the app. */
function takesTaps(): boolean {
  const layer = [...document.querySelectorAll('.kit-page')].at(-1)
  return layer !== undefined && getComputedStyle(layer, '::after').visibility === 'hidden'
}

/** One of the five tabs. The home tab has shortcuts of the same names. */
export const tabOf = (page: Page, name: string) => page.locator('.kit-tab-item', { hasText: name })

/** Does something that is answered by a short notice. That leaves by itself, so the look-out for it begins before. */
export const toldAfter = <Result>(act: () => Promise<Result>, notice: Locator) =>
  Promise.all([notice.waitFor(), act()])

/** From the home tab, as long as nobody is logged in. */
export async function openLogin(page: Page): Promise<Frame> {
  await page.getByRole('button', { name: 'Log in', exact: true }).tap()
  return screenAt(page, 'login')
}

export async function logIn(page: Page, mail: string) {
  await openLogin(page)
  await enterAs(page, mail)
}

/** On the log-in screen that is open already. Below it there is nothing but the app's own. */
export async function enterAs(page: Page, mail: string) {
  await giveNames(page, mail)
  await isBackHome(page)
}

/** The same, wherever that leads back to. */
export async function giveNames(page: Page, mail: string) {
  const login = await screenAt(page, 'login')
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill(mail)
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
}

/** The outside service believes any user who says that he is a person. */
export const passCaptcha = (screen: Frame) =>
  screen.frameLocator('iframe').getByRole('button', { name: "I'm not a robot" }).tap()

/** A guest whom something has led to the registration becomes a member. */
export async function joinAs(app: Pick<RunningApp, 'codeFor'>, page: Page, mail: string) {
  const form = await screenAt(page, 'register')
  await form.getByRole('tab', { name: 'Email' }).tap()
  await form.getByPlaceholder('Email address').fill(mail)
  await form.getByRole('button', { name: 'Register', exact: true }).tap()
  await passCaptcha(form)
  await typeCode(page, await app.codeFor(mail))
  const password = await screenAt(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()
  await isBackHome(page)
}

/** On the log-in screen that is open already, with a code by mail. */
export async function enterWithCode(page: Page, mail: string): Promise<Frame> {
  const login = await screenAt(page, 'login')
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill(mail)
  await login.getByRole('button', { name: 'Log in with a code' }).tap()
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await passCaptcha(login)
  return typeCode(page)
}

/** On the screen that asks for what has come by phone or mail. */
export async function typeCode(page: Page, code = '123456'): Promise<Frame> {
  const typing = await screenAt(page, 'regCode')
  await typing.getByRole('textbox').first().fill(code)
  await typing.getByRole('button', { name: 'Next' }).tap()
  return typing
}

/** No session has been left behind for a web screen. */
export async function knowsNobody(screen: Frame) {
  const known = await screen.evaluate(() => {
    const link = parent.linkOf?.(window)
    return [link?.session.getItem('quon_token') ?? '', link?.cookies.get('quon_token')]
  })
  expect(known).toEqual(['', ''])
}

/** Drops the piece of the puzzle where it belongs. */
export async function solvePuzzle(
  page: Page,
  screen: Frame,
  ask: () => Promise<void>,
  by: 'finger' | 'keys' = 'finger',
) {
  const drawn = page.waitForResponse(isAnswerOf('/uc/getYZMPic'))
  await ask()
  const { gap } = (await saidIn(await drawn)).data
  const picture = screen.locator('.picture img').first()
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)
  const scale = await picture.evaluate((image: HTMLImageElement) => image.clientWidth / image.naturalWidth)
  const way = gap * scale - pieceStart
  const knob = screen.getByRole('slider', { name: 'Slide to complete' })
  if (by === 'keys') {
    while (Number(await knob.getAttribute('aria-valuenow')) < way - 2) await knob.press('ArrowRight')
    return knob.press('Enter')
  }
  await knob.hover()
  const handle = await knob.boundingBox()
  if (!handle) throw new Error('there is nothing to slide')
  const [x, y] = [handle.x + handle.width / 2, handle.y + handle.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  await page.mouse.move(x + way, y, { steps: 8 })
  await page.mouse.up()
}

/** The piece lies this far inside the picture before it is moved. */
const pieceStart = 25

/** All web screens are closed. */
export const isBackHome = (page: Page) => expect.poll(() => page.locator('.web-screen').count()).toBe(0)

/** A web screen that its native page has a link to. */
export async function openRoute(page: Page, route: string): Promise<Frame> {
  await tapShortcut(page, 'setup', false)
  const settings = await screenAt(page, 'setup')
  await settings.evaluate(
    (path) => parent.linkOf?.(window)?.replace(path),
    `/pages/exchange/common?page=${route}`,
  )
  return screenAt(page, route.replace(/&.*/, ''))
}

/** Goes to another app, or comes back. */
export const leaveApp = (page: Page, isHidden: boolean) =>
  page.evaluate((isHidden) => {
    Object.defineProperty(document, 'hidden', { value: isHidden, configurable: true })
    document.dispatchEvent(new Event('visibilitychange'))
  }, isHidden)

/**
 * Taps a button of the banner that tells of an order, in the moment from which it takes taps: it lets them through while
 * it comes in, and is soon gone again.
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
