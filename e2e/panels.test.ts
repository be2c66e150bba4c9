/*
 * Loads single hybrid pages into an iframe over the app and plays the native side for them.
 * openPanel installs a stub link, which collects what the page posts, and returns functions that
 * call the page's globals and read those messages. The tests send data in through call, then check
 * the messages or the page drawn in the frame. Calls are possible once openPanel has returned,
 * because it waits until the page is loaded.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'

const app = await startApp()

/** Opens a panel in a web view and records its messages to the native page. */
async function openPanel(name: string) {
  const page = await app.open()
  await page.evaluate((file) => {
    const view = document.createElement('iframe')
    const messages: string[] = []
    const post = (message: string) => void messages.push(message)
    // Both post and report feed the same list, so a test sees the messages of either in the order
    // they were sent. The other functions do nothing, except that phoneWidth gives a fixed 375.
    const link = { started() {}, touched() {}, post, report: post, drawn() {}, phoneWidth: () => 375 }
    const originalLinkOf = window.linkOf
    // Answers with the stub for the panel's window alone; other windows still get the app's own
    // link.
    const linkOf = (page: Window) => (page === view.contentWindow ? link : originalLinkOf?.(page))
    // Installed before the iframe is added to the document, so the page finds the link as soon as
    // its scripts run.
    Object.assign(window, { messages, linkOf })
    view.src = `/hybrid/html/${file}.html`
    view.name = 'panel'
    view.style.cssText = 'position: fixed; z-index: 9; top: 0; left: 0; width: 300px; height: 300px'
    document.body.append(view)
  }, name)
  const readMessages = (): Promise<Record<string, unknown>[]> =>
    page.evaluate(() => (Reflect.get(window, 'messages') as string[]).map((text) => JSON.parse(text)))
  // While the frame doesn't exist yet, the optional call gives undefined, and the poll goes on.
  await expect.poll(() => panelFrame(page)?.evaluate(isLoaded)).toBe(true)
  return {
    page,
    readMessages,
    view: () => panelFrame(page) ?? page.mainFrame(),
    // Looks the function up in the panel's window at the time of the call. The values cross into
    // the browser, so they must be serializable.
    call: (name: string, ...values: unknown[]) =>
      panelFrame(page)?.evaluate(
        ([called, given]) => Reflect.apply(Reflect.get(window, called), window, given),
        [name, values] as const,
      ),
  }
}

/** Runs in the panel, or in the empty page before it. */
const isLoaded = () => location.href !== 'about:blank' && document.readyState === 'complete'

const panelFrame = (page: Page) => page.frame({ name: 'panel' })

test('creates a QR code once, as a picture', async () => {
  const { call, readMessages } = await openPanel('qr')
  await expect.poll(readMessages).toEqual([{ action: 'message' }])
  await call('createQRCode', 'https://share.example/?promotionCode=ABC123')
  await expect.poll(readMessages).toHaveLength(2)
  expect((await readMessages())[1]).toEqual({
    action: 'qrCode',
    img: expect.stringMatching(/^data:image\/png/),
  })
})

test('shows four lines of a long text until it is expanded, and runs no scripts in it', async () => {
  const { call, readMessages, view } = await openPanel('text')
  await expect.poll(readMessages).toHaveLength(1)
  await call('setHtml', 'Old')
  // The handler would push '0' into the message list if it ran, and the exact comparison of the
  // messages below would fail. The anchored /^Bitcoin/ also proves that 'Old' was replaced, not
  // added to.
  await call('setHtml', `<img src=x onerror="parent.messages.push('0')">${'Bitcoin <br>'.repeat(20)}`)
  await expect.poll(() => view().locator('#text').innerText()).toMatch(/^Bitcoin/)
  const height = () =>
    view()
      .locator('#text')
      .evaluate((text: HTMLElement) => text.offsetHeight)
  // One line is 22.4 px. Four lines take about 90 px, below the limit of 112; the expanded text of
  // 20 lines takes about 448, above 19 lines or 425.6.
  const lineHeight = 1.6 * 14
  expect(await height()).toBeLessThan(5 * lineHeight)
  await call('showAll')
  await expect.poll(readMessages).toHaveLength(2)
  expect(await readMessages()).toEqual([
    { action: 'message' },
    { action: 'getHeight', height: await height() },
  ])
  expect(await height()).toBeGreaterThan(19 * lineHeight)
})

test('closes the video by a tap outside it', async () => {
  const { page, call, readMessages } = await openPanel('video_d')
  await call('init', '', '', '150px')
  // Both taps lie within the 300 by 300 panel, so both reach its page. The one at y = 125 must
  // leave the list empty, the one at y = 290 must send the event.
  await page.touchscreen.tap(150, 125)
  expect(await readMessages()).toEqual([])
  await page.touchscreen.tap(150, 290)
  await expect.poll(readMessages).toEqual([{ event: 'close', timestamp: expect.any(Number) }])
})

test('shows the steps of a tour, and sends an event at its end', async () => {
  const { view, call, readMessages } = await openPanel('defiDriver')
  const titles = ['<form>Coins</form>', 'Chains', 'Prices', 'Pools']
  // Gives the keys defiStep1title to defiStep4title. The first title holds tags, and the loop
  // below finds it only if the panel shows them as plain text.
  const texts = Object.fromEntries(titles.map((title, at) => [`defiStep${at + 1}title`, title]))
  await call('setLanguage', JSON.stringify({ ...texts, next: 'Next', queren: 'Done' }))
  const box = { width: 40, height: 40, left: 20, top: 20 }
  await call('setPosition', JSON.stringify([box, { ...box, top: 90 }]))
  // The text is placed by the arrow's size: a stretched arrow would push it off the screen.
  const arrow = view().locator('.driver-popover-arrow')
  await expect.poll(async () => (await arrow.boundingBox())?.width).toBeLessThan(20)
  // Waits for a title before it taps, so a tap can't land on the button of the step before. The
  // last step is recognised by its title, as its button has another label.
  for (const title of titles) {
    await view().getByText(title).waitFor()
    await view()
      .getByRole('button', { name: title === 'Pools' ? 'Done' : 'Next' })
      .tap()
  }
  await expect.poll(readMessages).toMatchObject([{ event: 'ready' }, { event: 'setDefiFirst', data: 1 }])
})

test('scrolls the symbols and the header of a rate table with the rates', async () => {
  const { view, call } = await openPanel('index')
  const rates = Array.from({ length: 5 }, (_, at) => ({
    exchangeName: `E${at}`,
    exchangeLogo: '',
    rate: 0.02,
  }))
  // Twenty rows of five rates give the table enough content to scroll by 60 across and 200 down.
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
  const scrollPositions = () =>
    Promise.all([
      view()
        .locator('.symbols')
        .evaluate((pane) => pane.scrollTop),
      view()
        .locator('.head')
        .evaluate((pane) => pane.scrollLeft),
    ])
  // scrollTo(60, 200) takes across first, while this list has the symbols' vertical position
  // first.
  await expect.poll(scrollPositions).toEqual([200, 60])
  // 'junk' isn't valid JSON. The last row must still be there afterwards, so bad data doesn't
  // clear the table.
  await call('setData', 'junk', 0, 1, false)
  expect(await view().getByText('C19').count()).toBe(1)
})
