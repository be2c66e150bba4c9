/*
 * Measures how long a user waits on a slow network for the login form, the total and several
 * screens. The login form gets a new phone and a slow proxy in each round. All else happens on one
 * logged-in phone, whose network is switched through the devtools. There the order matters:
 * `measureTotal` leaves the slow network on, and the screens are measured after a pause at full
 * speed.
 */
import type { Page } from 'playwright-core'
import { tapShortcut } from '../e2e/shortcut'
import { openSlowNetwork } from '../e2e/slowNetwork'
import { clearBrowserCache, logIn } from './member'
import { measureTapMarkTo } from './screens'
import type { Bench, Phone, BenchContext } from './context'
import { measureScreenOpening } from './web'

const rounds = 3

/** 400 kbit/s, and 400 ms until a response begins. */
const slowNetwork = { offline: false, latency: 400, downloadThroughput: 50_000, uploadThroughput: 50_000 }
/**
 * A throughput of -1 turns the limit off.
 */
const fullSpeed = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: -1 }

/** How long screens take to open on a slow network. */
export default {
  name: 'slow',
  async run(context) {
    const forms: number[] = []
    for (let round = 0; round < rounds; round++) forms.push(await measureLoginForm(context))
    context.report('slow: login form, 4 s after the start', forms, 'ms', { atMost: 3000 })

    const device = await context.openPhone()
    await logIn(device.page, context.address)
    await device.page.waitForTimeout(5000)
    const totals: number[] = []
    const coins: number[] = []
    const screens: Record<string, number[]> = { kyc: [], setup: [], p2p: [], reward: [] }
    for (let round = 0; round < rounds; round++) {
      totals.push(await measureTotal(context, device))
      // Lets the rest of the start load quickly, so that it doesn't compete with the screens
      // measured next.
      await device.devtools.send('Network.emulateNetworkConditions', fullSpeed)
      await device.page.waitForTimeout(8000)
      await device.devtools.send('Network.emulateNetworkConditions', slowNetwork)
      coins.push(await measureDepositCoins(device.page))
      await goBack(device.page)
      // The keys are the shortcuts to tap; the arrays are filled in place and reported after the
      // last round.
      for (const [shortcut, times] of Object.entries(screens)) {
        times.push(await measureScreenOpening(device, shortcut))
        await goBack(device.page)
      }
    }
    await device.close()
    context.report("slow: a member's total, from the start", totals, 'ms', { atMost: 7000 })
    context.report('slow: the coins to pay in', coins, 'ms', { atMost: 2500 })
    for (const [shortcut, times] of Object.entries(screens))
      context.report(`slow: web screen "${shortcut}"`, times, 'ms', { atMost: 1500 })
  },
} satisfies Bench

async function measureLoginForm({ address, openPhone }: BenchContext): Promise<number> {
  // Prices compete with the form, and the browser's own throttling doesn't slow down sockets.
  const network = await openSlowNetwork()
  const { page, close } = await openPhone({ proxy: network.address })
  // Returns when the response begins and not when the page has loaded, so the 4 s that follow
  // include the loading.
  await page.goto(address, { waitUntil: 'commit' })
  await page.waitForTimeout(4000)
  const shown = page.evaluate(measureTapMarkTo, 'input')
  // Sets the mark that `measureTapMarkTo` waits for. It captures on the window, so it comes before
  // the button's own handlers.
  await page.evaluate(() => addEventListener('click', () => performance.mark('tap'), { capture: true }))
  await page.getByRole('button', { name: 'Log in', exact: true }).tap()
  const time = await shown
  await close()
  network.stop()
  return time
}

async function measureTotal({ address }: BenchContext, phone: Phone): Promise<number> {
  const { page, devtools } = phone
  // The stored total would be shown at once.
  await page.evaluate(() => {
    // `Object.keys` returns a list of its own, so removing keys on the way skips none.
    for (const key of Object.keys(localStorage)) if (key.includes('USER_TOTAL')) localStorage.removeItem(key)
  })
  // Has to come after the removal: it leaves the app for an empty page, where the app's storage
  // can't be reached.
  await clearBrowserCache(phone)
  await devtools.send('Network.emulateNetworkConditions', slowNetwork)
  await page.goto(address, { waitUntil: 'commit' })
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const check = () => {
          const text = document.querySelector('.home .total')?.textContent ?? ''
          // The first digit counts as the total. `performance.now()` runs from the start of the
          // navigation, so no start time has to be subtracted.
          if (/\d/.test(text)) resolve(performance.now())
          else requestAnimationFrame(check)
        }
        check()
      }),
  )
}

async function measureDepositCoins(page: Page): Promise<number> {
  const shown = page.evaluate(measureTapMarkTo, 'button.coin')
  await tapShortcut(page, 'recharge')
  return shown
}

async function goBack(page: Page): Promise<void> {
  // Gives the screen time to settle before it is closed.
  await page.waitForTimeout(2000)
  await page.keyboard.press('Escape')
  await page.waitForTimeout(1000)
}
