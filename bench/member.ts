import type { Page } from 'playwright-core'
import type { ExchangeOptions, RunningExchange } from '../exchange'
import { startServer } from '../server'
import type { Phone, Stand } from './stand'

interface Member extends Phone {
  exchange: RunningExchange
}

/** The phone of the member who has everything, on a practice exchange of his own that is as busy as it is told. */
export async function asMember(
  phone: Stand['phone'],
  busyness: ExchangeOptions,
  use: (member: Member) => Promise<void>,
): Promise<void> {
  const server = await startServer({ exchange: { log: () => {}, ...busyness } })
  const address = `http://localhost:${server.port}`
  const his = await phone({ at: address })
  try {
    if (!server.exchange) throw new Error('a bench needs the practice exchange')
    await logIn(his.page, address)
    // What follows a log-in by itself is over by then.
    await his.page.waitForTimeout(4000)
    await use({ ...his, exchange: server.exchange })
  } finally {
    await his.close()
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

/** What the phone keeps for the member stays, and so does his session: no copy of its storage would have its key. */
export async function forgetFiles({ page, devtools }: Phone): Promise<void> {
  await page.goto('about:blank')
  await devtools.send('Network.clearBrowserCache')
}
