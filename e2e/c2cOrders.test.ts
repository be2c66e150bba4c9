import type { Frame, Locator, Page, WebSocketRoute } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseAnswer, watchRequests } from './requests'
import { leaveApp, logIn, openRoute, rowsAtRest, screenAt, tapShortcut, toldAfter } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange
faults.fixedCodes(true)

/** An order with a merchant who waits for what the member does. */
async function place(page: Page, does: 'Buy' | 'Sell', merchant: string, sum: string): Promise<Frame> {
  faults.otherSide('waits')
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'p2p')
  const market = await screenAt(page, 'c2c')
  await market.getByRole('tab', { name: does }).tap()
  await rowsAtRest(page)
  const offer = market.locator('.offer', { hasText: merchant }).filter({ hasText: does })
  // Prices move the rows at any time, and those that have just moved take no taps.
  await expect
    .poll(
      async () => {
        await offer.tap({ timeout: 1000 }).catch(() => {})
        return page.frames().some((frame) => frame.url().includes('c2c/plance'))
      },
      { interval: 1000 },
    )
    .toBe(true)
  const form = await screenAt(page, 'c2c/plance')
  await form.getByLabel(does === 'Buy' ? 'You pay' : 'You receive').fill(sum)
  await form.getByRole('button', { name: `${does} USDT` }).tap()
  if (does === 'Sell') {
    const account = form.getByRole('dialog', { name: 'Check your sale' })
    await account.getByText('Bank card').tap()
    await account.getByRole('button', { name: 'Sell USDT' }).tap()
  }
  return screenAt(page, 'c2c/business')
}

async function pay(order: Frame) {
  await order.getByRole('button', { name: 'I have paid' }).tap()
  await order.getByRole('button', { name: 'Tell the seller' }).dblclick()
}

const heading = (screen: Frame, name: string) => screen.getByRole('heading', { name }).waitFor()

const isSeen = (what: Locator) =>
  what.evaluate(
    (element) =>
      new Promise<boolean>((tell) =>
        new IntersectionObserver(([entry]) => tell(entry?.isIntersecting === true)).observe(element),
      ),
  )

test('the seller hears of a payment once although its answer gets lost, and the buyer sees it', async () => {
  const page = await app.open()
  const order = await place(page, 'Buy', 'Lantern Trade', '1000')
  const declared = await watchRequests(page, '/otc/ctc-buy-order/confirm-transfer')
  declared.isLost = true
  await toldAfter(() => pay(order), order.getByText('The seller knows that you have paid'))
  await heading(order, 'Waiting for the seller to release')
  expect(declared.sent).toBe(1)

  // Whoever reads on below meanwhile sees how it has ended.
  await page.setViewportSize({ width: 320, height: 480 })
  await order.locator('.order-facts').evaluate((facts) => facts.scrollIntoView(false))
  faults.otherSide('acts')
  await heading(order, 'Completed')
  await expect.poll(() => isSeen(order.getByRole('heading', { name: 'Completed' }))).toBe(true)
})

test('a seller lets his coins go with the right code, and sees it although the answer gets lost', async () => {
  const page = await app.open()
  const order = await place(page, 'Sell', 'Lantern Trade', '1000')
  await heading(order, 'Waiting for the buyer to pay')
  expect(await order.getByRole('button', { name: 'Release coins' }).isDisabled()).toBe(true)
  faults.otherSide('acts')
  await heading(order, 'The buyer has paid')

  await order.getByRole('button', { name: 'Release coins' }).tap()
  const sheet = order.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  const release = async (code: string) => {
    await sheet.getByPlaceholder('Enter the SMS code').fill(code)
    await sheet.getByRole('button', { name: 'Release coins' }).tap()
  }
  await toldAfter(() => release('111111'), order.getByText('The verification code is wrong'))
  await loseAnswer(page, '/otc/ctc-sell-order/release-coin')
  await release('123456')
  await heading(order, 'Completed')
  await order.getByText('Sold 1').waitFor()
})

test('a buyer who changes his mind sees the order cancelled although the answer gets lost', async () => {
  const page = await app.open()
  const order = await place(page, 'Buy', '北岸', '500')
  await order.getByRole('button', { name: 'Cancel order' }).tap()
  const form = await screenAt(page, 'c2c/cancel')
  await form.getByRole('button', { name: 'Another reason' }).tap()
  await form.getByRole('textbox').fill('The price has changed')
  await loseAnswer(page, '/otc/ctc-buy-order/cancel')
  await form.getByRole('button', { name: 'Cancel order' }).tap()
  await form.getByRole('dialog').getByRole('button', { name: 'Cancel order' }).tap()
  await heading(order, 'Cancelled')
  await order.getByText('The price has changed').waitFor()
})

test('whoever comes back from his bank sees that the order was cancelled on another phone, and pays nobody', async () => {
  const page = await app.open()
  const order = await place(page, 'Buy', '北岸', '500')
  await leaveApp(page, true)
  const other = await app.open()
  await logIn(other, 'anna@example.com')
  const [number] = /orderNo=\w+/.exec(order.url()) ?? []
  const form = await openRoute(other, `c2c/cancel&${number}&direction=0`)
  await form.getByRole('button', { name: 'Another reason' }).tap()
  await form.getByRole('textbox').fill('The price has changed')
  await form.getByRole('button', { name: 'Cancel order' }).tap()
  await form.getByRole('dialog').getByRole('button', { name: 'Cancel order' }).tap()
  await expect.poll(() => form.isDetached()).toBe(true)
  expect(await order.getByRole('heading', { name: 'Cancelled' }).count()).toBe(0)
  await leaveApp(page, false)
  await heading(order, 'Cancelled')
})

test('whoever comes back from his bank too late learns what to do, and is led to the staff', async () => {
  const page = await app.open()
  const order = await place(page, 'Buy', '北岸', '500')
  await order.getByRole('button', { name: 'I have paid' }).waitFor()
  faults.passDeadlines()
  await heading(order, 'Cancelled')
  await heading(order, 'Have you already paid?')
  await order.getByRole('button', { name: 'Write to support' }).tap()
  await (await screenAt(page, 'ticket/submit')).getByRole('textbox', { name: 'Your question' }).waitFor()
})

test('whoever isn’t given his coins appeals, and the verdict brings them', async () => {
  const page = await app.open()
  const order = await place(page, 'Buy', 'Lantern Trade', '1000')
  await pay(order)
  await order.getByRole('button', { name: 'Appeal' }).tap()
  const appeal = await screenAt(page, 'c2c/appeal')
  await appeal.getByRole('button', { name: 'Choose a reason' }).tap()
  await appeal.getByRole('dialog').getByRole('button', { name: 'I have paid, but' }).tap()
  await appeal.getByRole('textbox', { name: 'What did you agree on' }).fill('Paid an hour ago')
  await appeal.getByRole('textbox', { name: 'Your name there' }).fill('anna_wx')
  await loseAnswer(page, '/otc/ctc-appeal/add-appeal')
  await appeal.getByRole('button', { name: 'Send appeal' }).tap()
  await heading(await screenAt(page, 'c2c/success'), 'Appeal sent')

  await page.keyboard.press('Escape')
  await heading(order, 'Under appeal')
  faults.verdict('seller')
  await heading(order, 'Completed')
  await order.getByRole('button', { name: 'Appeal' }).tap()
  await (await screenAt(page, 'c2c/appeal')).getByText('To the buyer').waitFor()
})

test('a phrase is sent when there is a connection, and looks sent when it has arrived', async () => {
  const page = await app.open()
  let server: { close(): Promise<void> } | undefined
  let isDown = false
  await page.routeWebSocket(/ws-ctc-chat/, (socket) => {
    if (isDown) return void socket.close()
    socket.connectToServer()
    server = socket
  })
  const order = await place(page, 'Buy', 'Lantern Trade', '1000')
  await order.getByRole('button', { name: 'Chat' }).tap()
  const chat = await screenAt(page, 'c2c/chat')
  await chat.getByText('Hello! Please pay').waitFor()

  isDown = true
  await server?.close()
  await chat.getByText('No connection').first().waitFor()
  await chat.getByRole('button', { name: 'Message the other side' }).tap()
  const phrase = chat.getByRole('dialog').getByRole('button', { name: 'I am about to pay' })
  await toldAfter(() => phrase.tap(), chat.getByText('Not sent'))
  isDown = false
  await expect.poll(() => chat.getByText('No connection').count(), { timeout: 20_000 }).toBe(0)
  await phrase.tap()
  await chat.locator('.own time').waitFor()
  expect(await chat.locator('.own').count()).toBe(1)
})

test('a phrase that a slow exchange hasn’t brought back is on its way for whoever opens the chat anew', async () => {
  const page = await app.open()
  let line: WebSocketRoute | undefined
  let slow: string | undefined
  await page.routeWebSocket(/ws-ctc-chat/, (socket) => {
    const exchange = socket.connectToServer()
    socket.onMessage((message) => {
      const text = String(message)
      if (text.includes('"ORDER_CHAT"')) line = exchange
      if (text.includes('"sendMsg"')) slow = text
      else exchange.send(text)
    })
  })
  const order = await place(page, 'Buy', 'Lantern Trade', '1000')
  const openChat = async () => {
    await order.getByRole('button', { name: 'Chat' }).tap()
    const chat = await screenAt(page, 'c2c/chat')
    await chat.getByText('Hello! Please pay').waitFor()
    return chat
  }
  const chat = await openChat()
  await chat.getByRole('button', { name: 'Message the other side' }).tap()
  await chat.getByRole('dialog').getByRole('button', { name: 'I am about to pay' }).tap()
  await chat.getByText('Sending…').waitFor()
  await page.keyboard.press('Escape')
  await expect.poll(() => chat.isDetached()).toBe(true)

  const anew = await openChat()
  await anew.getByText('Sending…').waitFor()
  line?.send(slow ?? '')
  await anew.locator('.own time').waitFor()
  expect(await anew.locator('.own').count()).toBe(1)
})

test('a phone whose clock is an hour ahead shows how long there is to pay', async () => {
  const page = await app.open()
  await page.addInitScript(() => {
    const now = Date.now.bind(Date)
    Date.now = () => now() + 3_600_000
  })
  await page.reload()
  const order = await place(page, 'Buy', 'Lantern Trade', '1000')
  await order.getByText(/Time left to pay: 1[45]:\d\d/).waitFor()
})
