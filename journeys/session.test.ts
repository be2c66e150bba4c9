/*
 * Checks that the app and its web screens agree on who is logged in, through registration,
 * password log-in, reload, log-out and a session ended by the exchange. The web screens are frames
 * inside the app's page, so the helpers find them by route and read what they were told. Both
 * tests share one app and one exchange. Ending the sessions there comes last.
 */
import type { Frame, Page, Response } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'

// Without the outside captcha service, people prove themselves with the exchange's own puzzle.
const app = await startApp({ settings: { captcha: { script: '' } } })
// The registration types 123456 without looking up a code, which relies on this.
app.exchange.faults.fixedCodes(true)

/** Taps one of the shortcuts that people put on their home tab. */
const tapShortcut = (page: Page, code: string) =>
  page.evaluate((shortcut) => {
    // Vue leaves the app on its root element, and Pinia keeps its stores by id in `_s`. The
    // callback runs in the browser and can't see this module's variables, so the code is handed
    // over as an argument.
    interface Mounted {
      __vue_app__: { config: { globalProperties: { $pinia: { _s: Map<string, Shortcuts> } } } }
    }
    interface Shortcuts {
      clickTab(shortcut: { code: string; needLogin: boolean }): void
    }
    const mounted = document.getElementById('app') as unknown as Mounted
    const { $pinia } = mounted.__vue_app__.config.globalProperties
    // If that store is missing nothing is tapped, and the caller's wait for a screen fails
    // instead.
    $pinia._s.get('user')?.clickTab({ code: shortcut, needLogin: true })
  }, code)

/** The web screen that has been opened last, on one of its routes. */
async function screenAt(page: Page, route: string): Promise<Frame> {
  const isThere = (frame: Frame) => frame.url().includes(`#/${route}`) && !frame.isDetached()
  await expect.poll(() => page.frames().some(isThere), { timeout: 20_000 }).toBe(true)
  // The frame may have gone since the poll saw it, hence the check that follows.
  const frame = page.frames().findLast(isThere)
  if (!frame) throw new Error(`no web screen at ${route}`)
  return frame
}

/**
 * A preflight to the same path is answered too, but its method is OPTIONS.
 */
const isAnswerOf = (path: string) => (response: Response) =>
  response.url().includes(path) && response.request().method() === 'POST'

/** Drops the piece of the puzzle where it belongs. */
async function solvePuzzle(page: Page, screen: Frame, ask: () => Promise<void>) {
  // Waiting begins before the tap, as a quick answer would otherwise be missed.
  const drawn = page.waitForResponse(isAnswerOf('/uc/getYZMPic'))
  await ask()
  const { gap } = (await (await drawn).json()).data
  const picture = screen.locator('.picture img').first()
  await expect
    .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)
  // The gap is given in the picture's own pixels, the mouse moves in those of the page. The poll
  // above ensures that the natural width isn't 0.
  const scale = await picture.evaluate((image: HTMLImageElement) => image.clientWidth / image.naturalWidth)
  const handle = await screen.getByRole('button', { name: 'Slide to complete' }).boundingBox()
  if (!handle) throw new Error('there is nothing to slide')
  const [x, y] = [handle.x + handle.width / 2, handle.y + handle.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  // A picture 300 wide but shown at 270 has a scale of 0.9: a gap at 150 lies at 135 on the page,
  // and the piece, already 25 inside, is dragged 110.
  await page.mouse.move(x + gap * scale - pieceStart, y, { steps: 8 })
  await page.mouse.up()
}

/** The piece lies this far inside the picture before it is moved. */
const pieceStart = 25

/** Who does a web screen think that it is shown to? Opens one to find out. */
async function memberOnWebScreen(page: Page): Promise<string> {
  // As with the puzzle, listening comes before the tap that causes the request.
  const record = page.waitForResponse(isAnswerOf('/uc/member/my-info'))
  await tapShortcut(page, 'setup')
  const { data } = await (await record).json()
  await page.keyboard.press('Escape')
  return data.username
}

const isBackHome = (page: Page) =>
  expect.poll(() => page.locator('.web-screen').count(), { timeout: 20_000 }).toBe(0)

/**
 * A reload drops whatever was only in memory, so what is still known afterwards was stored. The
 * tab bar shows that the app is ready for the next shortcut.
 */
async function restart(page: Page) {
  await page.reload()
  await page.locator('nav button').first().waitFor()
}

/** The app asks who is there, and no web screen knows it either. */
async function isLoggedOut(page: Page) {
  await tapShortcut(page, 'kyc')
  const login = await screenAt(page, 'login')
  const known = await login.evaluate(() => {
    const link = parent.linkOf?.(window)
    return [link?.session.getItem('quon_token') ?? '', link?.cookies.get('quon_token')]
  })
  // A missing link would give an empty text and `undefined`, which fails here, so the check can't
  // pass for want of a link.
  expect(known).toEqual(['', ''])
}

test('who registers is logged in everywhere until he logs out', async () => {
  const page = await app.open()
  const mail = 'dora@example.com'

  await tapShortcut(page, 'kyc')
  const login = await screenAt(page, 'login')
  await login.getByRole('button', { name: 'Register' }).tap()
  const register = await screenAt(page, 'register')
  await register.getByRole('tab', { name: 'Email' }).tap()
  await register.getByPlaceholder('Email address').fill(mail)
  await solvePuzzle(page, register, () => register.getByRole('button', { name: 'Register' }).tap())

  const code = await screenAt(page, 'regCode')
  await code.getByRole('textbox').first().fill('123456')
  await code.getByRole('button', { name: 'Next' }).tap()
  const password = await screenAt(page, 'password')
  await password.getByPlaceholder('Enter your password').fill('Practice1')
  await password.getByRole('button', { name: 'Next' }).tap()

  await isBackHome(page)
  expect(await memberOnWebScreen(page)).toBe(mail)

  await restart(page)
  expect(await memberOnWebScreen(page)).toBe(mail)

  // As the screens for a closed account and a new password do.
  await tapShortcut(page, 'setup')
  const settings = await screenAt(page, 'setup')
  // Sends the message from inside the frame, the way a web screen would.
  await settings.evaluate(() => parent.linkOf?.(window)?.post('{"action":"logout"}'))
  await isLoggedOut(page)
  await restart(page)
  // Once more after a reload, in case the log-out cleared the memory but not the storage.
  await isLoggedOut(page)
})

test('who logs in with a password stays until the exchange ends the session', async () => {
  const page = await app.open()
  await tapShortcut(page, 'kyc')
  const login = await screenAt(page, 'login')
  await login.getByRole('tab', { name: 'Email' }).tap()
  await login.getByPlaceholder('Email address').fill('ben@example.com')
  await login.getByPlaceholder('Enter your password').fill('Practice1')
  await login.getByRole('button', { name: 'Log in', exact: true }).tap()
  await isBackHome(page)
  expect(await memberOnWebScreen(page)).toBe('ben@example.com')

  // Nothing is tapped after this: the app has to notice by itself.
  app.exchange.faults.endSessions()
  await page.getByText('Your session has ended').waitFor()
  await isLoggedOut(page)
})
