import { ways } from '@common/ways'
import { expect, test, vi } from 'vitest'
import { testPage } from '../testing'
import { openBrowser, showOutside } from './outside'

const log = vi.hoisted(() => ({ calls: [] as unknown[] }))
vi.mock('@kit/page', async (importOriginal) => ({
  ...(await importOriginal<object>()),
  post: (message: unknown) => void log.calls.push(message),
  pages: { open: (address: string) => void log.calls.push(address) },
}))

test('addresses leave whole, and only those of the web', () => {
  testPage()
  const address = 'https://help.test/a?b=c&d=%26#e'
  openBrowser(address)
  openBrowser(encodeURIComponent(address))
  showOutside(address)
  openBrowser('javascript:alert(1)')
  showOutside('intent://x')
  const url = encodeURIComponent(address)
  expect(log.calls).toEqual([
    { action: 'browser', url },
    { action: 'browser', url },
    ways.help.outside({ needHeader: 1, url: address }),
  ])
})
