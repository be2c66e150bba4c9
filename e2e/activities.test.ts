/*
 * Drives the rewards screens in a real browser: newcomer tasks, mystery boxes, an invitation and a
 * failed request. The tests share one app and one exchange, while `app.open` gives them phones
 * with separate storage, so a test starts with its own login. Through `faults` a test steers the
 * exchange, for example to complete a task or to refuse a path, and it has to do so before the
 * step that depends on it. `startApp` calls `faults.clear()` after each test.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseResponse } from './requests'
import {
  waitForScreensClosed,
  completeRegistration,
  logIn,
  openRoute,
  waitForScreen,
  runAndWaitFor,
} from './webScreens'

const app = await startApp()
const { faults } = app.exchange

/**
 * Looks inside `nav`, so that a button of the same name elsewhere on the page can't match. Call it
 * again after the screen has been closed, and use the new result: the first one belongs to the
 * closed screen.
 */
async function openRewards(page: Page) {
  await page.locator('nav').getByRole('button', { name: 'Rewards' }).tap()
  return waitForScreen(page, 'activity')
}

test('shows the progress of newcomer tasks, announces the reward, and lets the user spend it', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const centre = await openRewards(page)
  const steps = centre.locator('.task-panel')
  await steps.filter({ hasText: 'First deposit' }).getByText('To go: 100 USDT').waitFor()
  await page.evaluate(() => history.back())
  await waitForScreensClosed(page)

  // The 100 equals the amount shown as "To go" above, so this one deposit completes the task. The
  // rewards are then opened afresh to find the announcement.
  faults.doneForTasks('ben@example.com', 'deposit', 100)
  const again = await openRewards(page)
  const message = again.getByRole('dialog')
  await message.getByText('You have completed the “First deposit” task').waitFor()
  await message.getByText('+30 USDT').waitFor()
  // The second click must change nothing: the dialog still goes away, and the total below reads 30
  // USDT, not 60.
  await message.getByRole('button', { name: 'Got it' }).dblclick()
  await message.waitFor({ state: 'detached' })
  await again.getByText('Received ≈ 30 USDT').waitFor()

  await again
    .locator('.task-panel', { hasText: 'First spot trade' })
    .getByRole('button', { name: 'Trade' })
    .tap()
  const form = page.locator('.spot-form')
  // The reward has to be real balance of the spot account. The order then spends 25 of the 30
  // USDT, which at a price of 1000 buys 0.025 BTC.
  await form.locator('.line', { hasText: 'Available' }).getByText('30').waitFor()
  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Total').fill('25')
  await form.getByRole('button', { name: 'Buy' }).tap()
  await page.getByRole('dialog', { name: 'Check your order' }).getByRole('button', { name: 'Confirm' }).tap()
  await page.locator('.spot-panel .order-row', { hasText: 'BTC' }).waitFor()
})

test('opens a mystery box once when tapped twice and its response is lost, and starts a trial with its coupon', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const boxes = await openRoute(page, 'activity/account/mystery')
  const open = boxes.getByRole('button', { name: 'Open', exact: true })
  await open.first().waitFor()
  // `count()` doesn't wait, so the first button must be visible before. The number is kept to show
  // later that two taps have used up one box: from 3 buttons, 2 must remain.
  const count = await open.count()
  const prize = boxes.getByRole('dialog')

  await loseResponse(page, '/activity/blind-box/open-blind-box')
  await open.first().dblclick()
  await prize.getByText('Congratulations!').waitFor()
  // A tap aims at the centre by default, where the prize could lie over the shade. The position
  // near the corner hits the shade itself.
  await boxes.locator('.pop-up .shade').tap({ position: { x: 20, y: 20 } })
  await prize.waitFor({ state: 'detached' })
  await expect.poll(() => open.count()).toBe(count - 1)

  faults.nextBox('coupon')
  await open.first().tap()
  await prize.getByText(/coupon|trial funds/).waitFor()
  await prize.getByRole('button', { name: 'Take a look' }).tap()
  const coupons = await waitForScreen(page, 'activity/account/coupon')
  const trial = coupons.locator('.coupon-row', { hasText: 'Futures trial funds' }).first()
  await trial.getByRole('button', { name: 'Use' }).tap()
  await page.locator('.contract-form').getByText('Trial').first().waitFor()
})

test('rewards the inviter when a friend registers by the link', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await page.locator('nav').getByRole('button', { name: 'Invite friends' }).tap()
  const centre = await waitForScreen(page, 'activity')
  const copy = centre.locator('.invitation-rows').getByRole('button', { name: 'Link' })
  // Reading the clipboard below needs this permission. The text is read after "Copied" has
  // appeared, since it might not be written yet before.
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await runAndWaitFor(() => copy.tap(), centre.getByText('Copied'))
  const link = await page.evaluate(() => navigator.clipboard.readText())

  const friend = await app.open()
  await friend.goto(link)
  await completeRegistration(app, friend, 'dora@example.com')

  await centre.getByRole('button', { name: 'Invited friends' }).tap()
  const friends = centre.getByRole('dialog')
  const dora = friends.locator('.friend-row', { hasText: 'do***@example.com' })
  // Demands a first digit from 1 to 9: "$5" passes, while "$0" keeps the test waiting until the
  // reward has been booked.
  await dora.getByText(/^\$[1-9]/).waitFor()
})

test('shows all other rewards when the newcomer tasks fail to load', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  // Has to be set before the rewards open, because they load the tasks then. The message is
  // expected on the screen word for word, and the other tab must still show its challenge.
  faults.path('/activity/welfare-center/new-member-benefits-stat', {
    kind: 'refused',
    message: 'Back at noon',
  })
  const centre = await openRewards(page)
  await centre.getByText('Back at noon').waitFor()
  await centre.getByRole('tab', { name: 'Tasks' }).tap()
  await centre.getByText("Today's spot challenge").waitFor()
})
