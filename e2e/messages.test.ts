/*
 * Follows messages and support tickets from the first tap to the last state, with refusals, silent
 * requests and lost responses in between. One ticket runs through the whole second test: it is
 * refused, sent, answered, replied to and closed, so each step there needs the one before. The
 * faults are set on the exchange shared by all tests, while a lost response concerns a single
 * page.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseResponse } from './requests'
import { waitForScreensClosed, logIn, waitForScreen, tapShortcut, runAndWaitFor } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

test('counts unread messages until they are read, and finds them by a search', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  faults.deposit('ben@example.com', 'USDT', '77')
  const bell = page.locator('.home').getByRole('button', { name: 'Messages' })
  await bell.tap()
  const centre = await waitForScreen(page, 'message')
  const system = centre.getByRole('button', { name: /From the exchange/ })
  // The exact match keeps other text that contains a 2, such as a time or an amount, from passing
  // for the count.
  await system.getByText('2', { exact: true }).waitFor()

  await system.tap()
  await (await waitForScreen(page, 'message-system')).getByText('Set up your authenticator').waitFor()
  await page.keyboard.press('Escape')
  await system.getByText('2', { exact: true }).waitFor({ state: 'detached' })

  await centre.getByRole('button', { name: 'Search' }).tap()
  const search = await waitForScreen(page, 'message-search')
  const field = search.getByRole('searchbox')
  // The announcements don't respond, but the messages are shown.
  faults.path('/api/notice/search', { kind: 'silent' })
  await field.fill('PRACTICE')
  await search.getByRole('button', { name: /Welcome to the PRACTICE exchange/ }).waitFor()
  // Now neither search responds, so the next result must come from messages the app already has.
  faults.path('/uc/message/query', { kind: 'silent' })
  await field.fill('practice EX')
  // The matching part is expected in the spelling that was typed: "practice EX" followed by
  // "change" gives "practice EXchange".
  await search.getByRole('button', { name: /Welcome to the practice EXchange/ }).tap()
  await waitForScreen(page, 'message-system')
})

test('sends a ticket and its replies once when responses are lost, and keeps the text after a refusal', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await tapShortcut(page, 'ticket')
  const list = await waitForScreen(page, 'ticket/index')
  await list.getByRole('button', { name: 'New ticket' }).last().tap()
  const form = await waitForScreen(page, 'ticket/submit')
  const submit = form.getByRole('button', { name: 'Submit' })
  await form.getByRole('button', { name: 'Please choose a type' }).tap()
  await form.getByRole('button', { name: 'Something else' }).tap()
  await form.getByPlaceholder('Where we can reach you').fill('ben.b@mail.example.com')
  const question = form.getByPlaceholder('Please describe your question')
  await question.fill('Where am I?')

  faults.path('/uc/feedback/add', { kind: 'refused', message: 'Too many questions' }, 1)
  await runAndWaitFor(() => submit.tap(), form.getByText('Too many questions'))
  expect(await question.inputValue()).toBe('Where am I?')
  // The ticket reaches the exchange but its response is lost, and the double click adds a second
  // tap. The single card counted at the end shows that one ticket came of it.
  await loseResponse(page, '/uc/feedback/add')
  await submit.dblclick()
  await (await waitForScreen(page, 'ticket/success')).getByRole('button', { name: 'Open the ticket' }).tap()

  const ticket = await waitForScreen(page, 'ticket/detail')
  await ticket.getByText('Where am I?').waitFor()
  // If the chat took this answer for HTML, the image would fail to load and set a variable on the
  // page around the screens. The text must appear letter by letter instead, and the variable must
  // not exist.
  const answer = '<img src=x onerror="parent.hacked = 1">'
  faults.answerTickets(answer)
  await ticket.getByRole('button', { name: 'Open the conversation' }).tap()
  const chat = await waitForScreen(page, 'ticket/reply')
  await chat.getByText(answer).waitFor()
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)
  await loseResponse(page, '/uc/feedback/reply')
  await chat.getByPlaceholder('Write to support').fill('Thank you')
  await chat.getByRole('button', { name: 'Send' }).dblclick()
  // The field empties when the reply has gone through. Counting earlier could miss a second copy.
  await expect.poll(() => chat.getByPlaceholder('Write to support').inputValue()).toBe('')
  expect(await chat.getByText('Thank you', { exact: true }).count()).toBe(1)
  await page.keyboard.press('Escape')

  const closeButton = (await waitForScreen(page, 'ticket/detail')).getByRole('button', {
    name: 'Close ticket',
  })
  // The refusal holds for one request, so the second tap on the same button closes the ticket.
  faults.path('/uc/feedback/close', { kind: 'refused', message: 'Not yet' }, 1)
  await runAndWaitFor(() => closeButton.tap(), ticket.getByText('Not yet'))
  await closeButton.tap()
  await list.locator('.ticket-card', { hasText: 'Where am I?' }).getByText('Closed').first().waitFor()
  // Covers the refused attempt, the double click and the lost response together: one card in the
  // list.
  expect(await list.locator('.ticket-card').count()).toBe(1)
  await page.keyboard.press('Escape')
  await waitForScreensClosed(page)
})

test('preselects the type of a ticket that a blocked C2C trader opens', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'p2p')
  const market = await waitForScreen(page, 'c2c')
  await market.locator('.ad-row', { hasText: 'Lantern Trade' }).first().tap()
  const order = await waitForScreen(page, 'c2c/plance')
  await order.getByLabel('You pay').fill('1000')
  // Without a count, the refusal stays in force for later requests to this path.
  faults.path('/otc/ctc-buy-order/add', { kind: 'refused', code: 5003, message: 'You are blocked' })
  await order.getByRole('button', { name: 'Buy USDT' }).tap()
  await order.getByRole('button', { name: 'Contact support' }).tap()
  const form = await waitForScreen(page, 'ticket/submit')
  // The button bears the chosen type where an untouched form says "Please choose a type".
  await form.getByRole('button', { name: 'Blocked from C2C trading' }).waitFor()
})
