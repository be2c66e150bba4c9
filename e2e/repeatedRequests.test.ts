/*
 * Sends the forms of the app twice, with a cut connection and a reload in between, and checks
 * through a separate client that the exchange kept one record for each. An entry of `submissions`
 * joins the way to a filled form with the list that shows its record and a text that identifies
 * it. `countRecords` reads those lists before and after, while four phones take entries from a
 * shared queue and run `sendTwice` on them. The last test uses the ticket entry alone, to watch
 * the app while a response is outstanding. Both tests use the same exchange and member, so they
 * work with increases instead of absolute counts.
 */
import { earn } from '@common/backend/earn'
import { houseDesk } from '@common/backend/desks'
import { contracts } from '@common/backend/contracts'
import { orders } from '@common/backend/orders'
import { redPackets } from '@common/backend/redPackets'
import { tickets } from '@common/backend/support'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import type { Frame, Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { createClient } from '../exchange/testing'
import { startApp } from './app'
import type { CuttableProxy } from './cuttableProxy'
import {
  logIn,
  openRoute,
  tapUntil,
  waitForStillRows,
  waitForScreen,
  tabButton,
  tapShortcut,
} from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults, settings } = app.exchange
// `fillCodes` types 123456 into each field, which the exchange accepts only while its codes are
// fixed.
faults.fixedCodes(true)

/**
 * This client doesn't go through the proxies of the phones, so cutting a phone's connection
 * doesn't disturb the counting.
 */
const { ask, logIn: logInClient } = createClient(settings('127.0.0.1').lines[0] ?? '', Date.now)
const anna = await logInClient()
/**
 * Only the first 50 rows are counted. An increase is right as long as the new record and the
 * earlier matches all fit in them.
 */
const firstPage = { pageNo: 1, pageSize: 50 }

interface Submission {
  /**
   * Selects both the request whose response is delayed and the one that the proxy waits for.
   */
  path: string
  /** Fills in the form, starting from the home tab. Returns the function that sends it. */
  open(page: Page): Promise<() => Promise<unknown>>
  /** Loads the records of the exchange, in which `mark` identifies the request. */
  list(): Promise<unknown>
  /**
   * Must occur literally in the JSON text of the record and in no unrelated one. An unusual amount
   * such as 63.25 does this, and a sign or a key narrows it further.
   */
  mark: string
}

/**
 * `exact` matters only for a text, as a pattern is matched as it stands. If several buttons match,
 * the first one is tapped.
 */
const tap = (scope: Page | Frame | Locator, name: string | RegExp, timeout?: number) =>
  scope.getByRole('button', { name, exact: true }).first().tap({ timeout })

async function fillCodes(sheet: ReturnType<Page['getByRole']>) {
  // `all()` returns locators by position, which are looked up again at each tap. If number 0 of
  // two were tapped first, one match would remain and number 1 would wait in vain. From the back,
  // number 0 still fits after number 1 has changed its name.
  const codeButtons = sheet.getByRole('button', { name: 'Get code' })
  // `all()` doesn't wait for anything, so without this line it could return an empty list while
  // the sheet is still opening.
  await codeButtons.first().waitFor()
  // In reverse order, because a button changes its name when tapped.
  for (const button of (await codeButtons.all()).reverse()) await button.tap()
  // A sheet may ask for one code or for both. Fields with another placeholder stay empty.
  for (const field of await sheet.getByPlaceholder(/^Enter the (email|SMS) code/).all())
    await field.fill('123456')
}

/** Opens a sheet of a position. A notice about pending requests may move the positions, which then ignore taps. */
async function openPositionSheet(page: Page, pair: string, name: string): Promise<Locator> {
  const card = page.locator('.orders-panel .position-card', { hasText: pair })
  // The sheet doesn't exist yet. A locator is looked up when it is used, so it can serve as the
  // condition that ends the tapping.
  const sheet = page.getByRole('dialog', { name })
  await card.waitFor()
  await waitForStillRows(page)
  await tapUntil(card.getByRole('button', { name, exact: true }).first(), () => sheet.isVisible())
  return sheet
}

/**
 * `satisfies` checks the entries but keeps their names in the type, so `submissions.ticket` can be
 * used without a check for undefined. The names also appear in the result of the first test.
 */
const submissions = {
  withdrawal: {
    path: wallets.withdrawCreate.path,
    list: () => ask(wallets.withdrawList, firstPage, anna),
    mark: '63.25',
    async open(page) {
      await tapShortcut(page, 'withdraw')
      await page.getByRole('button', { name: 'USDT Tether' }).tap()
      await page.getByRole('button', { name: /On-chain withdrawal/ }).tap()
      const form = page.locator('form', { has: page.getByLabel('Address', { exact: true }) })
      await form.getByLabel('Address', { exact: true }).fill('TNPeeaaFB7K9cmo4uQpcU32zGK8G1NYqeL')
      await form.getByLabel('Amount', { exact: true }).fill('63.25')
      await tap(form, 'Submit')
      // The question doesn't appear once the first withdrawal has been completed.
      void tap(page, /^I know this address$/).catch(() => {})
      // The tap on the question is still pending while this sheet is awaited, so the steps work
      // whether or not the question comes.
      const sheet = page.getByRole('dialog', { name: 'Confirm withdrawal' })
      await fillCodes(sheet)
      return () => tap(sheet, 'Submit')
    },
  },
  transfer: {
    path: wallets.transfer.path,
    // The subscription and the transfer to a member are counted in the same list, so the three
    // marks have to differ. The minus sign picks the outgoing side: a bill of plain 11.75 doesn't
    // match.
    list: () => ask(wallets.billList, firstPage, anna),
    mark: '-11.75',
    async open(page) {
      await tapShortcut(page, 'transfer')
      const form = page.locator('form.transfer')
      await form.getByLabel('Amount').fill('11.75')
      return () => tap(form, 'Confirm')
    },
  },
  'spot order': {
    path: orders.add.path,
    // Open or filled.
    list: async () =>
      (
        await Promise.all([
          ask(orders.personalCurrent, firstPage, anna),
          ask(orders.personalHistory, firstPage, anna),
        ])
      ).flatMap(findRows),
    mark: '0.00731',
    async open(page) {
      await tabButton(page, 'Spot').tap()
      const form = page.locator('.spot-form')
      // At the suggested price, which differs between the two attempts.
      await expect.poll(() => form.getByLabel('Price').inputValue()).not.toBe('')
      await form.getByLabel('Amount').fill('0.00731')
      await tap(form, 'Buy')
      // Sending includes the question about a coupon, because the order may leave only after it.
      // If no question appears within 3 s, the failed tap is ignored.
      return async () => {
        await tap(page.getByRole('dialog', { name: 'Check your order' }), 'Confirm')
        // A coupon used for the first order isn't offered for the second.
        await tap(page, "Don't use", 3000).catch(() => {})
      }
    },
  },
  'stop loss': {
    path: contracts.setTpSl.path,
    list: () => ask(contracts.current, firstPage, anna),
    mark: '99998',
    async open(page) {
      await tabButton(page, 'Futures').tap()
      const sheet = await openPositionSheet(page, 'SOLUSDT', 'TP/SL')
      const stopLoss = sheet.getByRole('group', { name: 'Stop loss' })
      await stopLoss.getByLabel('Trigger price').fill('99998')
      await stopLoss.getByLabel('Close size').fill('5')
      return () => tap(sheet, 'Confirm')
    },
  },
  'part of a position': {
    path: contracts.close.path,
    // The mark for this list includes the key and the comma, so volumes such as 70 or 7.5 don't
    // count.
    list: () => ask(contracts.history, firstPage, anna),
    mark: '"volume":7,',
    async open(page) {
      await tabButton(page, 'Futures').tap()
      const sheet = await openPositionSheet(page, 'ETHUSDT', 'Close')
      await tap(sheet, 'Market')
      await sheet.getByLabel('Close size').first().fill('7')
      return async () => {
        await tap(sheet, 'Confirm')
        // The order is sent without the question when the coupons load slowly.
        await tap(page, "Don't use", 3000).catch(() => {})
      }
    },
  },
  'red packet': {
    path: redPackets.create.path,
    list: () => ask(redPackets.sent, firstPage, anna),
    mark: '"totalAmount":23.5',
    async open(page) {
      await tap(await openRoute(page, 'activity/redPacket'), 'Get started')
      const form = await waitForScreen(page, 'activity/redpacket/push')
      await form.getByLabel('Number of shares').fill('2')
      await form.getByLabel('Enter the total amount').fill('23.5')
      await form.getByLabel('Expiry').fill('1')
      await tap(form, 'Send the red packet')
      const sheet = form.getByRole('dialog', { name: 'Security verification' })
      await fillCodes(sheet)
      // The form has a button with the same name, so the tap is limited to the sheet.
      return () => tap(sheet, 'Send the red packet')
    },
  },
  subscription: {
    path: earn.subscribe.path,
    list: () => ask(wallets.billList, firstPage, anna),
    mark: '-77.125',
    async open(page) {
      await tapShortcut(page, 'finance')
      const products = await waitForScreen(page, 'financial/index')
      await tap(products, /^USDT/)
      const form = await waitForScreen(page, 'financial/apply')
      await form.getByLabel('Enter an amount').fill('77.125')
      return () => tap(form, 'Confirm')
    },
  },
  'transfer to a member': {
    path: transfers.create.path,
    list: () => ask(wallets.billList, firstPage, anna),
    mark: '-34.375',
    async open(page) {
      const form = await openRoute(page, 'withdraw/internal&coinCode=USDT')
      await form.getByRole('tab', { name: 'Email' }).tap()
      await form.getByPlaceholder('Email address').fill('cleo@example.com')
      await form.getByLabel('Amount', { exact: true }).fill('34.375')
      await tap(form, 'Send')
      const sheet = form.getByRole('dialog', { name: 'Check your transfer' })
      await fillCodes(sheet)
      return () => tap(sheet, 'Send')
    },
  },
  'purchase at the desk': {
    path: houseDesk.buy.path,
    list: () => ask(houseDesk.purchases, firstPage, anna),
    mark: '721.5',
    async open(page) {
      const desk = await openRoute(page, 'fastTrade')
      await desk.getByLabel('You pay').fill('721.5')
      await tap(desk, 'Buy USDT')
      const draft = await waitForScreen(page, 'buyCoin')
      return () => tap(draft, /^Place the order/)
    },
  },
  ticket: {
    path: tickets.add.path,
    list: () => ask(tickets.list, firstPage, anna),
    mark: 'Where is my hat?',
    async open(page) {
      await tapShortcut(page, 'ticket')
      await tap(await waitForScreen(page, 'ticket/index'), 'New ticket')
      const form = await waitForScreen(page, 'ticket/submit')
      await tap(form, 'Please choose a type')
      await tap(form, 'Something else')
      await form.getByPlaceholder('Where we can reach you').fill('anna@mail.example.com')
      await form.getByPlaceholder('Please describe your question').fill('Where is my hat?')
      return () => tap(form, 'Submit')
    },
  },
} satisfies Record<string, Submission>

/**
 * Compares the whole text of a row, so one function serves lists with different fields. A row
 * counts once, even if it contains the mark several times.
 */
async function countRecords({ list, mark }: Submission): Promise<number> {
  return findRows(await list()).filter((row) => JSON.stringify(row).includes(mark)).length
}

/**
 * Returns the first array with content at any depth, so the lists may be wrapped differently. `{
 * total: 2, page: { rows: [a, b] } }` gives `[a, b]`. Empty arrays are passed over, and a response
 * without rows gives an empty one. If an object holds two filled lists, only the first is seen.
 */
const findRows = (response: unknown): unknown[] =>
  Array.isArray(response)
    ? response
    : response && typeof response === 'object'
      ? (Object.values(response)
          .map(findRows)
          .find((rows) => rows.length) ?? [])
      : []

/** The exchange responds after 8 s. The connection breaks before that, for 3 s. */
const [responseSeconds, offlineSeconds] = [8, 3]

/** Sends a form, restarts the app before the response, and sends the same again. */
async function sendTwice({ path, open }: Submission, page: Page, proxy: CuttableProxy): Promise<void> {
  const send = await open(page)
  // The 1 limits the delay to one request, so the second attempt isn't slowed down. With 8 s of
  // delay and 3 s offline, the phone is back about 5 s before the first response would have been
  // due.
  faults.path(path, { kind: 'late', by: responseSeconds * 1000 }, 1)
  // The wait starts before the form is sent, or a quick request could pass unnoticed.
  const request = proxy.waitForRequest(path)
  await send()
  await request
  // Cut only once the request has been seen, so that it is the response that gets lost and not the
  // request.
  proxy.disconnectFor(offlineSeconds * 1000)
  // The reload needs the connection, so the outage has to be over first.
  await page.waitForTimeout(offlineSeconds * 1000)
  await restartApp(page)
  const sendAgain = await open(page)
  await sendAgain()
}

/**
 * Waits for the home tab, because `open` starts from there.
 */
async function restartApp(page: Page): Promise<void> {
  await page.reload()
  await page.getByRole('button', { name: 'Hide amounts' }).waitFor()
}

test.each([
  ['supports idempotency keys', true],
  ['ignores them', false],
])(
  'executes a request once when it is sent again over a broken connection to a slow exchange that %s',
  async (_, areKeysKnown) => {
    faults.keys(areKeysKnown)
    const entries = Object.entries(submissions)
    // The second case runs on the same exchange and finds the records of the first, so only the
    // increase tells something.
    const before = await Promise.all(entries.map(([, submission]) => countRecords(submission)))
    const queue = Object.values<Submission>(submissions)
    async function openPhone() {
      const proxy = await app.openProxy()
      const page = await app.open({ port: proxy.port })
      await logIn(page, 'anna@example.com')
      return { page, proxy }
    }
    async function runPhone({ page, proxy }: Awaited<ReturnType<typeof openPhone>>): Promise<void> {
      // `shift` can't be interrupted, so no two phones get the same entry. The ten entries aren't
      // divided in advance: a phone that is done early takes the next one.
      for (let next = queue.shift(); next; next = queue.shift()) {
        await sendTwice(next, page, proxy)
        await page.waitForTimeout(1000)
        // Leaves the screen of the last form, so the next entry finds the home tab again.
        await restartApp(page)
      }
    }
    // More than four would only slow each other down. Four logins at once would need a captcha.
    const phones = [await openPhone(), await openPhone(), await openPhone(), await openPhone()]
    await Promise.all(phones.map(runPhone))
    // Lets the time of the last delayed response pass, so that a duplicate that comes late is
    // counted too.
    await new Promise((resolve) => setTimeout(resolve, responseSeconds * 1000))
    // `before` has the order of `entries`, so the index joins the two counts. From 1 to 2 gives 1,
    // as expected; a request executed twice would give 2, and a lost one 0.
    const counted = await Promise.all(
      entries.map(async ([name, submission], index) => [
        name,
        (await countRecords(submission)) - (before[index] ?? 0),
      ]),
    )
    // Comparing one object with all names makes a failure show every submission that went wrong,
    // not just the first.
    expect(Object.fromEntries(counted)).toEqual(Object.fromEntries(entries.map(([name]) => [name, 1])))
  },
  400_000,
)

test('shows that a request without a response is being checked, and its record once it exists', async () => {
  const { path, open, mark } = submissions.ticket
  const proxy = await app.openProxy()
  const page = await app.open({ port: proxy.port })
  await logIn(page, 'anna@example.com')
  const before = await countRecords(submissions.ticket)
  const send = await open(page)
  // With 20 s, the list can be opened after the restart while the request is still without a
  // response. Nothing is sent a second time here.
  faults.path(path, { kind: 'late', by: 20_000 }, 1)
  const request = proxy.waitForRequest(path)
  await send()
  await request
  await restartApp(page)
  await tapShortcut(page, 'ticket')
  const list = await waitForScreen(page, 'ticket/index')
  await list.getByText('Looking for what you sent').waitFor()
  // Earlier tickets have the same text. With two of them, `nth(2)` is the third, which exists only
  // once the new record is shown.
  await list.getByText(mark).nth(before).waitFor()
  await expect.poll(() => list.getByText('Looking for what you sent').count()).toBe(0)
})
