import type { Page } from 'playwright-core'
import { tapShortcut } from '../journeys/shortcut'
import { forgetFiles, logIn } from './member'
import { timeTo } from './screens'
import type { Bench, Phone, Stand } from './stand'
import { timeOfScreen } from './web'

const rounds = 3

/** 400 kbit/s, and 400 ms until an answer begins. What matters here is what has to travel, and in which order. */
const badLine = { offline: false, latency: 400, downloadThroughput: 50_000, uploadThroughput: 50_000 }
const goodLine = { offline: false, latency: 0, downloadThroughput: -1, uploadThroughput: -1 }

/** How long people wait for what they have tapped, on a train. */
export default {
  name: 'slow',
  async run(stand) {
    const forms: number[] = []
    for (let round = 0; round < rounds; round++) forms.push(await logInForm(stand))
    stand.figure('slow: log-in form, 4 s after the start', forms, 'ms', { atMost: 3000 })

    const his = await stand.phone()
    await logIn(his.page, stand.address)
    await his.page.waitForTimeout(5000)
    const totals: number[] = []
    const coins: number[] = []
    const screens: Record<string, number[]> = { kyc: [], setup: [], p2p: [], reward: [] }
    for (let round = 0; round < rounds; round++) {
      totals.push(await totalAfterStart(stand, his))
      await his.devtools.send('Network.emulateNetworkConditions', goodLine)
      await his.page.waitForTimeout(8000)
      await his.devtools.send('Network.emulateNetworkConditions', badLine)
      coins.push(await coinsToPayIn(his.page))
      await goBack(his.page)
      for (const [shortcut, times] of Object.entries(screens)) {
        times.push(await timeOfScreen(his, shortcut))
        await goBack(his.page)
      }
    }
    await his.close()
    stand.figure("slow: a member's total, from the start", totals, 'ms', { atMost: 7000 })
    stand.figure('slow: the coins to pay in', coins, 'ms', { atMost: 2500 })
    for (const [shortcut, times] of Object.entries(screens))
      stand.figure(`slow: web screen "${shortcut}"`, times, 'ms', { atMost: 1500 })
  },
} satisfies Bench

async function logInForm({ address, phone }: Stand): Promise<number> {
  const { page, devtools, close } = await phone()
  await devtools.send('Network.emulateNetworkConditions', badLine)
  await page.goto(address, { waitUntil: 'commit' })
  await page.waitForTimeout(4000)
  const shown = page.evaluate(timeTo, 'input')
  await page.evaluate(() => addEventListener('click', () => performance.mark('tap'), { capture: true }))
  await page.getByRole('button', { name: 'Log in', exact: true }).tap()
  const time = await shown
  await close()
  return time
}

async function totalAfterStart({ address }: Stand, phone: Phone): Promise<number> {
  const { page, devtools } = phone
  // The last total would be there at once.
  await page.evaluate(() => {
    for (const key of Object.keys(localStorage)) if (key.includes('USER_TOTAL')) localStorage.removeItem(key)
  })
  await forgetFiles(phone)
  await devtools.send('Network.emulateNetworkConditions', badLine)
  await page.goto(address, { waitUntil: 'commit' })
  return page.evaluate(
    () =>
      new Promise<number>((resolve) => {
        const look = () => {
          const text = document.querySelector('.home .total')?.textContent ?? ''
          if (/\d/.test(text)) resolve(performance.now())
          else requestAnimationFrame(look)
        }
        look()
      }),
  )
}

async function coinsToPayIn(page: Page): Promise<number> {
  const shown = page.evaluate(timeTo, 'button.coin')
  await tapShortcut(page, 'recharge')
  return shown
}

async function goBack(page: Page): Promise<void> {
  await page.waitForTimeout(2000)
  await page.keyboard.press('Escape')
  await page.waitForTimeout(1000)
}
