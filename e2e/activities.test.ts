import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { startApp } from './app'
import { loseAnswer } from './requests'
import { isBackHome, joinAs, logIn, openRoute, screenAt, toldAfter } from './webScreens'

const app = await startApp()
const { faults } = app.exchange

/** The welfare centre, from the home tab. */
async function openRewards(page: Page) {
  await page.locator('nav').getByRole('button', { name: 'Rewards' }).tap()
  return screenAt(page, 'activity')
}

test('a newcomer sees what is missing, is told of his reward, and spends it', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  const centre = await openRewards(page)
  const steps = centre.locator('.task-panel')
  await steps.filter({ hasText: 'First deposit' }).getByText('To go: 100 USDT').waitFor()
  await page.evaluate(() => history.back())
  await isBackHome(page)

  faults.doneForTasks('ben@example.com', 'deposit', 100)
  const again = await openRewards(page)
  const news = again.getByRole('dialog')
  await news.getByText('You have completed the “First deposit” task').waitFor()
  await news.getByText('+30 USDT').waitFor()
  await news.getByRole('button', { name: 'Got it' }).dblclick()
  await news.waitFor({ state: 'detached' })
  await again.getByText('Received ≈ 30 USDT').waitFor()

  await again
    .locator('.task-panel', { hasText: 'First spot trade' })
    .getByRole('button', { name: 'Trade' })
    .tap()
  const form = page.locator('.spot-form')
  await form.locator('.line', { hasText: 'Available' }).getByText('30').waitFor()
  await form.getByLabel('Price').fill('1000')
  await form.getByLabel('Total').fill('25')
  await form.getByRole('button', { name: 'Buy' }).tap()
  await page.getByRole('dialog', { name: 'Check your order' }).getByRole('button', { name: 'Confirm' }).tap()
  await page.locator('.spot-panel .order-row', { hasText: 'BTC' }).waitFor()
})

test('a box opens once, however often it is tapped and although its answer gets lost; a coupon from it begins a trial', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  const boxes = await openRoute(page, 'activity/account/mystery')
  const open = boxes.getByRole('button', { name: 'Open', exact: true })
  await open.first().waitFor()
  const count = await open.count()
  const prize = boxes.getByRole('dialog')

  await loseAnswer(page, '/activity/blind-box/open-blind-box')
  await open.first().dblclick()
  await prize.getByText('Congratulations!').waitFor()
  await boxes.locator('.pop-up .shade').tap({ position: { x: 20, y: 20 } })
  await prize.waitFor({ state: 'detached' })
  await expect.poll(() => open.count()).toBe(count - 1)

  faults.nextBox('coupon')
  await open.first().tap()
  await prize.getByText(/coupon|trial funds/).waitFor()
  await prize.getByRole('button', { name: 'Take a look' }).tap()
  const coupons = await screenAt(page, 'activity/account/coupon')
  const trial = coupons.locator('.coupon-row', { hasText: 'Futures trial funds' }).first()
  await trial.getByRole('button', { name: 'Use' }).tap()
  await page.locator('.contract-form').getByText('Trial').first().waitFor()
})

test('a friend who registers by the link brings his gift', async () => {
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  await page.locator('nav').getByRole('button', { name: 'Invite friends' }).tap()
  const centre = await screenAt(page, 'activity')
  const copy = centre.locator('.invitation-rows').getByRole('button', { name: 'Link' })
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await toldAfter(() => copy.tap(), centre.getByText('Copied'))
  const link = await page.evaluate(() => navigator.clipboard.readText())

  const friend = await app.open()
  await friend.goto(link)
  await joinAs(app, friend, 'dora@example.com')

  await centre.getByRole('button', { name: 'Invited friends' }).tap()
  const friends = centre.getByRole('dialog')
  const dora = friends.locator('.friend-row', { hasText: 'do***@example.com' })
  await dora.getByText(/^\$[1-9]/).waitFor()
})

test('who can’t be told how far he is as a newcomer still gets to all other rewards', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  faults.path('/activity/welfare-center/new-member-benefits-stat', {
    kind: 'refused',
    message: 'Back at noon',
  })
  const centre = await openRewards(page)
  await centre.getByText('Back at noon').waitFor()
  await centre.getByRole('tab', { name: 'Tasks' }).tap()
  await centre.getByText("Today's spot challenge").waitFor()
})
