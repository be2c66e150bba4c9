/*
 * Moves money in a real browser: transfers between accounts, withdrawals, saved addresses, and
 * what remains of typed data after a change of member. The helpers lead a freshly opened phone to
 * a form and return locators and functions that read it anew at each call. The tests then compare
 * two views, the number of requests sent and the balance shown, so that a double click or a broken
 * connection can't move money twice unnoticed. Watchers, holds and cuts must be in place before
 * the tap that sends the request.
 */
import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import {
  submitLogin,
  waitUntilTappable,
  waitForScreensClosed,
  logIn,
  waitForStillRows,
  waitForScreen,
  tabButton,
  tapShortcut,
  runAndWaitFor,
} from './webScreens'

const app = await startApp()
app.exchange.faults.fixedCodes(true)

/**
 * Logs in on a new phone and turns the form round once, so that it starts from the spot account.
 * `port` leads the phone through a proxy instead of straight to the server.
 */
async function openTransfer(port?: number) {
  const page = await app.open({ port })
  await logIn(page, 'anna@example.com')
  const calls = await watchRequests(page, '/swap/wallet/trans')
  await tapShortcut(page, 'transfer')
  const form = page.locator('form.transfer')
  // Turns "1,234.5 USDT" into 1234.5. Text that isn't a number gives NaN, which fails the
  // comparison below, so that polling goes on until a balance has loaded.
  const transferable = async () => {
    const text = await form.locator('.line', { hasText: 'Transferable' }).locator('b').textContent()
    return Number(text?.replace(/,| USDT/g, ''))
  }
  const swapDirection = () => form.getByRole('button', { name: 'Swap direction' }).tap()
  // The balances have to be loaded before the swap, because `inSpot` is read a single time right
  // after it, without polling.
  await expect.poll(transferable).toBeGreaterThan(0)
  await swapDirection()
  return {
    page,
    calls,
    inSpot: await transferable(),
    transferable,
    swapDirection,
    amount: form.getByLabel('Amount'),
    confirm: form.getByRole('button', { name: 'Confirm' }),
  }
}

test('transfers USDT to the other account and back, once per confirmation', async () => {
  const { page, calls, inSpot, transferable, swapDirection, amount, confirm } = await openTransfer()

  await amount.fill('100.5')
  await runAndWaitFor(() => confirm.dblclick(), page.getByText('Transferred'))
  // Had both clicks been carried out, 201 would be missing instead of 100.5. The 8 digits leave
  // room for the rounding errors of floating-point numbers.
  await expect.poll(transferable).toBeCloseTo(inSpot - 100.5, 8)
  expect(await amount.inputValue()).toBe('')

  await swapDirection()
  await amount.fill('100.5')
  await confirm.dblclick()
  // Waits for the emptied field rather than for "Transferred", because the notice of the first
  // transfer could still be on show and match too early.
  await expect.poll(() => amount.inputValue()).toBe('')
  // "Transferable" belongs to the account that the money comes from, so the form has to be turned
  // back to spot before comparing with `inSpot`.
  await swapDirection()
  await expect.poll(transferable).toBeCloseTo(inSpot, 8)
  expect(calls.sent).toBe(2)
})

test('completes a transfer once when its connection breaks, and keeps the amount after a refusal', async () => {
  const proxy = await app.openProxy()
  const { page, calls, inSpot, transferable, amount, confirm } = await openTransfer(proxy.port)

  // Twice the balance is more than the account holds. The count of 1 below shows that the request
  // was sent, so the refusal is the answer of the exchange and not a check in the form.
  await amount.fill(String(2 * inSpot))
  await runAndWaitFor(() => confirm.tap(), page.getByText('Your balance is too small.'))
  expect(calls.sent).toBe(1)
  expect(await amount.inputValue()).not.toBe('')

  // Starts its count here, after the refused request. At the end, the page has sent 2 requests,
  // the refused one and this transfer, while the proxy has seen this transfer alone 2 times. The
  // balance must still fall by 20, not 40.
  const transfer = proxy.cutAfter('/swap/wallet/trans')
  await amount.fill('20')
  await runAndWaitFor(() => confirm.tap(), page.getByText('Transferred'))
  await expect.poll(transferable).toBeCloseTo(inSpot - 20, 8)
  expect(await amount.inputValue()).toBe('')
  // The browser itself has repeated the request.
  expect([calls.sent, transfer.sent]).toEqual([2, 2])
})

test('reports a transfer that completes after the user has left the screen, and updates the balance', async () => {
  const { page, calls, inSpot, amount, confirm } = await openTransfer()
  // Has to come before the tap on "Confirm". The request then stays unanswered until `release` is
  // called, which gives the test time to leave the screen.
  const release = calls.hold()
  await amount.fill('30')
  await confirm.tap()
  await page.goBack()
  await waitUntilTappable(page)
  await tabButton(page, 'Assets').tap()
  await page.getByRole('tab', { name: 'Spot' }).tap()
  const coin = page.locator('.coin-row', { hasText: 'USDT' }).first()
  // Drops everything before the first digit, then the thousands separators, and reads up to the
  // end of the first number: "USDT 1,234.56" gives 1234.56.
  const readBalance = async () => parseFloat((await coin.innerText()).replace(/^\D+/, '').replaceAll(',', ''))
  // Waits until the row shows the loaded balance. `before` can then be read once, as the transfer
  // is still held back and can't have changed it.
  await expect.poll(readBalance).toBeGreaterThan(inSpot - 1)
  const before = await readBalance()
  await runAndWaitFor(release, page.getByText('Transferred'))
  await expect.poll(readBalance).toBeCloseTo(before - 30, 2)
})

const address = 'TNPeeaaFB7K9cmo4uQpcU32zGK8G1NYqeL'

async function chooseCoin(page: Page, name: string) {
  await page.getByRole('button', { name }).tap()
  await page.getByRole('button', { name: /On-chain withdrawal/ }).tap()
  const form = page.locator('form', { has: page.getByLabel('Address', { exact: true }) })
  await form.waitFor()
  return form
}

/**
 * Includes the login, so it needs a page on which nobody is logged in. Tests call it again with a
 * new phone to read the balance from the exchange, independent of what the first phone remembers.
 */
async function openWithdrawal(page: Page) {
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'withdraw')
  const form = await chooseCoin(page, 'USDT Tether')
  const available = form.locator('div', { hasText: /^Available/ }).locator('dd')
  await expect.poll(() => available.innerText()).toMatch(/\d/)
  return { form, balance: await available.innerText() }
}

/**
 * Stops just before the codes are entered, so that callers can set up their watchers first. For
 * both channels it waits for the countdown, such as "59s", which shows that the code has been
 * requested.
 */
async function openConfirmation(page: Page) {
  const { form, balance } = await openWithdrawal(page)
  await form.getByLabel('Address', { exact: true }).fill(address)
  await form.getByLabel('Amount', { exact: true }).fill('100')
  await form.getByRole('button', { name: 'Submit' }).tap()
  await page.getByRole('button', { name: /^I know this address$/ }).tap()
  const sheet = page.getByRole('dialog', { name: 'Confirm withdrawal' })
  for (const channel of ['email', 'SMS']) {
    const field = sheet.locator('.channel-code-field', { has: page.getByLabel(`Enter the ${channel} code`) })
    await field.getByRole('button', { name: 'Get code' }).tap()
    await field.getByText(/^\d+s$/).waitFor()
  }
  // Varies the email code alone, while the SMS code is right each time. "Submit" is always clicked
  // twice, so any caller that counts requests or coins also checks that the second click does
  // nothing.
  const enter = async (mail: string) => {
    await sheet.getByLabel('Enter the email code').fill(mail)
    await sheet.getByLabel('Enter the SMS code').fill('123456')
    await sheet.getByRole('button', { name: 'Submit' }).dblclick()
  }
  return { balance, sheet, enter }
}

test('withdraws once after two valid codes, and returns the coins when cancelled', async () => {
  const page = await app.open()
  const { balance, sheet, enter } = await openConfirmation(page)
  const calls = await watchRequests(page, '/uc/withdraw/create')

  await runAndWaitFor(() => enter('000000'), page.getByText('The verification code is wrong or has expired.'))
  expect(calls.sent).toBe(1)
  expect(await sheet.getByLabel('Enter the SMS code').inputValue()).toBe('123456')
  // The sheet must have stayed usable after the refusal. Two requests in total, one per call of
  // `enter`, show that neither double click was sent twice.
  await enter('123456')
  await page.getByRole('button', { name: 'Follow the withdrawal' }).tap()
  expect(calls.sent).toBe(2)

  await page.getByText('100 USDT', { exact: true }).filter({ visible: true }).first().waitFor()
  await page.getByRole('button', { name: 'Cancel withdrawal' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap()
  await page.getByText('Cancelled', { exact: true }).filter({ visible: true }).first().waitFor()

  // Compares the texts, so the cancelled withdrawal must have returned the full amount, down to
  // the last digit shown.
  expect((await openWithdrawal(await app.open())).balance).toBe(balance)
})

test('withdraws once when the connection breaks', async () => {
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  const { balance, enter } = await openConfirmation(page)
  const withdrawal = proxy.cutAfter('/uc/withdraw/create')
  await enter('123456')
  await page.getByRole('button', { name: 'Follow the withdrawal' }).waitFor()
  // The request has reached the proxy twice, yet the balance below may fall by 100 only, not by
  // 200. The exchange has to recognise the repetition.
  expect(withdrawal.sent).toBe(2)
  const parseAmount = (text: string) => parseFloat(text.replaceAll(',', ''))
  expect(parseAmount((await openWithdrawal(await app.open())).balance)).toBeCloseTo(
    parseAmount(balance) - 100,
    2,
  )
})

/**
 * `book` must be the open address list. Without `network` the preset one stays; with it, the
 * choice is opened through the button that reads TRC20. Returns when the entry screen has been
 * removed, so that the caller can go on in the list.
 */
async function saveAddress(page: Page, book: Frame, wallet: string, network?: RegExp) {
  await book.getByRole('button', { name: 'Add address' }).tap()
  const entry = await waitForScreen(page, 'withdraw/address/push')
  if (network) {
    await entry.getByRole('button', { name: /TRC20/ }).tap()
    await entry.getByRole('dialog').getByRole('button', { name: network }).tap()
  }
  await entry.getByLabel('Address', { exact: true }).fill(wallet)
  await entry.getByRole('button', { name: 'Confirm' }).tap()
  await expect.poll(() => entry.isDetached()).toBe(true)
}

test('fills in a saved address with its network and memo', async () => {
  const page = await app.open()
  const { form } = await openWithdrawal(page)
  const entered = () => page.getByLabel('Address', { exact: true }).inputValue()
  const openBook = async () => {
    await waitUntilTappable(page)
    await page.getByRole('button', { name: 'Saved addresses' }).tap()
    return waitForScreen(page, 'withdraw/address')
  }

  const ethereum = '0x52908400098527886E0F7030069857D2E4169EE7'
  const book = await openBook()
  await saveAddress(page, book, `ethereum:${ethereum}@1?value=5`, /ERC20/)
  // Tapping back while the page closes by itself must not go back twice.
  await book.evaluate(() => {
    for (const button of ['.entry', '.back']) document.querySelector<HTMLElement>(button)?.click()
  })
  await expect.poll(entered).toBe(ethereum)
  await form.getByRole('button', { name: /ERC20/ }).waitFor()

  await form.getByLabel('Address', { exact: true }).fill(address)
  // Opens the list and leaves it without a choice, which must not touch the address typed
  // meanwhile.
  await openBook()
  await page.goBack()
  await waitUntilTappable(page)
  expect(await entered()).toBe(address)

  await page.goBack()
  await chooseCoin(page, 'XRP')
  const ledger = 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh'
  // This memo belongs to no saved address. Choosing one without a memo must clear it, or the coins
  // would be sent with the 104 of another recipient.
  await page.getByLabel('Enter the memo').fill('104')
  const ledgerBook = await openBook()
  await saveAddress(page, ledgerBook, ledger)
  await ledgerBook.getByRole('button', { name: ledger }).tap()
  await expect.poll(entered).toBe(ledger)
  expect(await page.getByLabel('Enter the memo').inputValue()).toBe('')

  const other = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe'
  const fullBook = await openBook()
  // The `dt=207` in the link is the destination tag of the XRP Ledger. It has to be split off,
  // listed as "MEMO 207" and filled in as the memo.
  await saveAddress(page, fullBook, `${other}?dt=207`)
  await fullBook.getByText('MEMO 207').waitFor()
  await waitForStillRows(fullBook)
  await fullBook.getByRole('button', { name: other }).tap()
  await expect.poll(entered).toBe(other)
  expect(await page.getByLabel('Enter the memo').inputValue()).toBe('207')
})

test('clears the data of a member when another one logs in', async () => {
  const page = await app.open()
  const { form } = await openWithdrawal(page)
  await form.getByLabel('Address', { exact: true }).fill(address)
  await page.getByRole('button', { name: 'Withdrawals' }).last().tap()
  await page.getByRole('button', { name: 'On-chain withdrawal' }).first().waitFor()

  app.exchange.faults.endSessions() // the app notices it by its next poll
  await submitLogin(page, 'ben@example.com')
  await waitForScreensClosed(page)
  // The screens opened for the first member still lie below the login. Going back leads to them
  // one by one, and neither her withdrawals nor her typed address may be left.
  await page.goBack()
  await page.getByText('No data yet').waitFor()
  await page.goBack()
  await expect.poll(() => form.getByLabel('Address', { exact: true }).inputValue()).toBe('')
})

test('keeps a typed amount when the same member logs in again, and clears it for another', async () => {
  const { page, amount } = await openTransfer()
  await amount.fill('20')
  // The order matters: the amount has to survive the login of the same member first, so that there
  // is something to clear when the other one logs in.
  for (const [mail, expectedAmount] of [
    ['anna@example.com', '20'],
    ['ben@example.com', ''],
  ] as const) {
    app.exchange.faults.endSessions('expired')
    await submitLogin(page, mail)
    await waitForScreensClosed(page)
    await expect.poll(() => amount.inputValue()).toBe(expectedAmount)
  }
})
