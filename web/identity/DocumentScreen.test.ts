/*
 * Tests the document screen with a simulated page: `open` records which page it opens, and
 * `page.show` stands for the phone reporting that the screen is hidden or visible. The tests cover
 * the country it passes on and the name it exchanges with the next page through `savePerson` and
 * `takePerson`.
 */
import { webTexts } from '@common/texts/web'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, onTestFinished, test, vi } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { useUserStore } from '../session/userStore'
import { testPage } from '../testing'
import DocumentScreen from './DocumentScreen.vue'
import { savePerson, takePerson } from './person'

type Show = (isShown: boolean, isSeen: boolean) => void
/**
 * `vi.mock` is moved above the imports, so what its factory uses has to be hoisted too.
 */
const { open, page } = vi.hoisted(() => ({ open: vi.fn(), page: { show: (() => {}) as Show } }))
vi.mock('@kit/page', async (original) => ({
  ...(await original<object>()),
  pages: { open },
  // Keeps the screen's listener, so that a test can call it.
  watchVisibility: (listener: Show) => void (page.show = listener),
}))

async function openScreen() {
  // The mock is shared by the tests, so calls from an earlier one have to go.
  open.mockClear()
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
  onTestFinished(() => screen.unmount())
  await flushPromises()
  return screen.findAll('button').find((button) => button.text() === 'Next')
}

test("asks for the country until the member's own is known", async () => {
  const next = await openScreen()
  await next?.trigger('click')
  expect(open).not.toHaveBeenCalled()

  // The member's country arrives after the screen has opened, and the same button then works.
  useUserStore().setUserInfo({ id: 7, country: { twoCode: 'JP', areacode: '81' } })
  await next?.trigger('click')
  expect(open).toHaveBeenCalledExactlyOnceWith(expect.stringContaining('twoCode=JP'))
})

test('keeps a typed name, also when "Next" is tapped before the page is reported visible', async () => {
  const next = await openScreen()
  useUserStore().setUserInfo({ id: 7, country: { twoCode: 'JP', areacode: '81' } })
  const ann = { name: 'Ann', surname: 'Lee', idCard: 'G1' }
  page.show(false, false)
  savePerson(ann)
  // Tapped while the screen still counts as hidden: the name saved by the other page must survive.
  await next?.trigger('click')
  page.show(true, true)
  expect(takePerson()).toEqual(ann)

  page.show(false, false)
  savePerson(ann)
  // Now the screen takes the name when it becomes visible, which empties the storage, and "Next"
  // saves it again.
  page.show(true, true)
  expect(takePerson()).toBeUndefined()
  await next?.trigger('click')
  expect(takePerson()).toEqual(ann)
})
