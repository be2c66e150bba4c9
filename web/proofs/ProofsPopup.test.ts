/*
 * Follows a member from the list of missing verifications to the page that adds one and back
 * again, with the backend's answer changing in between.
 */
import { webTexts } from '@common/texts/web'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { testPage } from '../testing'
import ProofsPopup from './ProofsPopup.vue'

const { open } = vi.hoisted(() => ({ open: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { open } }))

test('a member sees what is still missing, and that it is done when he comes back', async () => {
  // The answer is built from this variable at each request, so assigning it later changes what the
  // next request returns.
  let setting = { realVerified: '1', phoneVerified: 0 }
  testPage(() => ({ body: { code: 0, data: setting } }))
  useRootStore().setLanguage(webTexts('en'))
  const needs = mount(ProofsPopup, { props: { show: true, showList: ['identity', 'phone'], from: '/c2c' } })
  await flushPromises()
  const rows = () => needs.findAll('li').map((row) => row.text())
  // The rows don't follow the order of `showList`: phone comes first, here and after it is
  // verified.
  expect(rows()).toEqual(['Phone verificationVerify', 'Identity verificationVerified'])

  await needs.get('.verify').trigger('click')
  expect(open).toHaveBeenCalledWith('/pages/exchange/common?page=bind&pageType=1&from=/c2c')
  expect(needs.emitted('close')).toHaveLength(1)

  setting = { realVerified: '1', phoneVerified: 1 }
  // Calls the page function that the native side would call when the page is shown again; this
  // makes the popup read the settings anew.
  Reflect.get(window, 'onShow')()
  await flushPromises()
  expect(rows()[0]).toBe('Phone verificationVerified')
})
