/*
 * Follows single C2C orders through payment, release, cancellation, expiry, appeal and chat,
 * mostly with a response lost or a connection disturbed on the way. placeOrder brings a fresh page
 * to the order's screen with a passive merchant, and each test then decides through faults when
 * the other side acts. The order's frame stays usable while other screens open above it, so tests
 * come back to it to read the final status. All tests share one exchange and its switches.
 */
import type { Frame, Locator, Page, WebSocketRoute } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseResponse, watchRequests } from './requests'
import {
  setAppHidden,
  logIn,
  openRoute,
  tapUntil,
  waitForScreen,
  tapShortcut,
  runAndWaitFor,
} from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange
faults.fixedCodes(true)

/** Places an order with a merchant who does nothing until told to. */
async function placeOrder(
  page: Page,
  side: 'Buy' | 'Sell',
  merchant: string,
  amount: string,
): Promise<Frame> {
  // Set again for each order, because an earlier test may have left the other side on "acts", and
  // the order would then move on before the test has looked at it.
  faults.otherSide('waits')
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  await market.getByRole('tab', { name: side }).tap()
  // The row has to match the side as well as the merchant, or an ad of the same merchant for the
  // opposite side could be tapped.
  const offer = market.locator('.ad-row', { hasText: merchant }).filter({ hasText: side })
  await tapUntil(offer, () => page.frames().some((frame) => frame.url().includes('c2c/plance')))
  const form = await waitForScreen(page, 'c2c/plance')
  // The sum goes into the field for what a buyer pays or what a seller receives, so the label
  // depends on the side.
  await form.getByLabel(side === 'Buy' ? 'You pay' : 'You receive').fill(amount)
  await form.getByRole('button', { name: `${side} USDT` }).tap()
  // A sale has one more step: the seller picks the account for the money. The dialog repeats the
  // "Sell USDT" button of the form, so the second tap is limited to the dialog.
  if (side === 'Sell') {
    const account = form.getByRole('dialog', { name: 'Check your sale' })
    await account.getByText('Bank card').tap()
    await account.getByRole('button', { name: 'Sell USDT' }).tap()
  }
  return waitForScreen(page, 'c2c/business')
}

/**
 * The double tap is deliberate: the second tap must not send another confirmation. The first test
 * below counts the requests to prove it.
 */
async function confirmPayment(order: Frame) {
  await order.getByRole('button', { name: 'I have paid' }).tap()
  await order.getByRole('button', { name: 'Tell the seller' }).dblclick()
}

const waitForHeading = (screen: Frame, name: string) => screen.getByRole('heading', { name }).waitFor()

/**
 * A new observer reports the current state soon after observe, and the promise settles with that
 * first report. Later changes are not seen, so a caller that waits for scrolling has to poll. The
 * check itself does not scroll the element into view.
 */
const isInView = (locator: Locator) =>
  locator.evaluate(
    (element) =>
      new Promise<boolean>((resolve) =>
        new IntersectionObserver(([entry]) => resolve(entry?.isIntersecting === true)).observe(element),
      ),
  )

test('confirms a payment once when the response is lost, and shows the completed order', async () => {
  const page = await app.open()
  const order = await placeOrder(page, 'Buy', 'Lantern Trade', '1000')
  // The watch starts before the payment is confirmed, so that it counts every confirmation. With
  // the response lost, the app has to learn the result in another way, and a count of 1 shows that
  // it did not send the confirmation again.
  const confirmations = await watchRequests(page, '/otc/ctc-buy-order/confirm-transfer')
  confirmations.isLost = true
  await runAndWaitFor(() => confirmPayment(order), order.getByText('The seller knows that you have paid'))
  await waitForHeading(order, 'Waiting for the seller to release')
  expect(confirmations.sent).toBe(1)

  // The page scrolls back to the top when the status changes.
  await page.setViewportSize({ width: 320, height: 480 })
  // Aligns the lower edge of the facts with the lower edge of the small window, to move the
  // heading out of view. Without this the heading could be visible all along, and the last check
  // would prove nothing.
  await order.locator('.order-facts').evaluate((facts) => facts.scrollIntoView(false))
  faults.otherSide('acts')
  await waitForHeading(order, 'Completed')
  await expect.poll(() => isInView(order.getByRole('heading', { name: 'Completed' }))).toBe(true)
})

test('releases coins with a valid code, and shows the result when the response is lost', async () => {
  const page = await app.open()
  const order = await placeOrder(page, 'Sell', 'Lantern Trade', '1000')
  await waitForHeading(order, 'Waiting for the buyer to pay')
  expect(await order.getByRole('button', { name: 'Release coins' }).isDisabled()).toBe(true)
  // In a sale the other side is the buyer, so acting means paying. In the purchase above, the same
  // call made the seller release the coins.
  faults.otherSide('acts')
  await waitForHeading(order, 'The buyer has paid')

  await order.getByRole('button', { name: 'Release coins' }).tap()
  const sheet = order.getByRole('dialog')
  await sheet.getByRole('button', { name: 'Get code' }).tap()
  const release = async (code: string) => {
    await sheet.getByPlaceholder('Enter the SMS code').fill(code)
    await sheet.getByRole('button', { name: 'Release coins' }).tap()
  }
  await runAndWaitFor(() => release('111111'), order.getByText('The verification code is wrong'))
  // Set up only after the wrong code has been tried, because that attempt needs its response to
  // show the error. The sheet stays open after the error, so the second code goes into the same
  // field without a new request for one.
  await loseResponse(page, '/otc/ctc-sell-order/release-coin')
  await release('123456')
  await waitForHeading(order, 'Completed')
  await order.getByText('Sold 1').waitFor()
})

test('shows an order as cancelled when the response to the cancellation is lost', async () => {
  const page = await app.open()
  const order = await placeOrder(page, 'Buy', '北岸', '500')
  await order.getByRole('button', { name: 'Cancel order' }).tap()
  const form = await waitForScreen(page, 'c2c/cancel')
  await form.getByRole('button', { name: 'Another reason' }).tap()
  await form.getByRole('textbox').fill('The price has changed')
  await loseResponse(page, '/otc/ctc-buy-order/cancel')
  await form.getByRole('button', { name: 'Cancel order' }).tap()
  // The form and the dialog both have a "Cancel order" button. The first opens the dialog, and
  // this one confirms.
  await form.getByRole('dialog').getByRole('button', { name: 'Cancel order' }).tap()
  await waitForHeading(order, 'Cancelled')
  await order.getByText('The price has changed').waitFor()
})

test('shows a cancellation from another phone when the user returns to the app', async () => {
  const page = await app.open()
  const order = await placeOrder(page, 'Buy', '北岸', '500')
  await setAppHidden(page, true)
  const otherPhone = await app.open()
  await logIn(otherPhone, 'anna@example.com')
  // The match includes the parameter's name, so it fits into the route as it is: a URL with
  // "orderNo=57&x=1" gives "orderNo=57", since \w stops at the "&". The empty array keeps the
  // destructuring from failing if nothing matches.
  const [number] = /orderNo=\w+/.exec(order.url()) ?? []
  const form = await openRoute(otherPhone, `c2c/cancel&${number}&direction=0`)
  await form.getByRole('button', { name: 'Another reason' }).tap()
  await form.getByRole('textbox').fill('The price has changed')
  await form.getByRole('button', { name: 'Cancel order' }).tap()
  await form.getByRole('dialog').getByRole('button', { name: 'Cancel order' }).tap()
  // The form closes when the cancellation is done. Only then does the next check mean something:
  // before that, the heading would be missing in any case.
  await expect.poll(() => form.isDetached()).toBe(true)
  // The count is read once, without waiting, to show that the hidden app has not picked up the
  // change by itself.
  expect(await order.getByRole('heading', { name: 'Cancelled' }).count()).toBe(0)
  await setAppHidden(page, false)
  await waitForHeading(order, 'Cancelled')
})

test('offers support when the time to pay has expired', async () => {
  const page = await app.open()
  const order = await placeOrder(page, 'Buy', '北岸', '500')
  // The order must be shown as payable first, so that the test sees it expire on an open screen.
  await order.getByRole('button', { name: 'I have paid' }).waitFor()
  faults.passDeadlines()
  await waitForHeading(order, 'Cancelled')
  await waitForHeading(order, 'Have you already paid?')
  await order.getByRole('button', { name: 'Write to support' }).tap()
  await (await waitForScreen(page, 'ticket/submit')).getByRole('textbox', { name: 'Your question' }).waitFor()
})

test('sends an appeal, and delivers the coins after the verdict', async () => {
  const page = await app.open()
  const order = await placeOrder(page, 'Buy', 'Lantern Trade', '1000')
  await confirmPayment(order)
  await order.getByRole('button', { name: 'Appeal' }).tap()
  const appeal = await waitForScreen(page, 'c2c/appeal')
  await appeal.getByRole('button', { name: 'Choose a reason' }).tap()
  await appeal.getByRole('dialog').getByRole('button', { name: 'I have paid, but' }).tap()
  await appeal.getByRole('textbox', { name: 'What did you agree on' }).fill('Paid an hour ago')
  await appeal.getByRole('textbox', { name: 'Your name there' }).fill('anna_wx')
  await loseResponse(page, '/otc/ctc-appeal/add-appeal')
  await appeal.getByRole('button', { name: 'Send appeal' }).tap()
  await waitForHeading(await waitForScreen(page, 'c2c/success'), 'Appeal sent')

  // Closes the top screen to get back to the order, whose frame has stayed open underneath.
  await page.keyboard.press('Escape')
  await waitForHeading(order, 'Under appeal')
  faults.verdict('seller')
  await waitForHeading(order, 'Completed')
  // The appeal can still be opened after the order has ended, and then shows the messages
  // exchanged in it.
  await order.getByRole('button', { name: 'Appeal' }).tap()
  await (await waitForScreen(page, 'c2c/appeal')).getByText('To the buyer').waitFor()
})

test('reports a chat message as not sent without a connection, and sends it when connected', async () => {
  const page = await app.open()
  let server: { close(): Promise<void> } | undefined
  let isDown = false
  // While isDown is set, each new chat socket is closed at once, so attempts to reconnect fail
  // until the flag is cleared. Otherwise the socket is passed through, and the latest one is kept
  // for the test to close. The flag therefore has to be set before that socket is closed, or the
  // app could reconnect in between.
  await page.routeWebSocket(/ws-ctc-chat/, (socket) => {
    if (isDown) return void socket.close()
    socket.connectToServer()
    server = socket
  })
  const order = await placeOrder(page, 'Buy', 'Lantern Trade', '1000')
  await order.getByRole('button', { name: 'Chat' }).tap()
  const chat = await waitForScreen(page, 'c2c/chat')
  await chat.getByText('Hello! Please pay').waitFor()

  isDown = true
  await server?.close()
  await chat.getByText('No connection').first().waitFor()
  await chat.getByRole('button', { name: 'Message the other side' }).tap()
  const phrase = chat.getByRole('dialog').getByRole('button', { name: 'I am about to pay' })
  await runAndWaitFor(() => phrase.tap(), chat.getByText('Not sent'))
  isDown = false
  await expect.poll(() => chat.getByText('No connection').count()).toBe(0)
  // The dialog is still open after the failed attempt, so the phrase can be tapped again. The
  // single own message at the end shows that the failed attempt left no second copy.
  await phrase.tap()
  await chat.locator('.own time').waitFor()
  expect(await chat.locator('.own').count()).toBe(1)
})

test('shows an unconfirmed chat message as sending after the chat is reopened', async () => {
  const page = await app.open()
  let exchangeSocket: WebSocketRoute | undefined
  let delayedMessage: string | undefined
  await page.routeWebSocket(/ws-ctc-chat/, (socket) => {
    const exchange = socket.connectToServer()
    // Once a handler is set, Playwright no longer forwards the page's messages, so everything
    // except the chat message has to be passed on here. The message is held back, which leaves it
    // unconfirmed. The connection is noted whenever "ORDER_CHAT" passes, so it can change when the
    // chat is reopened.
    socket.onMessage((message) => {
      const text = String(message)
      if (text.includes('"ORDER_CHAT"')) exchangeSocket = exchange
      if (text.includes('"sendMsg"')) delayedMessage = text
      else exchange.send(text)
    })
  })
  const order = await placeOrder(page, 'Buy', 'Lantern Trade', '1000')
  const openChat = async () => {
    await order.getByRole('button', { name: 'Chat' }).tap()
    const chat = await waitForScreen(page, 'c2c/chat')
    await chat.getByText('Hello! Please pay').waitFor()
    return chat
  }
  const chat = await openChat()
  await chat.getByRole('button', { name: 'Message the other side' }).tap()
  await chat.getByRole('dialog').getByRole('button', { name: 'I am about to pay' }).tap()
  await chat.getByText('Sending…').waitFor()
  await page.keyboard.press('Escape')
  await expect.poll(() => chat.isDetached()).toBe(true)

  const reopened = await openChat()
  await reopened.getByText('Sending…').waitFor()
  // Delivers the held message over the connection noted last. The pending entry must turn into the
  // confirmed one, with a time, rather than stand beside it: the count stays 1.
  exchangeSocket?.send(delayedMessage ?? '')
  await reopened.locator('.own time').waitFor()
  expect(await reopened.locator('.own').count()).toBe(1)
})

test('shows the correct time left to pay when the phone’s clock is an hour ahead', async () => {
  const page = await app.open()
  await page.addInitScript(() => {
    // The original function is kept first, because calling Date.now inside its replacement would
    // recurse without end.
    const now = Date.now.bind(Date)
    Date.now = () => now() + 3_600_000
  })
  // An init script runs only in documents loaded after it was added, so the page that is already
  // open has to be reloaded.
  await page.reload()
  const order = await placeOrder(page, 'Buy', 'Lantern Trade', '1000')
  // The limit is about 15 minutes, so 14 or 15 is right just after ordering. Measured by the
  // phone's own clock, an hour ahead, the time would be over already.
  await order.getByText(/Time left to pay: 1[45]:\d\d/).waitFor()
})
