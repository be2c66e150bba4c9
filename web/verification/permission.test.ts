/*
 * Follows a refused action through the popup: an unverified phone must be listed, its button must
 * open the binding page, and the same action must pass once the phone is verified.
 */
import { webTexts } from '@common/texts/web'
import { flushPromises } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { testPage } from '../testing'
import { checkPermission } from './permission'

/**
 * `vi.mock` is moved above the imports, so the spy its factory uses has to be hoisted too.
 */
const { open } = vi.hoisted(() => ({ open: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { open } }))

test('shows missing requirements, and allows the action once they are met', async () => {
  // The callback below reads this variable at each request, so reassigning it later changes the
  // response.
  let setting = { id: 7, realVerified: '1', phoneVerified: 0, allowWithdrawal: true }
  testPage(() => ({ body: { code: 0, data: setting } }))
  useRootStore().setLanguage(webTexts('en'))
  location.hash = '#/c2c?tab=order'
  expect(await checkPermission('sale')).toBe(false)
  await flushPromises()
  const rows = () => [...document.querySelectorAll('li')].map(({ textContent }) => textContent.trim())
  expect(rows()).toEqual(['Phone verificationVerify', 'Identity verificationVerified'])

  document.querySelector<HTMLElement>('.verify')?.click()
  // `from` is the hash without its query, URL-encoded.
  expect(open).toHaveBeenCalledWith('/pages/exchange/common?page=bind&pageType=1&from=%2Fc2c')

  setting = { ...setting, phoneVerified: 1 }
  expect(await checkPermission('sale')).toBe(true)
})
