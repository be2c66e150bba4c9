import type { Page } from 'playwright-core'
import type { ExchangeOptions, RunningExchange } from '../exchange'
import { startServer } from '../server'
import type { Phone, BenchContext } from './context'

interface Member extends Phone {
  exchange: RunningExchange
}

/** Opens the phone of a logged-in user on a practice exchange of its own. */
export async function withMember(
  openPhone: BenchContext['openPhone'],
  exchangeOptions: ExchangeOptions,
  use: (member: Member) => Promise<void>,
): Promise<void> {
  const server = await startServer({ exchange: { log: () => {}, ...exchangeOptions } })
  const address = `http://localhost:${server.port}`
  const device = await openPhone({ address })
  try {
    if (!server.exchange) throw new Error('a bench needs the practice exchange')
    await logIn(device.page, address)
    // The requests that follow a login end.
    await device.page.waitForTimeout(4000)
    await use({ ...device, exchange: server.exchange })
  } finally {
    await device.close()
    await server.stop()
  }
}

export async function logIn(page: Page, address: string): Promise<void> {
  await page.goto(address)
  await page.getByRole('button', { name: 'Log in', exact: true }).tap()
  await page.waitForTimeout(3000)
  const login = page.frames().find((frame) => frame.url().includes('#/login'))
  await login?.getByRole('tab', { name: 'Email' }).tap()
  await login?.getByPlaceholder('Email address').fill('anna@example.com')
  await login?.getByPlaceholder('Enter your password').fill('Practice1')
  await login?.getByRole('button', { name: 'Log in', exact: true }).tap()
}

/** Empties the HTTP cache. The session stays: its key can't be copied to a new phone. */
export async function clearBrowserCache({ page, devtools }: Phone): Promise<void> {
  await page.goto('about:blank')
  await devtools.send('Network.clearBrowserCache')
}
