/*
 * Measures the start of the app in three situations, nine times each: on a new phone, on one with
 * empty storage, and on the phone of a logged-in user. `measureStart` puts an observer into the
 * page before it loads, lets it collect for a while and then reads the log that it left on
 * `window`. `measure` repeats this and reports each value over all rounds.
 */
import type { BrowserContextOptions } from 'playwright-core'
import { clearBrowserCache, logIn } from './member'
import type { Bench, Phone, BenchContext } from './context'

const rounds = 9

type StoredState = BrowserContextOptions['storageState']
const emptyStorage: StoredState = { cookies: [], origins: [] }

/** From the navigation until the first screen is complete. */
export default {
  name: 'start',
  async run(context) {
    // A new phone for each start, so that no cache is left from the one before.
    const start = async (storageState?: StoredState) => {
      const phone = await context.openPhone({ storageState })
      const result = await measureStart(context, phone)
      await phone.close()
      return result
    }
    await start() // the browser itself warms up
    await measure(context, 'start', start)
    await measure(context, "newcomer's start", () => start(emptyStorage))

    const device = await context.openPhone()
    await logIn(device.page, context.address)
    await device.page.waitForTimeout(5000)
    // Logs in once and keeps the phone; between the rounds just the HTTP cache is emptied.
    await measure(context, "member's start", async () => {
      await clearBrowserCache(device)
      return measureStart(context, device)
    })
    await device.close()
  },
} satisfies Bench

async function measure(context: BenchContext, name: string, start: () => ReturnType<typeof measureStart>) {
  const starts: Awaited<ReturnType<typeof start>>[] = []
  for (let round = 0; round < rounds; round++) starts.push(await start())
  // Picks one value out of every start, such as the nine first paints.
  const valuesOf = (value: keyof (typeof starts)[number]) => starts.map((start) => start[value])

  context.report(`${name}: first paint`, valuesOf('firstPaint'), 'ms')
  context.report(`${name}: largest paint`, valuesOf('largestPaint'), 'ms', { atMost: 270 })
  context.report(`${name}: blocked time`, valuesOf('blocked'), 'ms', { atMost: 50 })
  context.report(`${name}: script before the first screen`, valuesOf('script'), 'kB', { atMost: 110 })
  context.report(`${name}: layout shift`, valuesOf('shift'), '', { atMost: 0 })
  context.report(`${name}: heap`, valuesOf('heap'), 'MB')
}

async function measureStart({ address }: BenchContext, { page, devtools }: Phone) {
  // Has to be registered before the navigation, as it applies to pages loaded afterwards.
  await page.addInitScript(watchEntries)
  await page.goto(address)
  // Tasks and layout shifts in this time after loading count too.
  await page.waitForTimeout(2500)
  const result = await page.evaluate(readEntries)
  const heap = await measureHeapMb(devtools)
  return { ...result, heap }
}

/** Collects the garbage first. */
export async function measureHeapMb(devtools: Phone['devtools']): Promise<number> {
  await devtools.send('HeapProfiler.collectGarbage')
  const { usedSize } = await devtools.send('Runtime.getHeapUsage')
  return usedSize / 1e6
}

interface EntryLog {
  entries: PerformanceEntry[]
}

/** Runs in the page before its scripts. */
function watchEntries(): void {
  const entries: PerformanceEntry[] = []
  Object.assign(window, { entries } satisfies EntryLog)
  // One observer for each type, because `buffered` works with a single `type`. It also delivers
  // entries from before the observer existed.
  for (const type of ['paint', 'largest-contentful-paint', 'longtask', 'layout-shift'])
    new PerformanceObserver((list) => entries.push(...list.getEntries())).observe({ type, buffered: true })
}

function readEntries() {
  const { entries } = window as unknown as EntryLog
  const entriesOf = (type: string) => entries.filter(({ entryType }) => entryType === type)
  // Declared in here because the function is sent to the page as text and can't reach the module.
  const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0)
  // The browser adds an entry when a larger element is painted, so the last one is the largest.
  // Without any, the NaN makes the comparison below false and no script is counted.
  const largestPaint = entriesOf('largest-contentful-paint').at(-1)?.startTime ?? NaN
  const scripts = performance
    .getEntriesByType('resource')
    .filter(({ name, startTime }) => name.endsWith('.js') && startTime < largestPaint)
  // Tasks of 80 and 120 ms give 30 + 70 = 100 ms of blocked time. Scripts count with their
  // compressed size, in units of 1,000 bytes.
  return {
    firstPaint: entriesOf('paint').find(({ name }) => name === 'first-contentful-paint')?.startTime ?? NaN,
    largestPaint,
    // Total blocking time: what each task takes beyond 50 ms.
    blocked: sum(entriesOf('longtask').map(({ duration }) => duration - 50)),
    script: sum(scripts.map((script) => (script as PerformanceResourceTiming).encodedBodySize)) / 1000,
    shift: sum(
      entriesOf('layout-shift').map((entry) => (entry as PerformanceEntry & { value: number }).value),
    ),
  }
}
