import { tapShortcut } from '../journeys/shortcut'
import type { Bench, Phone, Stand } from './stand'

const rounds = 5

/** From a tap to the frame that shows a web screen, and what such screens cost while others cover them. */
export default {
  name: 'web',
  async run(stand) {
    const first: number[] = []
    const next: number[] = []
    const resting: number[] = []
    for (let round = 0; round < rounds; round++) {
      const phone = await startedPhone(stand)
      first.push(await timeOfScreen(phone, 'kyc'))
      await phone.page.waitForTimeout(4000)
      next.push(await timeOfScreen(phone, 'setup', false))
      await phone.page.waitForTimeout(2000)
      next.push(await timeOfScreen(phone, 'kyc'))
      await phone.page.waitForTimeout(4000)
      const withScreens = await timeTaken(phone)
      for (let open = 3; open; open--) await phone.page.keyboard.press('Escape')
      await phone.page.waitForTimeout(1000)
      resting.push(Math.max(0, withScreens - (await timeTaken(phone))))
      await phone.close()
    }
    stand.figure('web: a web screen right after the start', first, 'ms', { atMost: 400 })
    stand.figure('web: a web screen later', next, 'ms', { atMost: 120 })
    stand.figure('web: work of open screens in a second', resting, 'ms', { atMost: 4 })
  },
} satisfies Bench

async function startedPhone({ address, phone }: Stand): Promise<Phone> {
  const started = await phone()
  await started.page.goto(address)
  await started.page.locator('.kit-tab-item').first().waitFor()
  await started.page.waitForTimeout(1000)
  return started
}

export async function timeOfScreen({ page }: Phone, shortcut: string, needLogin?: boolean): Promise<number> {
  const shown = page.evaluate(nextScreen)
  await tapShortcut(page, shortcut, needLogin)
  return shown
}

/** Runs in the page: waits until nothing lies over one more web screen. */
function nextScreen(): Promise<number> {
  const before = document.querySelectorAll('.web-screen').length
  return new Promise((resolve) => {
    const observer = new MutationObserver(() => {
      const screens = document.querySelectorAll('.web-screen')
      if (screens.length <= before || screens[screens.length - 1]?.querySelector('.cover')) return
      observer.disconnect()
      requestAnimationFrame(() => {
        // The message comes after the frame has been laid out and painted.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () =>
          resolve(performance.now() - (performance.getEntriesByName('tap').at(-1)?.startTime ?? NaN))
        port2.postMessage(undefined)
      })
    })
    observer.observe(document.body, { childList: true, subtree: true })
  })
}

/** Milliseconds of each second that the app works while nobody does anything. */
async function timeTaken({ page, devtools }: Phone): Promise<number> {
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
  const worked = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN) * 1000
  }
  const before = await worked()
  await page.waitForTimeout(5000)
  return ((await worked()) - before) / 5
}
