import { tapShortcut } from '../e2e/shortcut'
import type { Bench, Phone, BenchContext } from './context'

const rounds = 5

/** From a tap to the frame that shows a web screen, and how much work open screens cause while they are covered. */
export default {
  name: 'web',
  async run(context) {
    const first: number[] = []
    const next: number[] = []
    const idleWork: number[] = []
    for (let round = 0; round < rounds; round++) {
      const phone = await startPhone(context)
      first.push(await measureScreenOpening(phone, 'kyc'))
      await phone.page.waitForTimeout(4000)
      next.push(await measureScreenOpening(phone, 'setup', false))
      await phone.page.waitForTimeout(2000)
      next.push(await measureScreenOpening(phone, 'kyc'))
      await phone.page.waitForTimeout(4000)
      const withScreens = await measureIdleWork(phone)
      for (let open = 3; open; open--) await phone.page.keyboard.press('Escape')
      await phone.page.waitForTimeout(1000)
      idleWork.push(Math.max(0, withScreens - (await measureIdleWork(phone))))
      await phone.close()
    }
    context.report('web: a web screen right after the start', first, 'ms', { atMost: 400 })
    context.report('web: a web screen later', next, 'ms', { atMost: 120 })
    context.report('web: work of open screens in a second', idleWork, 'ms', { atMost: 4 })
  },
} satisfies Bench

async function startPhone({ address, openPhone }: BenchContext): Promise<Phone> {
  const started = await openPhone()
  await started.page.goto(address)
  await started.page.locator('.kit-tab-item').first().waitFor()
  await started.page.waitForTimeout(1000)
  return started
}

export async function measureScreenOpening(
  { page }: Phone,
  shortcut: string,
  needLogin?: boolean,
): Promise<number> {
  const shown = page.evaluate(measureNextScreen)
  await tapShortcut(page, shortcut, needLogin)
  return shown
}

/** Runs in the page: measures from the last tap until one more web screen is open and uncovered. */
function measureNextScreen(): Promise<number> {
  const screensBefore = document.querySelectorAll('.web-screen').length
  return new Promise((resolve) => {
    const observer = new MutationObserver(() => {
      const screens = document.querySelectorAll('.web-screen')
      if (screens.length <= screensBefore || screens[screens.length - 1]?.querySelector('.cover')) return
      observer.disconnect()
      requestAnimationFrame(() => {
        // Messages are handled after the frame has been painted.
        const { port1, port2 } = new MessageChannel()
        port1.onmessage = () =>
          resolve(performance.now() - (performance.getEntriesByName('tap').at(-1)?.startTime ?? NaN))
        port2.postMessage(undefined)
      })
    })
    observer.observe(document.body, { childList: true, subtree: true })
  })
}

/** Measures how many milliseconds of each second the idle app is busy. */
async function measureIdleWork({ page, devtools }: Phone): Promise<number> {
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' })
  const readWorkMs = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics')
    return (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? NaN) * 1000
  }
  const workBefore = await readWorkMs()
  await page.waitForTimeout(5000)
  return ((await readWorkMs()) - workBefore) / 5
}
