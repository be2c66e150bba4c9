/*
 * Sends red packets from one member and opens them as guests or other members, each in a page of
 * their own. sendPacket produces the poster, from which a test takes a link through the clipboard
 * or a picture through a download; the receiver then opens that link or scans that picture.
 * Responses are lost and buttons tapped twice on purpose, and the amounts shown afterwards prove
 * that nothing was paid double. The app and its exchange are shared by the tests, while logins
 * belong to the single pages.
 */
import { readFile } from 'node:fs/promises'
import { redPackets } from '@common/backend/redPackets'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { welcomePacket } from '../exchange/activities/redPackets'
import { startApp } from './app'
import { loseResponse, watchRequests } from './requests'
import {
  submitLogin,
  waitUntilTappable,
  waitForScreensClosed,
  completeRegistration,
  logIn,
  openRoute,
  waitForScreen,
  runAndWaitFor,
} from './webScreens'

const app = await startApp()
// Makes the exchange accept the constant code 123456, which sendPacket types into the verification
// fields.
app.exchange.faults.fixedCodes(true)

/** Sends 20 USDT in two shares by a double tap whose response is lost, and waits for the poster. */
async function sendPacket(page: Page, kind: string, code = ''): Promise<Locator> {
  await logIn(page, 'anna@example.com')
  const home = await openRoute(page, 'activity/redPacket')
  await home.getByRole('button', { name: 'Get started' }).tap()
  const form = await waitForScreen(page, 'activity/redpacket/push')
  await form.getByLabel('Number of shares').fill('2')
  await form.getByLabel('Enter the total amount').fill('20')
  await form.getByLabel('Expiry').fill('1')
  await form.getByRole('button', { name: 'More settings' }).tap()
  await form.getByRole('button', { name: 'Random shares' }).tap()
  await form.getByRole('dialog').getByRole('button', { name: kind }).tap()
  // The field is filled only for a packet with a code; the default '' skips it.
  if (code) await form.getByPlaceholder('4 to 20 letters or digits').fill(code)
  await form.getByRole('button', { name: 'Send the red packet' }).tap()

  const proof = form.getByRole('dialog', { name: 'Security verification' })
  // all() returns locators by index. Tapped from the last to the first, they stay valid even if a
  // tapped button changes its name and drops out of the match; from the front, the later indexes
  // would shift.
  for (const button of (await proof.getByRole('button', { name: 'Get code' }).all()).reverse())
    await button.tap()
  for (const field of await proof.getByRole('textbox').all()) await field.fill('123456')
  // Both the loss and the counter must be in place before the button is tapped.
  await loseResponse(page, redPackets.create.path)
  const requests = await watchRequests(page, redPackets.create.path)
  await proof.getByRole('button', { name: 'Send the red packet' }).dblclick()
  const poster = form.getByRole('dialog', { name: 'Share' })
  await poster.getByText('Scan it with the app to open it').waitFor()
  // The poster appeared although the response was lost, and neither the double tap nor the loss
  // led to a second request, which could have sent another 20 USDT.
  expect(requests.sent).toBe(1)
  return poster
}

/**
 * Hands the picture to the scanner's file input in place of a camera image, and returns the screen
 * that the code leads to.
 */
async function scanPoster(page: Page, buffer: Buffer) {
  await page.getByRole('button', { name: 'Scan' }).tap()
  await page.locator('.kit-scanner input').setInputFiles({ name: 'code.png', mimeType: 'image/png', buffer })
  return waitForScreen(page, 'activity')
}

test('pays out two red packets that a guest has opened after the login, and shows an opened share again', async () => {
  const anna = await app.open()
  await anna.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const poster = await sendPacket(anna, 'Equal shares')
  // Waits for the notice, so the clipboard is read after the link has been written to it.
  await runAndWaitFor(
    () => poster.getByRole('button', { name: 'Copy link' }).tap(),
    (await waitForScreen(anna, 'activity/redpacket/push')).getByText('Copied'),
  )
  const link = await anna.evaluate(() => navigator.clipboard.readText())

  // Opens the packet as a visitor does, checks the amount and leaves by the back button. It ends
  // with the dialog gone, so the same page can be used for the next address.
  async function openPacket(page: Page, address: string, amount: string) {
    await page.goto(address)
    const packet = (await waitForScreen(page, 'activity')).getByRole('dialog', { name: 'Red packet' })
    await packet.getByText('Tap to open it').tap()
    await packet.getByText(amount, { exact: true }).waitFor()
    // The app handles the back button a moment after the first tap.
    await page.waitForFunction(() => history.state?.step)
    await page.evaluate(() => history.back())
    await packet.waitFor({ state: 'detached' })
  }
  // 20 USDT in two equal shares make 10 each. This separate visitor takes the first share and the
  // guest below the second, which empties the packet.
  await openPacket(await app.open(), link, '10')
  const guest = await app.open()
  await openPacket(guest, link, '10')
  await openPacket(guest, link, '10') // all shares are taken: shows the guest's own
  // Swaps the id in the link for that of another packet, worth 5, so the guest has two gifts
  // waiting at the login.
  await openPacket(guest, link.replace(/id=\w+/, `id=${welcomePacket}`), '5')

  // Goes to the bare origin first, so the login starts from the app's start page and not from a
  // red packet link.
  await guest.goto(new URL(guest.url()).origin)
  await logIn(guest, 'ben@example.com')
  // The gifts are announced one after another, the one opened last first; closing the first makes
  // way for the second.
  for (const gift of ['5 USDT', '10 USDT']) {
    await guest.getByText(gift, { exact: true }).waitFor()
    await guest.getByRole('button', { name: 'Close' }).tap()
  }
})

test('pays out a red packet from a poster after the registration, and returns the rest to the sender', async () => {
  const anna = await app.open()
  const poster = await sendPacket(anna, 'Equal shares')
  const [picture] = await Promise.all([
    anna.waitForEvent('download'),
    poster.getByRole('button', { name: 'Save picture' }).tap(),
  ])
  const records = await waitForScreen(anna, 'activity/account/redPacket')
  // Nobody has opened a share yet. This screen stays open in the sender's page and is used again
  // after the packets end.
  await records.locator('.row', { hasText: '20 USDT' }).getByText('0/2').waitFor()

  const guest = await app.open()
  const packet = (await scanPoster(guest, await readFile(await picture.path()))).getByRole('dialog', {
    name: 'Red packet',
  })
  // The first answer to the opening is lost and the button is tapped twice, yet the guest must end
  // up with a single share of 10.
  await loseResponse(guest, redPackets.openShared.path)
  await packet.getByText('Tap to open it').dblclick()
  await packet.getByText("138****0001's red packet").waitFor()
  const logInButton = packet.getByRole('button', { name: 'Log in to get it' })
  await logInButton.tap()
  await waitForScreen(guest, 'login')
  // Leaves the login without finishing it. The packet must still show the 10 that was won, and its
  // button must work a second time.
  await guest.evaluate(() => history.back())
  await packet.getByText('10', { exact: true }).waitFor()
  await logInButton.tap()
  await (await waitForScreen(guest, 'login')).getByRole('button', { name: 'Register' }).tap()
  await completeRegistration(app, guest, 'emil@example.com')
  await guest.getByText('10 USDT').waitFor()

  // Ends the packet with one of two shares opened, so 20 - 10 = 10 USDT go back to the sender.
  app.exchange.faults.endPackets()
  await records.locator('.row', { hasText: '20 USDT' }).first().tap()
  const detail = await waitForScreen(anna, 'activity/redpacket/detail')
  await detail
    .locator('.opening', { hasText: 'em***@example.com' })
    .getByText('10', { exact: true })
    .waitFor()
  await detail.locator('.detail-rows > *', { hasText: 'Returned to you' }).getByText('10 USDT').waitFor()
})

test('keeps the code of a red packet link during the login, and pays out once', async () => {
  const anna = await app.open()
  await anna.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // The spaces, the & and the % have a meaning in a link, and the Chinese characters must be
  // encoded. The code arrives whole only if it is escaped and read back correctly.
  const poster = await sendPacket(anna, 'Red packet with a code', '新年 & 50%off')
  await runAndWaitFor(
    () => poster.getByRole('button', { name: 'Copy link' }).tap(),
    (await waitForScreen(anna, 'activity/redpacket/push')).getByText('Copied'),
  )
  const link = await anna.evaluate(() => navigator.clipboard.readText())

  // A guest who cancels the login isn't led to the red packet by a later one.
  const gina = await app.open()
  await gina.goto(link)
  const ginaPacket = (await waitForScreen(gina, 'activity')).getByRole('dialog', { name: 'Red packet' })
  await ginaPacket.getByRole('button', { name: 'Log in to get it' }).tap()
  await waitForScreen(gina, 'login')
  await gina.evaluate(() => history.back())
  // The first step back leaves the login and the second leaves the red packet. Without this wait
  // the second could come while the screens are still moving.
  await waitUntilTappable(gina)
  await gina.evaluate(() => history.back())
  await waitForScreensClosed(gina)
  await logIn(gina, 'gina@example.com')

  const ben = await app.open()
  await ben.goto(link)
  const packet = (await waitForScreen(ben, 'activity')).getByRole('dialog', { name: 'Red packet' })
  await packet.getByText('新年 & 50%off').waitFor()
  await packet.getByRole('button', { name: 'Log in to get it' }).tap()
  // The login is already open here, so it is just filled in; the code has to survive until the
  // screen after it.
  await submitLogin(ben, 'ben@example.com')

  const home = await waitForScreen(ben, 'activity/redpacket')
  expect(await home.getByPlaceholder('Red packet code').inputValue()).toBe('新年 & 50%off')
  await loseResponse(ben, redPackets.openByCode.path)
  const open = home.getByRole('button', { name: 'Open a red packet' })
  await open.dblclick()
  const dialog = home.getByRole('dialog')
  await dialog.getByText('has arrived in your assets').waitFor()
  // Taps near the corner of the shade, since its middle may be covered by the dialog.
  await home.locator('.pop-up .shade').tap({ position: { x: 10, y: 10 } })
  await dialog.waitFor({ state: 'detached' })
  // Opening with the same code again must be refused, which shows that the opening with the lost
  // response did count.
  await runAndWaitFor(() => open.tap(), home.getByText('You have already received this red packet.'))
})
