import { cpus, loadavg } from 'node:os'
import { chromium, type BrowserContextOptions, type CDPSession, type Page } from 'playwright-core'
import { returningUserAt } from '../e2e/returningUser'
import { startServer } from '../server'

/** One thing to measure. `run.ts` finds every file of this folder that exports one by default. */
export interface Bench {
  name: string
  run(context: BenchContext): Promise<void>
}

export interface BenchContext {
  address: string
  /**
   * Opens a phone four times slower than this machine, by default that of a guest who has seen the introduction of the app
   * at `address`. All requests pass through `proxy`.
   */
  openPhone(options?: {
    address?: string
    storageState?: BrowserContextOptions['storageState']
    proxy?: string
  }): Promise<Phone>
  /** Prints the lower quartile of the values, since other work on this machine only makes them worse. */
  report(name: string, values: number | number[], unit: string, goal?: Goal): void
}

export interface Phone {
  page: Page
  devtools: CDPSession
  close(): Promise<void>
}

type Goal = { atMost: number } | { atLeast: number }

export async function withBenchContext(run: (context: BenchContext) => Promise<void>): Promise<void> {
  const server = await startServer({ exchange: { log: () => {} } })
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // A pixel ratio that is only emulated doesn't reach a page's canvases.
    args: ['--force-device-scale-factor=3'],
  })
  const [loadAverage = 0] = loadavg()
  if (loadAverage > cpus().length / 2)
    console.log(`This machine is busy (load ${loadAverage.toFixed(0)}): all times are too long.`)
  const serverAddress = `http://localhost:${server.port}`
  try {
    await run({
      address: serverAddress,
      async openPhone({ address = serverAddress, storageState = returningUserAt(address), proxy } = {}) {
        const session = await browser.newContext({
          viewport: { width: 375, height: 812 },
          deviceScaleFactor: 3,
          hasTouch: true,
          isMobile: true,
          locale: 'en-US',
          storageState,
          proxy: proxy ? { server: proxy } : undefined,
        })
        const page = await session.newPage()
        const devtools = await session.newCDPSession(page)
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
        return { page, devtools, close: () => session.close() }
      },
      report(name, values, unit, goal) {
        const value = lowerQuartile([values].flat())
        const shown = value.toFixed(value < 10 && !Number.isInteger(value) ? 2 : 0)
        const goalText = goal ? formatGoal(value, goal) : ''
        console.log(`${name.padEnd(44)}${shown.padStart(8)} ${unit.padEnd(4)}${goalText}`.trimEnd())
      },
    })
  } finally {
    await browser.close()
    await server.stop()
  }
}

function formatGoal(value: number, goal: Goal): string {
  const [word, limit, isReached] =
    'atMost' in goal
      ? ['most', goal.atMost, value <= goal.atMost]
      : ['least', goal.atLeast, value >= goal.atLeast]
  return `goal: at ${word} ${limit}${isReached ? '' : '  MISSED'}`
}

function lowerQuartile(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor((values.length - 1) / 4)] ?? NaN
}
