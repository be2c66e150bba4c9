import type { Frame } from 'playwright-core'
import { tapShortcut } from '../journeys/shortcut'
import { asMember } from './member'
import { screenAt, timeTo } from './screens'
import type { Bench } from './stand'

const rounds = 4

/** Coins for money at a fixed price: the way to the desk, and what it does while the member types. */
export default {
  name: 'desks',
  run: ({ phone, figure }) =>
    asMember(phone, {}, async ({ page, exchange }) => {
      const keypads: number[] = []
      const desks: number[] = []
      const touches: number[] = []
      const keys: number[] = []
      for (let round = 0; round < rounds; round++) {
        const isThere = page.evaluate(timeTo, '.keypad')
        await tapShortcut(page, 'otc')
        keypads.push(await isThere)
        await page.waitForTimeout(1500)
        const keypad = screenAt(page, 'fast-coin-buying')
        for (const key of ['7', '1', '0'])
          touches.push(
            await timeOf(keypad, () => keypad.getByRole('button', { name: key, exact: true }).tap()),
          )
        await page.waitForTimeout(1500)

        const isOpen = page.evaluate(timeTo, '.sum-fields')
        await keypad.evaluate(openDesk)
        desks.push(await isOpen)
        await page.waitForTimeout(1500)
        const desk = screenAt(page, 'fastTrade')
        await desk.getByLabel('You pay').tap()
        for (const key of ['7', '1', '0']) keys.push(await timeOf(desk, () => page.keyboard.press(key)))
        if (round === rounds - 1) {
          const touched = desk.evaluate(countChanges, 34_000)
          exchange.faults.desks({ price: 3 })
          // The price itself, and what the typed sum makes.
          figure('desks: places that a new price changes', await touched, '', { atMost: 2 })
        }
        for (let open = 2; open; open--) {
          await page.keyboard.press('Escape')
          await page.waitForTimeout(1500)
        }
      }
      figure('desks: from the tap to the keypad', keypads, 'ms', { atMost: 400 })
      figure('desks: from the tap to the desk', desks, 'ms', { atMost: 400 })
      figure('desks: from a touched key to both sums', touches, 'ms', { atMost: 50 })
      figure('desks: from a typed key to both sums', keys, 'ms', { atMost: 50 })
    }),
} satisfies Bench

/** Runs in a web screen: opens the exchange's own desk above it. */
function openDesk(): void {
  parent.performance.mark('tap')
  parent.linkOf?.(window)?.open('/pages/exchange/common?page=fastTrade')
}

/** From a key to the frame that shows what it makes. The screen listens before the key is pressed. */
async function timeOf(screen: Frame, press: () => Promise<unknown>): Promise<number> {
  const key = await screen.evaluateHandle(nextKey)
  await press()
  return key.evaluate(({ isShown }) => isShown)
}

/** Runs in a web screen. */
function nextKey(): { isShown: Promise<number> } {
  const isShown = new Promise<number>((resolve) => {
    const wait = ({ timeStamp }: Event) =>
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => resolve(performance.now() - timeStamp)
        port2.postMessage(undefined)
      })
    for (const kind of ['pointerdown', 'keydown']) addEventListener(kind, wait, { capture: true, once: true })
  })
  return { isShown }
}

/** Runs in a web screen: how many places of it look different until then. */
function countChanges(milliseconds: number): Promise<number> {
  const places = new Set<Node>()
  new MutationObserver((changes) => {
    for (const { target, attributeName, oldValue } of changes)
      if (!attributeName || (target as Element).getAttribute(attributeName) !== oldValue) places.add(target)
  }).observe(document.body, {
    subtree: true,
    childList: true,
    characterData: true,
    attributes: true,
    attributeOldValue: true,
  })
  return new Promise((resolve) => setTimeout(() => resolve(places.size), milliseconds))
}
