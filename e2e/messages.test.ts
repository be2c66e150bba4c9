import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseAnswer } from './requests'
import { isBackHome, logIn, screenAt, tapShortcut, toldAfter } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults } = app.exchange

test('what is new stands in the message centre until it was read, and a search finds it', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  faults.deposit('ben@example.com', 'USDT', '77')
  const bell = page.locator('.home').getByRole('button', { name: 'Messages' })
  await bell.tap()
  const centre = await screenAt(page, 'message')
  const system = centre.getByRole('button', { name: /From the exchange/ })
  await system.getByText('2', { exact: true }).waitFor()

  await system.tap()
  await (await screenAt(page, 'message-system')).getByText('Set up your authenticator').waitFor()
  await page.keyboard.press('Escape')
  await system.getByText('2', { exact: true }).waitFor({ state: 'detached' })

  await centre.getByRole('button', { name: 'Search' }).tap()
  const search = await screenAt(page, 'message-search')
  const field = search.getByRole('searchbox')
  // The news don't answer: what the messages hold is there all the same.
  faults.path('/api/notice/search', { kind: 'silent' })
  await field.fill('PRACTICE')
  await search.getByRole('button', { name: /Welcome to the PRACTICE exchange/ }).waitFor()
  faults.path('/uc/message/query', { kind: 'silent' })
  await field.fill('practice EX')
  await search.getByRole('button', { name: /Welcome to the practice EXchange/ }).tap()
  await screenAt(page, 'message-system')
})

test('a question reaches the staff once, however bad the line is, and nothing that was typed is lost', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await tapShortcut(page, 'ticket')
  const list = await screenAt(page, 'ticket/index')
  await list.getByRole('button', { name: 'New ticket' }).last().tap()
  const form = await screenAt(page, 'ticket/submit')
  const submit = form.getByRole('button', { name: 'Submit' })
  await form.getByRole('button', { name: 'Please choose a type' }).tap()
  await form.getByRole('button', { name: 'Something else' }).tap()
  await form.getByPlaceholder('Where we can reach you').fill('ben.b@mail.example.com')
  const question = form.getByPlaceholder('Please describe your question')
  await question.fill('Where am I?')

  faults.path('/uc/feedback/add', { kind: 'refused', message: 'Too many questions' }, 1)
  await toldAfter(() => submit.tap(), form.getByText('Too many questions'))
  expect(await question.inputValue()).toBe('Where am I?')
  await loseAnswer(page, '/uc/feedback/add')
  await submit.dblclick()
  await (await screenAt(page, 'ticket/success')).getByRole('button', { name: 'Open the ticket' }).tap()

  const ticket = await screenAt(page, 'ticket/detail')
  await ticket.getByText('Where am I?').waitFor()
  const answer = '<img src=x onerror="parent.hacked = 1">'
  faults.answerTickets(answer)
  await ticket.getByRole('button', { name: 'Open the conversation' }).tap()
  const chat = await screenAt(page, 'ticket/reply')
  await chat.getByText(answer).waitFor()
  expect(await page.evaluate(() => 'hacked' in window)).toBe(false)
  await loseAnswer(page, '/uc/feedback/reply')
  await chat.getByPlaceholder('Write to support').fill('Thank you')
  await chat.getByRole('button', { name: 'Send' }).dblclick()
  await expect.poll(() => chat.getByPlaceholder('Write to support').inputValue()).toBe('')
  expect(await chat.getByText('Thank you', { exact: true }).count()).toBe(1)
  await page.keyboard.press('Escape')

  const end = (await screenAt(page, 'ticket/detail')).getByRole('button', { name: 'Close ticket' })
  faults.path('/uc/feedback/close', { kind: 'refused', message: 'Not yet' }, 1)
  await toldAfter(() => end.tap(), ticket.getByText('Not yet'))
  await end.tap()
  await list.locator('.ticket-card', { hasText: 'Where am I?' }).getByText('Closed').first().waitFor()
  expect(await list.locator('.ticket-card').count()).toBe(1)
  await page.keyboard.press('Escape')
  await isBackHome(page)
})

test('whoever is kept from trading with others asks the staff why, and needn’t say what it is about', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'p2p')
  const market = await screenAt(page, 'c2c')
  await market.locator('.offer', { hasText: 'Lantern Trade' }).first().tap()
  const order = await screenAt(page, 'c2c/plance')
  await order.getByLabel('You pay').fill('1000')
  faults.path('/otc/ctc-buy-order/add', { kind: 'refused', code: 5003, message: 'You are blocked' })
  await order.getByRole('button', { name: 'Buy USDT' }).tap()
  await order.getByRole('button', { name: 'Contact support' }).tap()
  const form = await screenAt(page, 'ticket/submit')
  await form.getByRole('button', { name: 'Blocked from C2C trading' }).waitFor()
})
