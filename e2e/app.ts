import { chromium, type Locator, type Page } from 'playwright-core'
import { afterAll, afterEach, expect } from 'vitest'
import type { RunningExchange } from '../exchange'
import { startServer, type RunningServer, type ServerOptions } from '../server'
import { openCuttableProxy, type CuttableProxy } from './cuttableProxy'
import { returningUserAt } from './returningUser'

export interface RunningApp {
  readonly exchange: RunningExchange
  readonly log: readonly string[]
  /**
   * Opens the app on a new phone, logged out and without the guides for newcomers, unless `isNewcomer`. With `proxyAddress`
   * (see `openSlowNetwork`) it resolves as soon as the page starts to load.
   */
  open(options?: {
    language?: string
    path?: string
    isNewcomer?: boolean
    port?: number
    proxyAddress?: string
  }): Promise<Page>
  /**
   * Creates a proxy whose connections can be cut, for phones that `open` at its port. After a cut it leads to a second server
   * process if `hasSecondServer` is set.
   */
  openProxy(options?: { hasSecondServer?: boolean }): Promise<CuttableProxy>
  /** Waits for the code that the exchange "sends" to a mail address or number. Returns each code once. */
  codeFor(recipient: string): Promise<string>
  /** Returns the address of a shop's page with a payment code over this amount. */
  merchantPage(amount: number): string
}

/**
 * Starts the app and a practice exchange for the tests of one file: `const app = await startApp()` at its top. Phones and
 * faults of the exchange end with each test. Uncaught errors and violations of the content security policy fail the test.
 */
export async function startApp(options: ServerOptions = {}): Promise<RunningApp> {
  const log: string[] = []
  const server = await startServer({ exchange: { log: (line) => log.push(line) }, ...options })
  const { exchange } = server
  if (!exchange) throw new Error('end-to-end tests need the practice exchange')
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // A fake camera, with all permissions granted.
    args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
  })
  const proxies: CuttableProxy[] = []
  let secondServer: RunningServer | undefined
  const pages: Page[] = []
  const errors: Error[] = []

  afterEach(async ({ task }) => {
    const open = pages.splice(0)
    if (task.result?.state === 'fail')
      for (const [index, page] of open.entries()) {
        const path = `dist/failed/${task.name.replace(/\W+/g, '-')}-${index + 1}.png`
        await page.screenshot({ path }).then(
          () => process.stdout.write(`screenshot: ${path}\n`),
          () => {},
        )
      }
    await Promise.all(
      open.map(async (page) => {
        // Ends requests that the test has held back.
        await page.unrouteAll({ behavior: 'ignoreErrors' })
        await page.context().close()
      }),
    )
    exchange.faults.clear()
    expect(errors.splice(0)).toEqual([])
  })
  afterAll(async () => {
    await browser.close()
    await Promise.all(proxies.map((proxy) => proxy.stop()))
    await Promise.all([server.stop(), secondServer?.stop()])
  })

  return {
    exchange,
    log,
    async open({
      language = 'en-US',
      path = '/',
      isNewcomer = false,
      port = server.port,
      proxyAddress,
    } = {}) {
      const address = `http://localhost:${port}`
      const context = await browser.newContext({
        viewport: { width: 375, height: 812 },
        deviceScaleFactor: 2,
        hasTouch: true,
        isMobile: true,
        locale: language,
        storageState: isNewcomer ? undefined : returningUserAt(address),
        proxy: proxyAddress ? { server: proxyAddress } : undefined,
      })
      // Only ends steps that hang.
      context.setDefaultTimeout(60_000)
      const page = await context.newPage()
      delayTapsWhileMoving(page)
      pages.push(page)
      page.on('pageerror', (error) => errors.push(error))
      page.on('console', (message) => {
        // The browser also reports event handlers in markup that is just being sanitized.
        if (/^(?!.*inline event handler).*Content Security Policy/s.test(message.text()))
          errors.push(new Error(message.text()))
      })
      await page.goto(address + path, { waitUntil: proxyAddress ? 'commit' : 'load' })
      return page
    },
    async openProxy({ hasSecondServer = false } = {}) {
      if (hasSecondServer) secondServer ??= await startServer({ settings: exchange.settings('localhost') })
      const proxy = await openCuttableProxy(server.port, hasSecondServer ? secondServer?.port : undefined)
      proxies.push(proxy)
      return proxy
    },
    async codeFor(recipient) {
      const isCode = (line: string) => line.startsWith(`code for ${recipient} `)
      await expect.poll(() => log.some(isCode)).toBe(true)
      const [line = ''] = log.splice(log.findLastIndex(isCode), 1)
      return line.slice(-6)
    },
    merchantPage(amount) {
      const line = log.find((line) => line.startsWith('merchant codes')) ?? ''
      const page = new URL(line.split(' ').at(-1) ?? '')
      page.searchParams.set('amount', String(amount))
      return page.href
    },
  }
}

let isTapPatched = false

/**
 * Playwright doesn't check whether a tap reaches a frame in a page that is still sliding in, so that taps get lost or hit
 * another element. All taps wait until the page has stopped.
 */
function delayTapsWhileMoving(page: Page): void {
  if (isTapPatched) return
  isTapPatched = true
  const locators = Object.getPrototypeOf(page.locator('html')) as Locator
  for (const action of ['tap', 'hover'] as const) {
    const act = locators[action]
    locators[action] = async function (this: Locator, options) {
      await this.waitFor({ timeout: options?.timeout })
      await this.page().waitForFunction(areFramesStill, undefined, { timeout: options?.timeout })
      return act.call(this, options)
    }
  }
}

/** Runs in the app. */
function areFramesStill(): boolean {
  return [...document.querySelectorAll('.kit-layer:not(.kit-covered):has(iframe)')].every(
    (layer) =>
      getComputedStyle(layer).transform === 'none' &&
      (!layer.matches('.opened') || getComputedStyle(layer, '::after').visibility === 'hidden'),
  )
}
