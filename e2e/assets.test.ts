import type { Frame, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './requests'
import {
  giveNames,
  isAtRest,
  isBackHome,
  logIn,
  rowsAtRest,
  screenAt,
  tabOf,
  tapShortcut,
  toldAfter,
} from './webScreens'

const app = await startApp()
app.exchange.faults.fixedCodes(true)

/** Anna's transfer from her spot account, and what lies there. */
async function openTransfer(port?: number) {
  const page = await app.open({ port })
  await logIn(page, 'anna@example.com')
  const calls = await watchRequests(page, '/swap/wallet/trans')
  await tapShortcut(page, 'transfer')
  const form = page.locator('form.transfer')
  const transferable = async () => {
    const text = await form.locator('.line', { hasText: 'Transferable' }).locator('b').textContent()
    return Number(text?.replace(/,| USDT/g, ''))
  }
  const turn = () => form.getByRole('button', { name: 'Swap direction' }).tap()
  await expect.poll(transferable).toBeGreaterThan(0)
  await turn()
  return {
    page,
    calls,
    inSpot: await transferable(),
    transferable,
    turn,
    amount: form.getByLabel('Amount'),
    confirm: form.getByRole('button', { name: 'Confirm' }),
  }
}

test('USDT go to the other account and back, once for each confirmation', async () => {
  const { page, calls, inSpot, transferable, turn, amount, confirm } = await openTransfer()

  await amount.fill('100.5')
  await toldAfter(() => confirm.dblclick(), page.getByText('Transferred'))
  await expect.poll(transferable).toBeCloseTo(inSpot - 100.5, 8)
  expect(await amount.inputValue()).toBe('')

  await turn()
  await amount.fill('100.5')
  await confirm.dblclick()
  await expect.poll(() => amount.inputValue()).toBe('')
  await turn()
  await expect.poll(transferable).toBeCloseTo(inSpot, 8)
  expect(calls.sent).toBe(2)
})

test('a transfer whose connection breaks goes through, and once; one that is refused keeps its amount', async () => {
  const cutter = await app.cutter()
  const { page, calls, inSpot, transferable, amount, confirm } = await openTransfer(cutter.port)

  await amount.fill(String(2 * inSpot))
  await toldAfter(() => confirm.tap(), page.getByText('Your balance is too small.'))
  expect(calls.sent).toBe(1)
  expect(await amount.inputValue()).not.toBe('')

  const transfer = cutter.cutAfter('/swap/wallet/trans')
  await amount.fill('20')
  await toldAfter(() => confirm.tap(), page.getByText('Transferred'))
  await expect.poll(transferable).toBeCloseTo(inSpot - 20, 8)
  expect(await amount.inputValue()).toBe('')
  // The browser itself has tried it once more.
  expect([calls.sent, transfer.sent]).toEqual([2, 2])
})

test('whoever leaves while his transfer is under way hears of it, and sees it in his accounts', async () => {
  const { page, calls, inSpot, amount, confirm } = await openTransfer()
  const arrive = calls.hold()
  await amount.fill('30')
  await confirm.tap()
  await page.goBack()
  await isAtRest(page)
  await tabOf(page, 'Assets').tap()
  await page.getByRole('tab', { name: 'Spot' }).tap()
  const coin = page.locator('.coin-row', { hasText: 'USDT' }).first()
  const owned = async () => parseFloat((await coin.innerText()).replace(/^\D+/, '').replaceAll(',', ''))
  await expect.poll(owned).toBeGreaterThan(inSpot - 1)
  const before = await owned()
  await toldAfter(arrive, page.getByText('Transferred'))
  await expect.poll(owned).toBeCloseTo(before - 30, 2)
})

const address = 'TNPeeaaFB7K9cmo4uQpcU32zGK8G1NYqeL'

/** From the list of coins to the form of one of them. */
async function chooseCoin(page: Page, name: string) {
  await page.getByRole('button', { name }).tap()
  await page.getByRole('button', { name: /On-chain withdrawal/ }).tap()
  const form = page.locator('form', { has: page.getByLabel('Address', { exact: true }) })
  await form.waitFor()
  return form
}

/** The form of a withdrawal of USDT, and how much of them can leave. */
async function openWithdrawal(page: Page) {
  await logIn(page, 'anna@example.com')
  await tapShortcut(page, 'withdraw')
  const form = await chooseCoin(page, 'USDT Tether')
  const available = form.locator('div', { hasText: /^Available/ }).locator('dd')
  await expect.poll(() => available.innerText()).toMatch(/\d/)
  return { form, balance: await available.innerText() }
}

/** Has 100 USDT leave for an address outside, up to the sheet that asks for codes. */
async function openConfirmation(page: Page) {
  const { form, balance } = await openWithdrawal(page)
  await form.getByLabel('Address', { exact: true }).fill(address)
  await form.getByLabel('Amount', { exact: true }).fill('100')
  await form.getByRole('button', { name: 'Submit' }).tap()
  await page.getByRole('button', { name: /^I know this address$/ }).tap()
  const sheet = page.getByRole('dialog', { name: 'Confirm withdrawal' })
  for (const place of ['email', 'SMS']) {
    const field = sheet.locator('.proof-field', { has: page.getByLabel(`Enter the ${place} code`) })
    await field.getByRole('button', { name: 'Get code' }).tap()
    await field.getByText(/^\d+s$/).waitFor()
  }
  const enter = async (mail: string) => {
    await sheet.getByLabel('Enter the email code').fill(mail)
    await sheet.getByLabel('Enter the SMS code').fill('123456')
    await sheet.getByRole('button', { name: 'Submit' }).dblclick()
  }
  return { balance, sheet, enter }
}

test('a withdrawal leaves once, after two right codes, and comes back when it is cancelled', async () => {
  const page = await app.open()
  const { balance, sheet, enter } = await openConfirmation(page)
  const calls = await watchRequests(page, '/uc/withdraw/create')

  await toldAfter(() => enter('000000'), page.getByText('The verification code is wrong or has expired.'))
  expect(calls.sent).toBe(1)
  expect(await sheet.getByLabel('Enter the SMS code').inputValue()).toBe('123456')
  await enter('123456')
  await page.getByRole('button', { name: 'Follow the withdrawal' }).tap()
  expect(calls.sent).toBe(2)

  await page.getByText('100 USDT', { exact: true }).filter({ visible: true }).first().waitFor()
  await page.getByRole('button', { name: 'Cancel withdrawal' }).tap()
  await page.getByRole('dialog').getByRole('button', { name: 'Confirm' }).tap()
  await page.getByText('Cancelled', { exact: true }).filter({ visible: true }).first().waitFor()

  expect((await openWithdrawal(await app.open())).balance).toBe(balance)
})

test('a withdrawal whose connection breaks goes out, and once', async () => {
  const cutter = await app.cutter()
  const page = await app.open({ port: cutter.port })
  const { balance, enter } = await openConfirmation(page)
  const withdrawal = cutter.cutAfter('/uc/withdraw/create')
  await enter('123456')
  await page.getByRole('button', { name: 'Follow the withdrawal' }).waitFor()
  expect(withdrawal.sent).toBe(2)
  const left = (text: string) => parseFloat(text.replaceAll(',', ''))
  expect(left((await openWithdrawal(await app.open())).balance)).toBeCloseTo(left(balance) - 100, 2)
})

/** Keeps an address in the member's book, on the network that is offered unless another is named. */
async function saveAddress(page: Page, book: Frame, wallet: string, network?: RegExp) {
  await book.getByRole('button', { name: 'Add address' }).tap()
  const entry = await screenAt(page, 'withdraw/address/push')
  if (network) {
    await entry.getByRole('button', { name: /TRC20/ }).tap()
    await entry.getByRole('dialog').getByRole('button', { name: network }).tap()
  }
  await entry.getByLabel('Address', { exact: true }).fill(wallet)
  await entry.getByRole('button', { name: 'Confirm' }).tap()
  await expect.poll(() => entry.isDetached()).toBe(true)
}

test('an address from the book comes into the form, on its network and with its own memo alone', async () => {
  const page = await app.open()
  const { form } = await openWithdrawal(page)
  const entered = () => page.getByLabel('Address', { exact: true }).inputValue()
  const openBook = async () => {
    await isAtRest(page)
    await page.getByRole('button', { name: 'Saved addresses' }).tap()
    return screenAt(page, 'withdraw/address')
  }

  const ethereum = '0x52908400098527886E0F7030069857D2E4169EE7'
  const book = await openBook()
  await saveAddress(page, book, `ethereum:${ethereum}@1?value=5`, /ERC20/)
  // A member who goes back himself, while the page is about to, doesn't go back twice.
  await book.evaluate(() => {
    for (const button of ['.entry', '.back']) document.querySelector<HTMLElement>(button)?.click()
  })
  await expect.poll(entered).toBe(ethereum)
  await form.getByRole('button', { name: /ERC20/ }).waitFor()

  await form.getByLabel('Address', { exact: true }).fill(address)
  await openBook()
  await page.goBack()
  await isAtRest(page)
  expect(await entered()).toBe(address)

  await page.goBack()
  await chooseCoin(page, 'XRP')
  const ledger = 'rEb8TK3gBgk5auZkwc6sHnwrGVJH8DuaLh'
  await page.getByLabel('Enter the memo').fill('104')
  const ledgerBook = await openBook()
  await saveAddress(page, ledgerBook, ledger)
  await ledgerBook.getByRole('button', { name: ledger }).tap()
  await expect.poll(entered).toBe(ledger)
  expect(await page.getByLabel('Enter the memo').inputValue()).toBe('')

  const other = 'rPT1Sjq2YGrBMTttX4GZHjKu9dyfzbpAYe'
  const fullBook = await openBook()
  await saveAddress(page, fullBook, `${other}?dt=207`)
  await fullBook.getByText('MEMO 207').waitFor()
  await rowsAtRest(page)
  await fullBook.getByRole('button', { name: other }).tap()
  await expect.poll(entered).toBe(other)
  expect(await page.getByLabel('Enter the memo').inputValue()).toBe('207')
})

test('whoever logs in after somebody else finds nothing of him', async () => {
  const page = await app.open()
  const { form } = await openWithdrawal(page)
  await form.getByLabel('Address', { exact: true }).fill(address)
  await page.getByRole('button', { name: 'Withdrawals' }).last().tap()
  await page.getByRole('button', { name: 'On-chain withdrawal' }).first().waitFor()

  app.exchange.faults.endSessions() // the app asks every few seconds, so that nobody has to tap anything
  await giveNames(page, 'ben@example.com')
  await isBackHome(page)
  await page.goBack()
  await page.getByText('No data yet').waitFor()
  await page.goBack()
  await expect.poll(() => form.getByLabel('Address', { exact: true }).inputValue()).toBe('')
})

test('an amount waits for whoever logs in again, and for nobody else', async () => {
  const { page, amount } = await openTransfer()
  await amount.fill('20')
  for (const [mail, left] of [
    ['anna@example.com', '20'],
    ['ben@example.com', ''],
  ] as const) {
    app.exchange.faults.endSessions('expired')
    await giveNames(page, mail)
    await isBackHome(page)
    await expect.poll(() => amount.inputValue()).toBe(left)
  }
})
