import { cpus, loadavg } from 'node:os'
import { chromium, type BrowserContextOptions, type CDPSession, type Page } from 'playwright-core'
import { greetedAt } from '../journeys/greeted'
import { startServer } from '../server'

/** One thing to measure. A file in this folder that exports one by default is found by itself. */
export interface Bench {
  name: string
  run(stand: Stand): Promise<void>
}

/** The built app on its practice exchange, and phones to open it on. */
export interface Stand {
  address: string
  /**
   * A phone four times slower than this machine. Unless it `holds` something else, nobody has logged in on it yet, and
   * no newcomer is greeted. A bench with a server of its own opens the app `at` that address. `over` is the address of
   * the line that all its requests take.
   */
  phone(how?: { at?: string; holds?: BrowserContextOptions['storageState']; over?: string }): Promise<Phone>
  /**
   * Prints one figure. Whatever else runs on this machine only makes a value worse, so of several the one counts that
   * a quarter of them reach.
   */
  figure(name: string, values: number | number[], unit: string, goal?: Goal): void
}

export interface Phone {
  page: Page
  devtools: CDPSession
  close(): Promise<void>
}

type Goal = { atMost: number } | { atLeast: number }

export async function withStand(use: (stand: Stand) => Promise<void>): Promise<void> {
  const server = await startServer({ exchange: { log: () => {} } })
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // The pixels of a phone. A ratio that is emulated for a page leaves its canvases as they are.
    args: ['--force-device-scale-factor=3'],
  })
  const [load = 0] = loadavg()
  if (load > cpus().length / 2)
    console.log(`This machine is busy (load ${load.toFixed(0)}): all times are too long.`)
  const address = `http://localhost:${server.port}`
  try {
    await use({
      address,
      async phone({ at = address, holds = greetedAt(at), over } = {}) {
        const context = await browser.newContext({
          viewport: { width: 375, height: 812 },
          deviceScaleFactor: 3,
          hasTouch: true,
          isMobile: true,
          locale: 'en-US',
          storageState: holds,
          proxy: over ? { server: over } : undefined,
        })
        const page = await context.newPage()
        const devtools = await context.newCDPSession(page)
        await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 })
        return { page, devtools, close: () => context.close() }
      },
      figure(name, values, unit, goal) {
        const value = lowerQuarter([values].flat())
        const shown = value.toFixed(value < 10 && !Number.isInteger(value) ? 2 : 0)
        const aim = goal ? aimOf(value, goal) : ''
        console.log(`${name.padEnd(44)}${shown.padStart(8)} ${unit.padEnd(4)}${aim}`.trimEnd())
      },
    })
  } finally {
    await browser.close()
    await server.stop()
  }
}

function aimOf(value: number, goal: Goal): string {
  const [word, limit, isReached] =
    'atMost' in goal
      ? ['most', goal.atMost, value <= goal.atMost]
      : ['least', goal.atLeast, value >= goal.atLeast]
  return `goal: at ${word} ${limit}${isReached ? '' : '  MISSED'}`
}

function lowerQuarter(values: number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor((values.length - 1) / 4)] ?? NaN
}
