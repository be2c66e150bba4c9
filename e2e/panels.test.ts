import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'

const app = await startApp()

/** A small page of the package in a web view, and what it says to the native page around it. */
async function openPanel(name: string) {
  const page = await app.open()
  await page.evaluate((file) => {
    const view = document.createElement('iframe')
    const heard: string[] = []
    const hear = (message: string) => void heard.push(message)
    const link = { started() {}, touched() {}, post: hear, report: hear, drawn() {}, phoneWidth: () => 375 }
    const own = window.linkOf
    const linkOf = (page: Window) => (page === view.contentWindow ? link : own?.(page))
    Object.assign(window, { heard, linkOf })
    view.src = `/hybrid/html/${file}.html`
    view.name = 'panel'
    view.style.cssText = 'position: fixed; z-index: 9; top: 0; left: 0; width: 300px; height: 300px'
    document.body.append(view)
  }, name)
  const heard = (): Promise<Record<string, unknown>[]> =>
    page.evaluate(() => (Reflect.get(window, 'heard') as string[]).map((text) => JSON.parse(text)))
  await expect.poll(() => framed(page)?.evaluate(isThere)).toBe(true)
  return {
    page,
    heard,
    view: () => framed(page) ?? page.mainFrame(),
    call: (step: string, ...values: unknown[]) =>
      framed(page)?.evaluate(([called, given]) => Reflect.apply(Reflect.get(window, called), window, given), [
        step,
        values,
      ] as const),
  }
}

/** Runs in the panel, or in the empty page before it. */
const isThere = () => location.href !== 'about:blank' && document.readyState === 'complete'

const framed = (page: Page) => page.frame({ name: 'panel' })

test('a code comes back once, as a picture', async () => {
  const { call, heard } = await openPanel('qr')
  await expect.poll(heard).toEqual([{ action: 'message' }])
  await call('createQRCode', 'https://share.example/?promotionCode=ABC123')
  await expect.poll(heard).toHaveLength(2)
  expect((await heard())[1]).toEqual({ action: 'qrCode', img: expect.stringMatching(/^data:image\/png/) })
})

test('a long text shows four lines until all of it is asked for, and nothing in it runs', async () => {
  const { call, heard, view } = await openPanel('text')
  await expect.poll(heard).toHaveLength(1)
  await call('setHtml', 'Old')
  await call('setHtml', `<img src=x onerror="parent.heard.push('0')">${'Bitcoin <br>'.repeat(20)}`)
  await expect.poll(() => view().locator('#text').innerText()).toMatch(/^Bitcoin/)
  const height = () =>
    view()
      .locator('#text')
      .evaluate((text: HTMLElement) => text.offsetHeight)
  const lineHeight = 1.6 * 14
  expect(await height()).toBeLessThan(5 * lineHeight)
  await call('showAll')
  await expect.poll(heard).toHaveLength(2)
  expect(await heard()).toEqual([{ action: 'message' }, { action: 'getHeight', height: await height() }])
  expect(await height()).toBeGreaterThan(19 * lineHeight)
})

test('a tap beside the video closes it, one on it does not', async () => {
  const { page, call, heard } = await openPanel('video_d')
  await call('init', '', '', '150px')
  await page.touchscreen.tap(150, 125)
  expect(await heard()).toEqual([])
  await page.touchscreen.tap(150, 290)
  await expect.poll(heard).toEqual([{ event: 'close', timestamp: expect.any(Number) }])
})

test('a tour leads from place to place and says when it is over', async () => {
  const { view, call, heard } = await openPanel('defiDriver')
  const titles = ['<form>Coins</form>', 'Chains', 'Prices', 'Pools']
  const texts = Object.fromEntries(titles.map((title, at) => [`defiStep${at + 1}title`, title]))
  await call('setLanguage', JSON.stringify({ ...texts, next: 'Next', queren: 'Done' }))
  const place = { width: 40, height: 40, left: 20, top: 20 }
  await call('setPosition', JSON.stringify([place, { ...place, top: 90 }]))
  // It is measured when the words are placed: a stretched one would push them off the screen.
  const arrow = view().locator('.driver-popover-arrow')
  await expect.poll(async () => (await arrow.boundingBox())?.width).toBeLessThan(20)
  for (const title of titles) {
    await view().getByText(title).waitFor()
    await view()
      .getByRole('button', { name: title === 'Pools' ? 'Done' : 'Next' })
      .tap()
  }
  await expect.poll(heard).toMatchObject([{ event: 'ready' }, { event: 'setDefiFirst', data: 1 }])
})

test('the symbols of a rate table stay beside their rates', async () => {
  const { view, call } = await openPanel('index')
  const rates = Array.from({ length: 5 }, (_, at) => ({
    exchangeName: `E${at}`,
    exchangeLogo: '',
    rate: 0.02,
  }))
  const rows = Array.from({ length: 20 }, (_, at) => ({
    symbol: `C${at}`,
    symbolLogo: '',
    uMarginList: rates,
    cMarginList: rates,
  }))
  await call('setData', JSON.stringify(rows), 0, 1, false)
  await view().getByText('0.0200%').first().waitFor()
  await view()
    .locator('.rates')
    .evaluate((pane) => pane.scrollTo(60, 200))
  const places = () =>
    Promise.all([
      view()
        .locator('.symbols')
        .evaluate((pane) => pane.scrollTop),
      view()
        .locator('.head')
        .evaluate((pane) => pane.scrollLeft),
    ])
  await expect.poll(places).toEqual([200, 60])
  await call('setData', 'junk', 0, 1, false)
  expect(await view().getByText('C19').count()).toBe(1)
})
