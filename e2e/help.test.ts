/*
 * Walks through the help site, the help centre, the support chat and the about screen as a user
 * would, with one failure or change set on the exchange where a test needs it. The app and its
 * exchange are shared by the tests, so most faults end with a count of 1 and are used up by the
 * test that sets them. Help site and chat run in iframes and are reached by their address, while
 * the app's own screens are awaited by route.
 */
import { expect, test } from 'vitest'
import { startApp } from './app'
import { waitUntilTappable, logIn, waitForScreen, runAndWaitFor } from './webScreens'

const app = await startApp()

test('opens an article of the help site in the app', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'More services' }).tap()
  await page.getByRole('button', { name: 'Help Center' }).tap()
  const site = page.frameLocator('iframe[src*="/sites/help/hc/en-us"]')
  await waitUntilTappable(page)
  await site.getByRole('searchbox').fill('CODE')
  // Counts visible links, because a link that the search has hidden may still be in the document.
  // Capital letters must find "code" too.
  await expect.poll(() => site.getByRole('link').locator('visible=true').count()).toBe(1)
  await site.getByRole('link', { name: 'Where is my verification code?' }).tap()
  const article = await waitForScreen(page, 'helpDetail/111')
  await article.getByText('ask for a new one after 60 seconds').waitFor()
  await article.getByRole('button', { name: 'Back' }).tap()
  await site.getByRole('searchbox').waitFor()
})

test('shows the other sections of the help centre when one fails to load', async () => {
  // Set before the app opens, since the launch link leads straight to the help centre and its
  // sections load at once.
  app.exchange.faults.path('/uc/ancillary/more/help/page', { kind: 'refused' }, 1)
  const link = 'tarvello://open?path=/pages/exchange/help'
  // Encoding keeps the link's own "?" and "=" inside the single launch parameter.
  const page = await app.open({ path: `/?launch=${encodeURIComponent(link)}` })
  await expect.poll(() => page.getByRole('heading', { level: 3 }).count()).toBe(4)
  await page.getByRole('searchbox').fill('nowhere')
  await page.getByText('No matches found').waitFor()
})

test('answers questions in the support chat, and keeps the text of one that failed to send', async () => {
  const page = await app.open()
  await logIn(page, 'ben@example.com')
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'Live support' }).tap()
  const chat = page.frameLocator('iframe[src*="support"]')
  const field = chat.getByRole('textbox')
  await field.waitFor()
  await waitUntilTappable(page)
  // Set after the chat has loaded, so the failure meets the first question. The second tap on Send
  // goes through without typing again, which works because the field kept its text.
  app.exchange.faults.path('/support/answer', { kind: 'broken' }, 1)
  await field.fill('How do I withdraw?')
  await chat.getByRole('button', { name: 'Send' }).tap()
  await chat.getByText('didn’t get through').waitFor()
  expect(await field.inputValue()).toBe('How do I withdraw?')
  await chat.getByRole('button', { name: 'Send' }).tap()
  await chat.getByText('How do I withdraw coins?').waitFor()

  // A single word brings up questions to choose from, and tapping one of them gets its answer.
  await field.fill('password')
  await chat.getByRole('button', { name: 'Send' }).tap()
  await chat.getByRole('button', { name: 'How do I protect my account?' }).waitFor()
  await chat.getByRole('button', { name: 'I have lost my authenticator' }).tap()
  await chat.getByText('nothing can leave your account').waitFor()
  await chat.getByRole('button', { name: 'End chat' }).tap()
  await expect.poll(() => page.locator('iframe[src*="support"]').count()).toBe(0)
})

test('shows the version of the app and the changes of a newer one', async () => {
  const page = await app.open()
  await page.getByRole('button', { name: 'Account' }).tap()
  await page.getByRole('button', { name: 'About Tarvello' }).tap()
  const about = await waitForScreen(page, 'about')
  await about.getByText(/^Version \d/).waitFor()
  const update = about.getByRole('button', { name: 'Check for updates' })
  await runAndWaitFor(() => update.tap(), page.getByText('You have the latest version'))

  // The update is offered after the first check, so the same button gives both results within one
  // visit.
  app.exchange.faults.offerUpdate('Dark colours')
  await update.tap()
  await page.getByRole('dialog').getByText('Dark colours').waitFor()
  await page.keyboard.press('Escape')
  await about.getByRole('button', { name: 'Back' }).tap()
  await page.getByRole('button', { name: 'About Tarvello' }).tap()
  // The reopened screen has to show the new version without another tap on the check button.
  await (await waitForScreen(page, 'about')).getByText('New version').waitFor()
})
