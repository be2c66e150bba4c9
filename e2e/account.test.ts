/*
 * Plays through the account screens in a browser: the guide for newcomers, login and logout, the
 * network line, binding a phone, and the shortcuts. All tests share one started app, and each
 * opens its own page from it. Reloading that page stands for a restart, which shows what the app
 * has stored.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { expectLoggedOut, logIn, openLogin, waitForScreen, solvePuzzle } from './webScreens'

const app = await startApp()
app.exchange.faults.fixedCodes(true)

async function openAccount(page: Page) {
  await page.getByRole('button', { name: 'Account' }).tap()
  // The first tap opens the tab. The screen has a button of the same name, so the search is
  // limited to `main`.
  await page.getByRole('main').getByRole('button', { name: 'Account' }).tap()
}

test('shows the guide to newcomers until they have finished it', async () => {
  const page = await app.open({ isNewcomer: true })
  const button = (name: string) => page.getByRole('button', { name })
  await page.getByRole('heading', { name: 'The market in your hand' }).waitFor()
  // `count()` doesn't wait, so the heading has to be there first; otherwise 0 would prove nothing.
  expect(await button('Get started').count()).toBe(0)

  // The guide was only opened, not finished, so it has to come back after this reload.
  await page.reload()
  await button('Skip').tap()
  await button('Log in').waitFor()
  await page.reload()
  await button('Log in').waitFor()
  expect(await button('Skip').count()).toBe(0)
})

test('logs in, keeps the chosen line after a restart, and logs out', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const button = (name: string | RegExp) => page.getByRole('button', { name })

  await openAccount(page)
  await button('Network line').tap()
  await button(/^Line 4 \d+ ms$/).tap()
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await page.reload()
  await openAccount(page)
  await button('Network line').tap()
  // Waits until the lines are listed with their delays again, before looking at which one is
  // pressed.
  await button(/^Line 1 \d+ ms$/).waitFor()
  await expect.poll(() => button('Line 4').getAttribute('aria-pressed')).toBe('true')
  await button('Cancel').tap()

  await button('Log out').tap()
  await button('Network line').waitFor({ state: 'detached' })
  await button('Back').tap()
  await expectLoggedOut(await openLogin(page))
})

test('requires a code by email before binding a phone', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await openAccount(page)
  await page.getByRole('button', { name: 'Account security' }).tap()
  await page.getByRole('button', { name: /^Phone verification/ }).tap()
  await page.getByRole('radio', { name: 'Email' }).tap()

  await solvePuzzle(page, page.mainFrame(), () => page.getByRole('button', { name: 'Send code' }).tap())
  // The code is typed on another screen than the one that sent it, so the later steps use the
  // locator returned here.
  const typing = await waitForScreen(page, 'regCode')
  await typing.locator('input').first().tap()
  await page.keyboard.type('123456')
  await typing.getByRole('button', { name: 'Next' }).tap()
  const binding = await waitForScreen(page, 'bind')
  await binding.getByPlaceholder('Phone number').waitFor()
})

test('saves the edited and sorted shortcuts', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  // Without `exact`, Playwright also accepts names that merely contain the text.
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  await button('Account').tap()
  await button('Edit').tap()
  await button('Delete Invite friends').tap()
  await button('Coupons').tap()
  const tiles = page.locator('li.shortcut')
  // An added shortcut goes to the end. Polling allows for the time the list takes to render.
  await expect.poll(() => tiles.allInnerTexts()).toEqual(['Earn', 'Rewards', 'Coupons'])

  await tiles.last().hover()
  await page.mouse.down()
  // `force` skips Playwright's check that the tile can receive the pointer, which the dragged copy
  // may cover.
  await tiles.first().hover({ force: true, position: { x: 10, y: 40 } })
  // Several small moves, as a drag follows the pointer's events and a single jump could be missed.
  await page.mouse.move(40, 150, { steps: 5 })
  // The gap shows where the tile will land, so the button is released only when it is in first
  // place.
  await page.locator('li.shortcut.gap:first-child').waitFor()
  await page.mouse.up()
  await expect.poll(() => tiles.allInnerTexts()).toEqual(['Coupons', 'Earn', 'Rewards'])
  await button('Back').tap()
  await button('Confirm').tap()
  await button('Back').tap()
  const shortcuts = page.getByRole('main').locator('section').nth(1).getByRole('listitem')
  // "Edit" is an item of the same list here, after the three shortcuts in their saved order.
  await expect.poll(() => shortcuts.allInnerTexts()).toEqual(['Coupons', 'Earn', 'Rewards', 'Edit'])
})
