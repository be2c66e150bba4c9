import type { BrowserContextOptions } from 'playwright-core'
import { forgetFiles, logIn } from './member'
import type { Bench, Phone, Stand } from './stand'

const rounds = 9

type Held = BrowserContextOptions['storageState']
const nothing: Held = { cookies: [], origins: [] }

/** From the navigation to a first screen that has come to rest. */
export default {
  name: 'start',
  async run(stand) {
    const start = async (holds?: Held) => {
      const phone = await stand.phone({ holds })
      const seen = await oneStart(stand, phone)
      await phone.close()
      return seen
    }
    await start() // the browser itself warms up
    await measure(stand, 'start', start)
    await measure(stand, "newcomer's start", () => start(nothing))

    const his = await stand.phone()
    await logIn(his.page, stand.address)
    await his.page.waitForTimeout(5000)
    await measure(stand, "member's start", async () => {
      await forgetFiles(his)
      return oneStart(stand, his)
    })
    await his.close()
  },
} satisfies Bench

async function measure(stand: Stand, name: string, start: () => ReturnType<typeof oneStart>) {
  const starts: Awaited<ReturnType<typeof start>>[] = []
  for (let round = 0; round < rounds; round++) starts.push(await start())
  const all = (value: keyof (typeof starts)[number]) => starts.map((start) => start[value])

  stand.figure(`${name}: first paint`, all('firstPaint'), 'ms')
  stand.figure(`${name}: largest paint`, all('largestPaint'), 'ms', { atMost: 270 })
  stand.figure(`${name}: blocked time`, all('blocked'), 'ms', { atMost: 50 })
  stand.figure(`${name}: script before the first screen`, all('script'), 'kB', { atMost: 110 })
  stand.figure(`${name}: layout shift`, all('shift'), '', { atMost: 0 })
  stand.figure(`${name}: heap`, all('heap'), 'MB')
}

async function oneStart({ address }: Stand, { page, devtools }: Phone) {
  await page.addInitScript(watchEntries)
  await page.goto(address)
  await page.waitForTimeout(2500)
  const seen = await page.evaluate(readEntries)
  const heap = await usedHeap(devtools)
  return { ...seen, heap }
}

/** In MB, without what is only waiting to be collected. */
export async function usedHeap(devtools: Phone['devtools']): Promise<number> {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize / 1e6
}

interface Watched {
  entries: PerformanceEntry[]
}

/** Runs in the page before all else. */
function watchEntries(): void {
  const entries: PerformanceEntry[] = []
  Object.assign(window, { entries } satisfies Watched)
  for (const type of ['paint', 'largest-contentful-paint', 'longtask', 'layout-shift'])
    new PerformanceObserver((list) => entries.push(...list.getEntries())).observe({ type, buffered: true })
}

/** Runs in the page at the end. */
function readEntries() {
  const { entries } = window as unknown as Watched
  const of = (type: string) => entries.filter(({ entryType }) => entryType === type)
  const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
  const largestPaint = of('largest-contentful-paint').at(-1)?.startTime ?? NaN
  const scripts = performance
    .getEntriesByType('resource')
    .filter(({ name, startTime }) => name.endsWith('.js') && startTime < largestPaint)
  return {
    firstPaint: of('paint').find(({ name }) => name === 'first-contentful-paint')?.startTime ?? NaN,
    largestPaint,
    // What a task takes beyond 50 ms is felt.
    blocked: sum(of('longtask').map(({ duration }) => duration - 50)),
    script: sum(scripts.map((script) => (script as PerformanceResourceTiming).encodedBodySize)) / 1000,
    shift: sum(of('layout-shift').map((entry) => (entry as PerformanceEntry & { value: number }).value)),
  }
}
