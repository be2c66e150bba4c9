import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, type Component } from 'vue'
import {
  bus,
  createPopup,
  layAhead,
  nextRender,
  pages,
  startScreen,
  tabBar,
  toast,
  usePage,
  usePopup,
  type PageContext,
} from '@kit'
import { usePhone } from '../phone'
import { testPhone, type TestPhone } from '../testing'
import { pressBack } from './backpress'
import Screen from './Screen.vue'

let device: TestPhone
let screen: VueWrapper
let told: string[]
let failures: unknown[]
/** What a page does besides telling its moments, by path. */
let extra: Record<string, (page: PageContext) => void>

const page = (path: string) => async (): Promise<{ default: Component }> => ({
  default: defineComponent(() => {
    const context = usePage()
    const { query, onShow, onHide, onUnload, onTabTap } = context
    const tell = (moment: string) => told.push(`${path} ${moment}`)
    tell(`load ${JSON.stringify(query)}`)
    onShow(() => tell('show'))
    onHide(() => tell('hide'))
    onUnload(() => tell('unload'))
    onTabTap(() => tell('tap'))
    extra[path]?.(context)
    return () => [h('h1', path), h('button', 'go on')]
  }),
})

const table = {
  pages: Object.fromEntries(
    ['/home', '/quotes', '/guide', '/coin', '/chart', '/picker'].map((path) => [path, page(path)]),
  ),
  tabs: ['/home', '/quotes'].map((path) => ({ path, text: path, icon: '', selectedIcon: '' })),
}

/** Everything on the screen follows within a few turns, as no animation and no real frame is waited for. */
async function settle(): Promise<void> {
  for (let turn = 0; turn < 5; turn++) await new Promise((resolve) => setTimeout(resolve))
}

/** What the pages have told since the last time. */
async function since(): Promise<string[]> {
  await settle()
  return told.splice(0)
}

beforeEach(async () => {
  extra = {}
  failures = []
  vi.stubGlobal('requestAnimationFrame', (step: () => void) => setTimeout(step))
  vi.stubGlobal('matchMedia', () => ({ matches: true })) // a user who wants no animations
  device = testPhone()
  usePhone(device)
  startScreen(table)
  told = []
  screen = mount(Screen, {
    attachTo: document.body,
    global: { config: { errorHandler: (failure) => failures.push(failure) } },
  })
  expect(await since()).toEqual(['/home load {}', '/home show'])
})

afterEach(() => {
  screen.unmount()
  vi.unstubAllGlobals()
})

test('a covered page lives on and is shown again, a closed one ends', async () => {
  pages.open('/coin?symbol=BTC/USDT&next=a%3Db=c')
  expect(await since()).toEqual([
    '/home hide',
    '/coin load {"symbol":"BTC/USDT","next":"a%3Db=c"}',
    '/coin show',
  ])
  pages.open('/chart')
  expect(await since()).toEqual(['/coin hide', '/chart load {}', '/chart show'])
  expect(screen.findAll('.kit-page')).toHaveLength(3)

  pages.back()
  expect(await since()).toEqual(['/chart unload', '/coin show'])
  pages.back(5)
  expect(await since()).toEqual(['/coin unload', '/home show'])
  pages.back()
  expect(await since()).toEqual([])
  expect(pages.current()).toBe('/home')
})

test('what is closed before it could be drawn never begins', async () => {
  for (const path of ['/coin', '/picker']) pages.prepare(path)
  await settle()
  pages.open('/coin')
  pages.back()
  expect(await since()).toEqual(['/home hide', '/home show'])
  const popup = createPopup('/picker')
  popup.show()
  popup.close()
  await settle()
  expect(await since()).toEqual([])
})

test('nobody sees a covered page, nor any while the app is away, and a page hears when it returns', async () => {
  let coin: PageContext | undefined
  extra['/coin'] = (page) => {
    coin = page
    page.onReturn(() => told.push('/coin returns'))
  }
  const seen = () => [coin?.isShown(), coin?.isSeen()]
  pages.open('/coin')
  await since()
  expect(seen()).toEqual([true, true])
  device.runtime.toBackground()
  expect(seen()).toEqual([true, false])
  expect(await since()).toEqual([])
  device.runtime.toForeground()
  expect(await since()).toEqual(['/coin returns'])

  const field = screen.element.ownerDocument.createElement('input')
  screen.findAll('.kit-page').at(-1)?.element.append(field)
  field.focus()
  pages.open('/chart')
  await settle()
  expect(seen()).toEqual([false, false])
  expect(document.activeElement).not.toBe(field)
  told = []
  pages.back()
  expect(await since()).toEqual(['/chart unload', '/coin show', '/coin returns'])
  expect(seen()).toEqual([true, true])
})

test('tabs live for the whole run, and a switch closes what lies above them', async () => {
  pages.open('/coin')
  pages.open('/chart')
  await since()
  pages.open('/quotes?tab=2')
  expect(await since()).toEqual(['/chart unload', '/coin unload', '/quotes load {}', '/quotes show'])
  pages.switchTab('/home')
  expect(await since()).toEqual(['/quotes hide', '/home show'])
  await screen.findAll('.kit-tab-item')[0]?.trigger('click')
  expect(await since()).toEqual(['/home tap'])
})

test('a replaced page ends, and back leads past it', async () => {
  pages.open('/coin')
  pages.replace('/chart')
  await since()
  expect(screen.findAll('.kit-page')).toHaveLength(2)
  pages.back()
  expect(await since()).toEqual(['/chart unload', '/home show'])
})

test('what was put into a layer laid ahead stays where it is, and the next page of its kind comes to it', async () => {
  const layer = await layAhead(['/chart'])
  const started = layer.appendChild(document.createElement('iframe'))
  const moved = vi.fn()
  const observer = new MutationObserver((changes) =>
    changes.forEach(({ removedNodes }) => [...removedNodes].includes(layer) && moved()),
  )
  observer.observe(screen.element, { childList: true })
  pages.open('/coin')
  await settle()
  expect(layer.textContent).toBe('')
  pages.open('/chart')
  await settle()
  expect(layer.textContent).toContain('/chart')
  expect(screen.findAll('.kit-page').at(-1)?.element).toBe(layer)
  expect(await layAhead(['/chart'])).not.toBe(layer)
  pages.open('/picker')
  await settle()
  expect([started.parentElement, moved.mock.calls]).toEqual([layer, []])
  pages.back(2)
  await settle()
  expect(layer.isConnected).toBe(false)
  expect(pages.current()).toBe('/coin')
})

test('a second tap on the way opens nothing, and neither does an unknown path', async () => {
  pages.open('/coin?id=1')
  pages.open('/coin?id=1')
  pages.open('/nowhere')
  expect((await since()).filter((line) => line.includes('load'))).toEqual(['/coin load {"id":"1"}'])
})

test('the first tab is made under the start page and shows itself when it comes to the front', async () => {
  extra['/guide'] = () => pages.switchTab('/home')
  startScreen({ ...table, start: '/guide' })
  const lines = await since()
  expect(lines).toContain('/home load {}')
  expect(lines.at(-1)).toBe('/home show')
  expect(lines).not.toContain('/guide show')
  expect(screen.text()).not.toContain('/guide')
})

test.each([
  ['at a tap', () => screen.get('.loading-again').trigger('click')],
  ['when the network is back', () => dispatchEvent(new Event('online'))],
])('a page whose code cannot be had is loaded again %s', async (_, happen) => {
  vi.stubGlobal('reportError', () => {})
  const load = vi.fn(page('/coin')).mockRejectedValueOnce(new Error('bad line'))
  startScreen({ ...table, pages: { ...table.pages, '/coin': load } })
  pages.open('/coin')
  await settle()
  expect(told).not.toContain('/coin show')
  await happen()
  expect(await since()).toContain('/coin show')
})

test('a page that breaks while it is made leaves a way back', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {}) // the framework's own complaints
  extra['/coin'] = () => {
    throw new Error('broken page')
  }
  pages.open('/coin')
  await settle()
  await screen.get('.loading-back').trigger('click')
  expect(pages.current()).toBe('/home')
  expect(failures).toContainEqual(new Error('broken page'))
  vi.restoreAllMocks()
})

test('what a page listens to ends with it', async () => {
  const heard: string[] = []
  extra['/coin'] = ({ onShow }) => {
    bus.on('price', () => heard.push('setup'))
    onShow(() => void bus.on('price', () => heard.push('show')))
  }
  pages.open('/coin')
  await settle()
  bus.emit('price')
  expect(heard).toEqual(['setup', 'show'])
  pages.back()
  await settle()
  bus.emit('price')
  expect(heard).toHaveLength(2)
})

test('a hidden tab bar comes back with another tab', async () => {
  const isHidden = async () => {
    await nextRender()
    return screen.get('.kit-tab-bar').classes('hidden')
  }
  tabBar.hide()
  expect(await isHidden()).toBe(true)
  pages.switchTab('/quotes')
  expect(await isHidden()).toBe(false)
})

test('a pop-up reads its inputs, and its answer reaches the caller while it closes', async () => {
  const inputs: unknown[] = []
  let answer = () => {}
  extra['/picker'] = () => {
    const { extra: input, window } = usePopup()
    inputs.push(input('selected', 5), input('title', 'none'), input('from', ''), input('id', ''))
    answer = () => {
      window.close()
      bus.emit(input('eventName', ''), 'BTC')
    }
  }
  const heard = vi.fn()
  bus.once('picked', heard)
  const popup = createPopup('/picker', { eventName: 'picked', selected: 0, from: 'mark' })
  expect(await since()).toEqual(['/picker load {}'])
  expect(inputs).toEqual([0, 'none', 'mark', popup.id])

  popup.show('fade-in', 100)
  expect(await since()).toEqual(['/picker show'])
  answer()
  expect(heard).toHaveBeenCalledWith('BTC')
  expect(await since()).toEqual(['/picker unload']) // the page below has never been hidden
  await vi.waitFor(() => expect(screen.find('.kit-popup').exists()).toBe(false))
})

test('a back press closes the top pop-up, unless its page takes the press', async () => {
  let isTaken = true
  extra['/picker'] = ({ onBackPress }) => onBackPress(() => isTaken)
  pages.open('/coin')
  createPopup('/picker').show()
  createPopup('/picker') // never shown, so it takes no part
  await since()
  pressBack()
  expect(await since()).toEqual([])
  isTaken = false
  pressBack()
  expect(await since()).toEqual(['/picker unload'])
  pressBack()
  expect(await since()).toEqual(['/coin unload', '/home show'])
  pressBack()
  expect(await since()).toEqual([])
})

test('a notice waits for whoever is in another app', async () => {
  const notice = () => screen.find('.kit-toast').exists()
  device.runtime.toBackground()
  toast('Sent', { duration: 1 })
  await settle()
  expect(notice()).toBe(true)
  device.runtime.toForeground()
  await vi.waitFor(() => expect(notice()).toBe(false))
})

test('the focus goes into a page that opens and back when it closes, and the document is called by the page', async () => {
  const layer = () => screen.findAll('.kit-page').at(-1)
  const place = async () => {
    await settle()
    const { activeElement } = document
    return [activeElement?.tagName, layer()?.element.contains(activeElement), document.title]
  }
  pages.open('/coin')
  expect(await place()).toEqual(['SECTION', true, '/coin'])
  layer()?.find('button').element.focus()
  pages.open('/chart')
  expect(await place()).toEqual(['SECTION', true, '/chart'])
  pages.back()
  expect(await place()).toEqual(['BUTTON', true, '/coin'])

  const opener = layer()?.find('button').element
  opener?.blur()
  pages.open('/chart')
  opener?.focus() // as a pop-up does that has led to the next page
  expect(await place()).toEqual(['SECTION', true, '/chart'])
  pages.back()
  expect(await place()).toEqual(['BUTTON', true, '/coin'])
})
