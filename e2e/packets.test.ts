/*
 * Follows red packets from the sender to the finder with two or three phones at one exchange: by
 * link, by the picture of a poster, and by a code. Each test begins with sendPacket, which leaves
 * Anna at the poster, from where the link or the picture is handed to a guest's page. Answers are
 * lost and buttons tapped twice on purpose along the way, and still each packet has to be paid for
 * and each share given out once.
 */
import { readFile } from 'node:fs/promises'
import { redPackets } from '@common/backend/redPackets'
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { welcomePacket } from '../exchange/activities/redPackets'
import { startApp } from './app'
import { loseAnswer, watchRequests } from './requests'
import { giveNames, isAtRest, isBackHome, joinAs, logIn, openRoute, screenAt, toldAfter } from './webScreens'

const app = await startApp()
app.exchange.faults.fixedCodes(true)

/** Anna sends 20 USDT to two people, and sees the poster: although she taps twice, and no answer comes. */
async function sendPacket(page: Page, kind: string, code = ''): Promise<Locator> {
  await logIn(page, 'anna@example.com')
  const home = await openRoute(page, 'activity/redPacket')
  await home.getByRole('button', { name: 'Get started' }).tap()
  const form = await screenAt(page, 'activity/redpacket/push')
  await form.getByLabel('Number of shares').fill('2')
  await form.getByLabel('Enter the total amount').fill('20')
  await form.getByLabel('Expiry').fill('1')
  await form.getByRole('button', { name: 'More settings' }).tap()
  await form.getByRole('button', { name: 'Random shares' }).tap()
  await form.getByRole('dialog').getByRole('button', { name: kind }).tap()
  // Only the kind with a code has this field, so for the others the step is left out.
  if (code) await form.getByPlaceholder('4 to 20 letters or digits').fill(code)
  await form.getByRole('button', { name: 'Send the red packet' }).tap()

  const proof = form.getByRole('dialog', { name: 'Security verification' })
  for (const ask of (await proof.getByRole('button', { name: 'Get code' }).all()).reverse()) await ask.tap()
  for (const field of await proof.getByRole('textbox').all()) await field.fill('123456')
  // Both have to be in place before the double tap, or the first request would get its answer or
  // go uncounted.
  await loseAnswer(page, redPackets.create.path)
  const requests = await watchRequests(page, redPackets.create.path)
  await proof.getByRole('button', { name: 'Send the red packet' }).dblclick()
  const poster = form.getByRole('dialog', { name: 'Share' })
  await poster.getByText('Scan it with the app to open it').waitFor()
  // Read once the poster is up, which shows that the app got there without its answer and without
  // sending again.
  expect(requests.sent).toBe(1)
  return poster
}

/** A guest points his phone at a poster. */
async function scan(page: Page, buffer: Buffer) {
  await page.getByRole('button', { name: 'Scan' }).tap()
  // The scanner also takes a picture from a file, which stands in for the camera here.
  await page.locator('.kit-scanner input').setInputFiles({ name: 'code.png', mimeType: 'image/png', buffer })
  return screenAt(page, 'activity')
}

test('a guest who opens two packets gets both, whatever he logs in for, and can look at the last share again', async () => {
  const anna = await app.open()
  await anna.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  const poster = await sendPacket(anna, 'Equal shares')
  // The clipboard is read only after the app has said "Copied", since writing to it takes a
  // moment.
  await toldAfter(
    () => poster.getByRole('button', { name: 'Copy link' }).tap(),
    (await screenAt(anna, 'activity/redpacket/push')).getByText('Copied'),
  )
  const link = await anna.evaluate(() => navigator.clipboard.readText())

  /** Follows a link, opens what it shows, and closes it again. */
  async function find(page: Page, address: string, amount: string) {
    await page.goto(address)
    const packet = (await screenAt(page, 'activity')).getByRole('dialog', { name: 'Red packet' })
    await packet.getByText('Tap to open it').tap()
    // The whole text has to match, so "10" isn't found in "10 USDT" or in a longer figure.
    await packet.getByText(amount, { exact: true }).waitFor()
    // The app takes the back key a moment after the first touch.
    await page.waitForFunction(() => history.state?.step)
    await page.evaluate(() => history.back())
    await packet.waitFor({ state: 'detached' })
  }
  // The 20 USDT make two equal shares of 10. This guest takes one and the next guest the other, so
  // when the latter returns, what he sees can only be his own share again.
  await find(await app.open(), link, '10')
  const guest = await app.open()
  await find(guest, link, '10')
  await find(guest, link, '10') // nothing is left for anybody else
  // Only the id in the link is exchanged, so the same guest now opens a second packet, this time
  // with 5 in it.
  await find(guest, link.replace(/id=\w+/, `id=${welcomePacket}`), '5')

  // Starts without a link, so the gifts have to come from what the app has kept, and not from the
  // address.
  await guest.goto(new URL(guest.url()).origin)
  await logIn(guest, 'ben@example.com')
  // The packet opened last is told first, and each message is closed before the next one is waited
  // for.
  for (const gift of ['5 USDT', '10 USDT']) {
    await guest.getByText(gift, { exact: true }).waitFor()
    await guest.getByRole('button', { name: 'Close' }).tap()
  }
})

test('a guest opens the packet from a poster, joins, and gets what was in it; the rest goes back', async () => {
  const anna = await app.open()
  const poster = await sendPacket(anna, 'Equal shares')
  // The wait for the download has to begin before the tap, or a quick download would be over
  // before anybody listens.
  const [picture] = await Promise.all([
    anna.waitForEvent('download'),
    poster.getByRole('button', { name: 'Save picture' }).tap(),
  ])
  const records = await screenAt(anna, 'activity/account/redPacket')
  await records.locator('.row', { hasText: '20 USDT' }).getByText('0/2').waitFor()

  const guest = await app.open()
  const packet = (await scan(guest, await readFile(await picture.path()))).getByRole('dialog', {
    name: 'Red packet',
  })
  // The share is given out, but the guest's phone doesn't hear of it. Together with the double tap
  // this must not use up the second share, which the amount returned at the end confirms.
  await loseAnswer(guest, redPackets.openShared.path)
  await packet.getByText('Tap to open it').dblclick()
  await packet.getByText("138****0001's red packet").waitFor()
  const enter = packet.getByRole('button', { name: 'Log in to get it' })
  await enter.tap()
  await screenAt(guest, 'login')
  // Turning back at the login must not cost the guest his share: the packet still shows the 10,
  // and the same button leads to the login again.
  await guest.evaluate(() => history.back())
  await packet.getByText('10', { exact: true }).waitFor()
  await enter.tap()
  await (await screenAt(guest, 'login')).getByRole('button', { name: 'Register' }).tap()
  await joinAs(app, guest, 'emil@example.com')
  await guest.getByText('10 USDT').waitFor()

  // One of the two shares has been opened, so 20 - 10 = 10 USDT go back to Anna. As both amounts
  // are 10, each is looked for in a row of its own below.
  app.exchange.faults.endPackets()
  await records.locator('.row', { hasText: '20 USDT' }).first().tap()
  const detail = await screenAt(anna, 'activity/redpacket/detail')
  await detail
    .locator('.opening', { hasText: 'em***@example.com' })
    .getByText('10', { exact: true })
    .waitFor()
  await detail.locator('.detail-rows > *', { hasText: 'Returned to you' }).getByText('10 USDT').waitFor()
})

test('a code that a link brings along waits for its finder behind the log-in, and pays him once', async () => {
  const anna = await app.open()
  await anna.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // Chosen to break a careless link: an unencoded "&" would end the parameter, and "%of" is no
  // valid escape, so decoding twice would fail.
  const poster = await sendPacket(anna, 'Red packet with a code', '新年 & 50%off')
  await toldAfter(
    () => poster.getByRole('button', { name: 'Copy link' }).tap(),
    (await screenAt(anna, 'activity/redpacket/push')).getByText('Copied'),
  )
  const link = await anna.evaluate(() => navigator.clipboard.readText())

  // A guest who only looks at it, or thinks better of the log-in, isn't led there later.
  const gina = await app.open()
  await gina.goto(link)
  const seen = (await screenAt(gina, 'activity')).getByRole('dialog', { name: 'Red packet' })
  await seen.getByRole('button', { name: 'Log in to get it' }).tap()
  await screenAt(gina, 'login')
  await gina.evaluate(() => history.back())
  // The first step back leaves the login and the second leaves the packet. The screens have to
  // come to rest in between.
  await isAtRest(gina)
  await gina.evaluate(() => history.back())
  await isBackHome(gina)
  await logIn(gina, 'gina@example.com')

  const ben = await app.open()
  await ben.goto(link)
  const packet = (await screenAt(ben, 'activity')).getByRole('dialog', { name: 'Red packet' })
  await packet.getByText('新年 & 50%off').waitFor()
  await packet.getByRole('button', { name: 'Log in to get it' }).tap()
  await giveNames(ben, 'ben@example.com')

  const home = await screenAt(ben, 'activity/redpacket')
  // The code has survived the link and the login unchanged, and Ben doesn't have to type it.
  expect(await home.getByPlaceholder('Red packet code').inputValue()).toBe('新年 & 50%off')
  await loseAnswer(ben, redPackets.openByCode.path)
  const open = home.getByRole('button', { name: 'Open a red packet' })
  await open.dblclick()
  const found = home.getByRole('dialog')
  await found.getByText('has arrived in your assets').waitFor()
  // Tapped near the corner, because the middle of the shade may lie under the dialog.
  await home.locator('.pop-up .shade').tap({ position: { x: 10, y: 10 } })
  await found.waitFor({ state: 'detached' })
  // The same code once more: the refusal shows that the opening whose answer was lost has counted.
  await toldAfter(() => open.tap(), home.getByText('You have already received this red packet.'))
})
