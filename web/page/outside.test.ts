/*
 * Calls both openers with one address and records posted messages and opened pages in a single
 * list, so their order is checked too.
 */
import { routes } from '@common/routes'
import { expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { openInBrowser, openInApp } from './outside'

const log = vi.hoisted(() => ({ calls: [] as unknown[] }))
vi.mock('@kit/page', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  post: (message: unknown) => void log.calls.push(message),
  pages: { open: (address: string) => void log.calls.push(address) },
}))

test('opens complete web addresses and rejects other schemes', () => {
  testPage()
  const address = 'https://help.test/a?b=c&d=%26#e'
  openInBrowser(address)
  // An address that is already encoded must give the same message as the plain one, with its inner
  // %26 intact.
  openInBrowser(encodeURIComponent(address))
  openInApp(address)
  openInBrowser('javascript:alert(1)')
  openInApp('intent://x')
  const url = encodeURIComponent(address)
  // Five calls leave three entries: the last two addresses have other schemes and are dropped
  // silently.
  expect(log.calls).toEqual([
    { action: 'browser', url },
    { action: 'browser', url },
    routes.help.outside({ needHeader: 1, url: address }),
  ])
})
