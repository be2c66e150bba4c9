import { webTexts } from '@common/texts/web'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { useUserStore } from '../session/userStore'
import { testPage } from '../testing'
import DocumentScreen from './DocumentScreen.vue'

const { open } = vi.hoisted(() => ({ open: vi.fn() }))
vi.mock('@kit/page', async (original) => ({ ...(await original<object>()), pages: { open } }))

test('until it is known where a member is from, his papers are from nowhere', async () => {
  const countries = ['CN', 'JP'].map((twoCode) => ({
    twoCode,
    name: twoCode,
    zhName: twoCode,
    enName: twoCode,
    areaCode: '1',
  }))
  testPage(({ url }) =>
    url.includes('/support/country') ? { body: { code: 0, data: countries } } : undefined,
  )
  useRootStore().setLanguage(webTexts('en'))
  const screen = mount(DocumentScreen, { attachTo: document.body })
  await flushPromises()
  const next = screen.findAll('button').find((button) => button.text() === 'Next')
  await next?.trigger('click')
  expect(open).not.toHaveBeenCalled()

  useUserStore().setUserInfo({ id: 7, country: { twoCode: 'JP', areacode: '81' } })
  await next?.trigger('click')
  expect(open).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('twoCode=JP'))
})
