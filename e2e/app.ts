import { chromium, type Locator, type Page } from 'playwright-core'
import { afterAll, afterEach, expect } from 'vitest'
import type { RunningExchange } from '../exchange'
import { startServer, type RunningServer, type ServerOptions } from '../server'
import { openCutter, type Cutter } from './cutting'
import { greetedAt } from './greeted'

export interface RunningApp {
  readonly exchange: RunningExchange
  /** What the exchange has written down so far. */
  readonly log: readonly string[]
  /**
   * Opens the app on a phone of its own: nobody is logged in, and only a newcomer is greeted. `over` a `slowLine` it settles as
   * soon as the page begins to come.
   */
  open(how?: {
    language?: string
    path?: string
    isNewcomer?: boolean
    port?: number
    over?: string
  }): Promise<Page>
  /**
   * A line of its own, which can be cut. Phones that `open` at its port use it. After a cut, a second process serves them
   * if they are `movedOn`.
   */
  cutter(how?: { movedOn: boolean }): Promise<Cutter>
  /** Waits for the code that the exchange "sends" to a mail address or number. Each code is given out once. */
  codeFor(recipient: string): Promise<string>
}

/**
 * The app with a practice exchange behind it, for the journeys of one file: `const app = await startApp()` at its top.
 * It ends with the file, its phones with their test, and what a test has broken at the exchange works for the next one.
 * An error that the app catches nowhere fails the test, and so does whatever its own policy forbids.
 */
export async function startApp(options: ServerOptions = {}): Promise<RunningApp> {
  const log: string[] = []
  const server = await startServer({ exchange: { log: (line) => log.push(line) }, ...options })
  const { exchange } = server
  if (!exchange) throw new Error('journeys need the practice exchange')
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // A camera that shows a moving picture, and whose owner allows everything.
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  })
  const cutters: Cutter[] = []
  let second: RunningServer | undefined
  const pages: Page[] = []
  const errors: Error[] = []

  afterEach(async ({ task }) => {
    const open = pages.splice(0)
    if (task.result?.state === 'fail')
      for (const [index, page] of open.entries()) {
        const path = `dist/failed/${task.name.replace(/\W+/g, '-')}-${index + 1}.png`
        await page.screenshot({ path }).then(
          () => process.stdout.write(`how it looked: ${path}\n`),
          () => {},
        )
      }
    await Promise.all(
      open.map(async (page) => {
        // Requests that a test holds in its hand end with it.
        await page.unrouteAll({ behavior: 'ignoreErrors' })
        await page.context().close()
      }),
    )
    exchange.faults.clear()
    expect(errors.splice(0)).toEqual([])
  })
  afterAll(async () => {
    await browser.close()
    await Promise.all(cutters.map((cutter) => cutter.stop()))
    await Promise.all([server.stop(), second?.stop()])
  })

  return {
    exchange,
    log,
    async open({ language = 'en-US', path = '/', isNewcomer = false, port = server.port, over } = {}) {
      const address = `http://localhost:${port}`
      const context = await browser.newContext({
        viewport: { width: 375, height: 812 },
        deviceScaleFactor: 2,
        hasTouch: true,
        isMobile: true,
        locale: language,
        storageState: isNewcomer ? undefined : greetedAt(address),
        proxy: over ? { server: over } : undefined,
      })
      // Like all limits, it only ends what hangs.
      context.setDefaultTimeout(60_000)
      const page = await context.newPage()
      tapOnlyWhatRests(page)
      pages.push(page)
      page.on('pageerror', (error) => errors.push(error))
      page.on('console', (message) => {
        // Event handlers are complained about while the markup that holds them is being cleaned, too.
        if (/^(?!.*inline event handler).*Content Security Policy/s.test(message.text()))
          errors.push(new Error(message.text()))
      })
      await page.goto(address + path, { waitUntil: over ? 'commit' : 'load' })
      return page
    },
    async cutter({ movedOn } = { movedOn: false }) {
      if (movedOn) second ??= await startServer({ settings: exchange.settings('localhost') })
      const cutter = await openCutter(server.port, movedOn ? second?.port : undefined)
      cutters.push(cutter)
      return cutter
    },
    async codeFor(recipient) {
      const isCode = (line: string) => line.startsWith(`code for ${recipient} `)
      await expect.poll(() => log.some(isCode)).toBe(true)
      const [line = ''] = log.splice(log.findLastIndex(isCode), 1)
      return line.slice(-6)
    },
  }
}

let isTappingCalmly = false

/**
 * While a page slides in, the test driver doesn't look whether its taps reach the frame in it: they get lost, or meet what
 * has moved there meanwhile. Nobody aims at anything sooner than it rests, so all taps wait for that.
 */
function tapOnlyWhatRests(page: Page): void {
  if (isTappingCalmly) return
  isTappingCalmly = true
  const locators = Object.getPrototypeOf(page.locator('html')) as Locator
  for (const action of ['tap', 'hover'] as const) {
    const act = locators[action]
    locators[action] = async function (this: Locator, options) {
      await this.waitFor({ timeout: options?.timeout })
      await this.page().waitForFunction(framesRest, undefined, { timeout: options?.timeout })
      return act.call(this, options)
    }
  }
}

/** Runs in the app. */
function framesRest(): boolean {
  return [...document.querySelectorAll('.kit-layer:not(.kit-covered):has(iframe)')].every(
    (layer) =>
      getComputedStyle(layer).transform === 'none' &&
      (!layer.matches('.opened') || getComputedStyle(layer, '::after').visibility === 'hidden'),
  )
}
