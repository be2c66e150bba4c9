import type { Frame } from 'playwright-core'
import { tapShortcut } from '../e2e/shortcut'
import { withMember } from './member'
import { findWebScreen, measureTapMarkTo } from './screens'
import type { Bench } from './context'

const rounds = 4

/** Buying coins at a fixed price: how soon the desk opens, and how soon it follows what is typed. */
export default {
  name: 'desks',
  run: ({ openPhone, report }) =>
    withMember(openPhone, {}, async ({ page, exchange }) => {
      const keypads: number[] = []
      const desks: number[] = []
      const touches: number[] = []
      const keys: number[] = []
      for (let round = 0; round < rounds; round++) {
        const keypadTime = page.evaluate(measureTapMarkTo, '.keypad')
        await tapShortcut(page, 'otc')
        keypads.push(await keypadTime)
        await page.waitForTimeout(1500)
        const keypad = findWebScreen(page, 'fast-coin-buying')
        for (const key of ['7', '1', '0'])
          touches.push(
            await measureKey(keypad, () => keypad.getByRole('button', { name: key, exact: true }).tap()),
          )
        await page.waitForTimeout(1500)

        const deskTime = page.evaluate(measureTapMarkTo, '.amount-fields')
        await keypad.evaluate(openDesk)
        desks.push(await deskTime)
        await page.waitForTimeout(1500)
        const desk = findWebScreen(page, 'fastTrade')
        await desk.getByLabel('You pay').tap()
        for (const key of ['7', '1', '0']) keys.push(await measureKey(desk, () => page.keyboard.press(key)))
        if (round === rounds - 1) {
          const changedNodes = desk.evaluate(countChanges, 34_000)
          exchange.faults.desks({ price: 3 })
          // The price, and the amount that follows from it.
          report('desks: places that a new price changes', await changedNodes, '', { atMost: 2 })
        }
        for (let open = 2; open; open--) {
          await page.keyboard.press('Escape')
          await page.waitForTimeout(1500)
        }
      }
      report('desks: from the tap to the keypad', keypads, 'ms', { atMost: 400 })
      report('desks: from the tap to the desk', desks, 'ms', { atMost: 400 })
      report('desks: from a touched key to both amounts', touches, 'ms', { atMost: 50 })
      report('desks: from a typed key to both amounts', keys, 'ms', { atMost: 50 })
    }),
} satisfies Bench

/** Runs in a web screen: opens the desk of the exchange above it. */
function openDesk(): void {
  parent.performance.mark('tap')
  parent.linkOf?.(window)?.open('/pages/exchange/common?page=fastTrade')
}

/** Measures from a key press to the frame that shows its effect. */
async function measureKey(screen: Frame, press: () => Promise<unknown>): Promise<number> {
  // A handle, since the listener must be there before the key is pressed.
  const key = await screen.evaluateHandle(watchNextKey)
  await press()
  return key.evaluate(({ shownAfter }) => shownAfter)
}

/** Runs in a web screen. */
function watchNextKey(): { shownAfter: Promise<number> } {
  const shownAfter = new Promise<number>((resolve) => {
    const measure = ({ timeStamp }: Event) =>
      requestAnimationFrame(() => {
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () => resolve(performance.now() - timeStamp)
        port2.postMessage(undefined)
      })
    for (const type of ['pointerdown', 'keydown'])
      addEventListener(type, measure, { capture: true, once: true })
  })
  return { shownAfter }
}

/** Runs in a web screen: counts the nodes that change within this time. */
function countChanges(durationMs: number): Promise<number> {
  const nodes = new Set<Node>()
  new MutationObserver((changes) => {
    for (const { target, attributeName, oldValue } of changes)
      if (!attributeName || (target as Element).getAttribute(attributeName) !== oldValue) nodes.add(target)
  }).observe(document.body, {
    subtree: true,
    childList: true,
    characterData: true,
    attributes: true,
    attributeOldValue: true,
  })
  return new Promise((resolve) => setTimeout(() => resolve(nodes.size), durationMs))
}
