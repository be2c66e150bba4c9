/*
 * Drives the transfer form in a real browser and checks the balance it shows against the requests
 * that leave the page. Both tests log in, start counting, open the form and turn it once, so that
 * the balance read as `inSpot` is the one later amounts are taken from. The counter has to be in
 * place before the first confirmation.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { watchRequests } from './futures'
import { logIn, tapShortcut } from './webScreens'

const app = await startApp()

async function openTransfer(page: Page) {
  await tapShortcut(page, 'transfer')
  const form = page.locator('form.transfer')
  // Turns a text such as "1,234.5 USDT" into 1234.5, read afresh at each call so that it can be
  // polled.
  const transferable = async () => {
    const text = await form.locator('.line', { hasText: 'Transferable' }).locator('b').innerText()
    return Number(text.replace(/,| USDT/g, ''))
  }
  // Until the balance has loaded there is nothing to compare with later.
  await expect.poll(transferable).toBeGreaterThan(0)
  return {
    form,
    transferable,
    turn: () => form.getByRole('button', { name: 'Swap direction' }).tap(),
    amount: form.getByLabel('Amount'),
    confirm: form.getByRole('button', { name: 'Confirm' }),
  }
}

test('USDT go to the other account and back, once for each confirmation', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const calls = await watchRequests(page, '/swap/wallet/trans')
  const { transferable, turn, amount, confirm } = await openTransfer(page)
  await turn()
  const inSpot = await transferable()

  await amount.fill('100.5')
  await confirm.dblclick()
  await page.getByText('Transferred').waitFor()
  await expect.poll(transferable).toBeCloseTo(inSpot - 100.5, 8)
  expect(await amount.inputValue()).toBe('')

  await turn()
  await amount.fill('100.5')
  await confirm.dblclick()
  // The message of the first transfer may still be on the page, so the emptied field tells that
  // this one is done.
  await expect.poll(() => amount.inputValue()).toBe('')
  await turn()
  await expect.poll(transferable).toBeCloseTo(inSpot, 8)
  // Two double clicks, two requests: the second click of each pair sent nothing.
  expect(calls.sent).toBe(2)
})

test('a transfer whose answer is lost is not repeated; one that is refused keeps its amount', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const calls = await watchRequests(page, '/swap/wallet/trans')
  const { transferable, turn, amount, confirm } = await openTransfer(page)
  await turn()
  const inSpot = await transferable()

  // Twice the balance is sure to be refused.
  await amount.fill(String(2 * inSpot))
  await confirm.tap()
  await expect.poll(() => calls.sent).toBe(1)
  await page.getByText('Your balance is too small.').waitFor()
  expect(await amount.inputValue()).not.toBe('')

  // Read at each request, so it affects the next one.
  calls.isLost = true
  await amount.fill('20')
  await confirm.tap()
  await page.getByText("The exchange didn't answer").waitFor()
  await page.locator('.web-screen').waitFor()
  await expect.poll(transferable).toBeCloseTo(inSpot - 20, 8)
  expect(await amount.inputValue()).toBe('')
  // One refused and one lost; a repetition would make it three.
  expect(calls.sent).toBe(2)
})
