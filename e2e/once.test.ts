/*
 * Sends forms that move money, change a position or open a ticket, breaks the line before the
 * answer, restarts the app and sends the same again. Each button knows its way to the sending tap,
 * the request path to slow down, and how its result is found at the exchange. Four phones work
 * through the buttons from one queue, and the count at the exchange before and after has to differ
 * by exactly one. The value a button fills in and its mark belong together: change one and the
 * other has to follow. The last test takes the ticket alone and looks at what the user reads in
 * the meantime.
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
import type { Cutter } from './cutting'
import { logIn, openRoute, rowsAtRest, screenAt, tabOf, tapShortcut } from './webScreens'

const app = await startApp({ settings: { captcha: { script: '' } } })
const { faults, settings } = app.exchange
faults.fixedCodes(true)

/**
 * This client asks the exchange directly, so the counts don't depend on what the app shows. Its
 * login gets another name here because the one for the screens is imported as logIn.
 */
const { ask, logIn: enter } = createClient(settings('127.0.0.1').lines[0] ?? '', Date.now)
const anna = await enter()
/**
 * Lists are read up to fifty rows, and a result has to be among them to be counted.
 */
const newest = { pageNo: 1, pageSize: 50 }

interface Button {
  path: string
  /** From the home tab up to the tap that sends. */
  open(page: Page): Promise<() => Promise<unknown>>
  /** Where it is found at the exchange, by a figure or a word that nothing else has. Money leaves one account for another. */
  list(): Promise<unknown>
  /**
   * Looked for in the JSON text of a row, so it has to be spelled as JSON spells it: 721.5 and not
   * 721.50. Where a short figure could be part of another, the mark takes in the key and the
   * comma, as "volume":7, does to leave out 70.
   */
  mark: string
}

/**
 * Without a timeout the default of the library applies. The short ones are for taps that are
 * repeated or may find nothing.
 */
const tap = (where: Page | Frame | Locator, name: string | RegExp, timeout?: number) =>
  where.getByRole('button', { name, exact: true }).first().tap({ timeout })

/** Codes by mail and phone. */
async function fillCodes(sheet: ReturnType<Page['getByRole']>) {
  const ways = sheet.getByRole('button', { name: 'Get code' })
  // Listing the buttons with all() doesn't wait, so on a sheet that is still opening it would give
  // none, and no code would be requested. What it gives are locators by position: if the first of
  // two were tapped first, the second would look for a second match that is no longer there. Hence
  // the reversed order below.
  await ways.first().waitFor()
  // The one that is tapped has another name from then on.
  for (const get of (await ways.all()).reverse()) await get.tap()
  for (const field of await sheet.getByPlaceholder(/^Enter the (email|SMS) code/).all())
    await field.fill('123456')
}

/** What is looked for is told above the positions, which move down then. */
async function positionOf(page: Page, pair: string): Promise<Locator> {
  const card = page.locator('.orders-panel .position-card', { hasText: pair })
  await card.waitFor()
  await rowsAtRest(page)
  return card
}

/** On a busy machine the positions may move later still, and what has just moved takes no taps. */
async function sheetOf(page: Page, pair: string, name: string): Promise<Locator> {
  const card = await positionOf(page, pair)
  const sheet = page.getByRole('dialog', { name })
  // Each try taps and then looks for the sheet. A tap that fails within its second is ignored, as
  // the next try repeats it, and the polling ends with the try that finds the sheet open.
  const isOpen = async () => {
    await tap(card, name, 1000).catch(() => {})
    return sheet.isVisible()
  }
  await expect.poll(isOpen, { interval: 1000 }).toBe(true)
  return sheet
}

const buttons = {
  withdrawal: {
    path: wallets.withdrawCreate.path,
    list: () => ask(wallets.withdrawList, newest, anna),
    mark: '63.25',
    async open(page) {
      await tapShortcut(page, 'withdraw')
      await page.getByRole('button', { name: 'USDT Tether' }).tap()
      await page.getByRole('button', { name: /On-chain withdrawal/ }).tap()
      const form = page.locator('form', { has: page.getByLabel('Address', { exact: true }) })
      await form.getByLabel('Address', { exact: true }).fill('TNPeeaaFB7K9cmo4uQpcU32zGK8G1NYqeL')
      await form.getByLabel('Amount', { exact: true }).fill('63.25')
      await tap(form, 'Submit')
      // Nobody is asked where the first one has arrived meanwhile.
      void tap(page, /^I know this address$/).catch(() => {})
      const sheet = page.getByRole('dialog', { name: 'Confirm withdrawal' })
      await fillCodes(sheet)
      return () => tap(sheet, 'Submit')
    },
  },
  transfer: {
    path: wallets.walletTrans.path,
    // The minus sign limits the match to the side that the money leaves. An entry of 11.75 on the
    // receiving side isn't taken for a second transfer.
    list: () => ask(wallets.billList, newest, anna),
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
    // Filled or not.
    list: async () =>
      (
        await Promise.all([
          ask(orders.personalCurrent, newest, anna),
          ask(orders.personalHistory, newest, anna),
        ])
      ).flatMap(rowsIn),
    mark: '0.00731',
    // The price isn't fixed, so the order is recognized by its amount alone, in whichever of the
    // two lists it ends up.
    async open(page) {
      await tabOf(page, 'Spot').tap()
      const form = page.locator('.spot-form')
      // At the price that the form suggests, which is another one the next time.
      await expect.poll(() => form.getByLabel('Price').inputValue()).not.toBe('')
      await form.getByLabel('Amount').fill('0.00731')
      await tap(form, 'Buy')
      // Both taps are part of sending. The question about coupons may not come at all, so its tap
      // gives up after three seconds without failing the test.
      return async () => {
        await tap(page.getByRole('dialog', { name: 'Check your order' }), 'Confirm')
        // A coupon that pays an order isn't offered for the next one.
        await tap(page, "Don't use", 3000).catch(() => {})
      }
    },
  },
  'stop loss': {
    path: contracts.protect.path,
    // No new row is expected here: the trigger price turns up in the row of a position that exists
    // already.
    list: () => ask(contracts.current, newest, anna),
    mark: '99998',
    async open(page) {
      await tabOf(page, 'Futures').tap()
      const sheet = await sheetOf(page, 'SOLUSDT', 'TP/SL')
      const stopLoss = sheet.getByRole('group', { name: 'Stop loss' })
      await stopLoss.getByLabel('Trigger price').fill('99998')
      await stopLoss.getByLabel('Close size').fill('5')
      return () => tap(sheet, 'Confirm')
    },
  },
  'part of a position': {
    path: contracts.close.path,
    list: () => ask(contracts.history, newest, anna),
    mark: '"volume":7,',
    async open(page) {
      await tabOf(page, 'Futures').tap()
      // Another pair than the stop loss uses, so two phones that are busy with Anna's account at
      // the same time don't change the same position.
      const sheet = await sheetOf(page, 'ETHUSDT', 'Close')
      await tap(sheet, 'Market')
      await sheet.getByLabel('Close size').first().fill('7')
      return async () => {
        await tap(sheet, 'Confirm')
        // The order doesn't wait for coupons that come late.
        await tap(page, "Don't use", 3000).catch(() => {})
      }
    },
  },
  'red packet': {
    path: redPackets.create.path,
    list: () => ask(redPackets.sent, newest, anna),
    mark: '"totalAmount":23.5',
    async open(page) {
      await tap(await openRoute(page, 'activity/redPacket'), 'Get started')
      const form = await screenAt(page, 'activity/redpacket/push')
      await form.getByLabel('Number of shares').fill('2')
      await form.getByLabel('Enter the total amount').fill('23.5')
      await form.getByLabel('Expiry').fill('1')
      await tap(form, 'Send the red packet')
      const sheet = form.getByRole('dialog', { name: 'Security verification' })
      // The form and this sheet both have a button "Send the red packet". The one in the form only
      // leads here, and the one in the sheet sends.
      await fillCodes(sheet)
      return () => tap(sheet, 'Send the red packet')
    },
  },
  subscription: {
    path: earn.subscribe.path,
    // Three buttons are counted in this list, by -11.75, -77.125 and -34.375. None of these texts
    // is part of another, so each finds only its own rows.
    list: () => ask(wallets.billList, newest, anna),
    mark: '-77.125',
    async open(page) {
      await tapShortcut(page, 'finance')
      const products = await screenAt(page, 'financial/index')
      await tap(products, /^USDT/)
      const form = await screenAt(page, 'financial/apply')
      await form.getByLabel('Enter an amount').fill('77.125')
      return () => tap(form, 'Confirm')
    },
  },
  'transfer to a member': {
    path: transfers.create.path,
    list: () => ask(wallets.billList, newest, anna),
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
    list: () => ask(houseDesk.purchases, newest, anna),
    mark: '721.5',
    async open(page) {
      const desk = await openRoute(page, 'fastTrade')
      await desk.getByLabel('You pay').fill('721.5')
      await tap(desk, 'Buy USDT')
      // The tap on "Buy USDT" only leads to this draft. The tap that counts as sending is the one
      // that places the order.
      const draft = await screenAt(page, 'buyCoin')
      return () => tap(draft, /^Place the order/)
    },
  },
  ticket: {
    path: tickets.add.path,
    list: () => ask(tickets.list, newest, anna),
    mark: 'Where is my hat?',
    async open(page) {
      await tapShortcut(page, 'ticket')
      await tap(await screenAt(page, 'ticket/index'), 'New ticket')
      const form = await screenAt(page, 'ticket/submit')
      await tap(form, 'Please choose a type')
      await tap(form, 'Something else')
      await form.getByPlaceholder('Where we can reach you').fill('anna@mail.example.com')
      await form.getByPlaceholder('Please describe your question').fill('Where is my hat?')
      return () => tap(form, 'Submit')
    },
  },
} satisfies Record<string, Button>

/** How often the exchange has it. */
async function countOf({ list, mark }: Button): Promise<number> {
  // Counts rows, not matches: a row that has the mark in two fields still counts once.
  return rowsIn(await list()).filter((row) => JSON.stringify(row).includes(mark)).length
}

/**
 * Finds the rows however an answer wraps them. An array is taken as it is; in an object, the first
 * value that leads to a filled array wins, at any depth. For example, { total: 2, page: { list:
 * [a, b] } } gives [a, b]. Null, a plain figure and an empty list give no rows.
 */
const rowsIn = (answer: unknown): unknown[] =>
  Array.isArray(answer)
    ? answer
    : answer && typeof answer === 'object'
      ? (Object.values(answer)
          .map(rowsIn)
          .find((rows) => rows.length) ?? [])
      : []

/** In seconds: so slow is the exchange, and so long is the line away, a second after the tap. */
const [late, away] = [8, 3]

/** Anna taps, starts the app anew before there is an answer, and sends the same once more. */
async function sendTwice({ path, open }: Button, page: Page, cutter: Cutter): Promise<void> {
  // The form is filled in completely before the path is slowed down, so only the tap itself
  // remains to be done under the fault.
  const send = await open(page)
  faults.path(path, { kind: 'late', by: late * 1000 }, 1)
  await send()
  await page.waitForTimeout(1000)
  // The answer is due 8 seconds after the tap. The line breaks after 1 second and is back after 4,
  // which leaves about 4 seconds in which the second sending can overtake the first one's answer.
  cutter.away(away * 1000)
  await page.waitForTimeout(away * 1000)
  // The page itself is loaded over the line that was cut, so the restart has to wait until the
  // line is back.
  await startAnew(page)
  const sendAgain = await open(page)
  await sendAgain()
}

/**
 * The button to hide amounts shows that the home tab is up again, which is where every way to a
 * form begins.
 */
async function startAnew(page: Page): Promise<void> {
  await page.reload()
  await page.getByRole('button', { name: 'Hide amounts' }).waitFor()
}

test.each([
  ['knows idempotency keys', true],
  ['ignores them', false],
])(
  'what is sent again over a broken line happens once at a slow exchange that %s',
  async (_, areKeysKnown) => {
    // In the second round the exchange doesn't recognize a repeated key, so a repetition has to be
    // kept from counting twice by other means.
    faults.keys(areKeysKnown)
    const all = Object.entries(buttons)
    // Both rounds use the same exchange. In the second one the results of the first are already
    // there, so a count goes from 1 to 2, and only the difference says anything.
    const before = await Promise.all(all.map(([, button]) => countOf(button)))
    const waiting = all.map(([, button]) => button)
    /** One button after the other. More than four phones at once would only wait for each other. */
    async function phone(): Promise<void> {
      // Each phone has a line of its own, so cutting one doesn't disturb the other three.
      const cutter = await app.cutter()
      const page = await app.open({ port: cutter.port })
      await logIn(page, 'anna@example.com')
      // Nothing is awaited between looking at the queue and taking from it, so no two phones get
      // the same button. An empty queue gives undefined and ends the loop.
      for (let next = waiting.shift(); next; next = waiting.shift()) {
        await sendTwice(next, page, cutter)
        await page.waitForTimeout(1000)
        await startAnew(page)
      }
    }
    await Promise.all([phone(), phone(), phone(), phone()])
    // A first sending that is still held up would be booked after the count and go unnoticed. This
    // waits out the full delay once more.
    await new Promise((resolve) => setTimeout(resolve, late * 1000))
    const counted = await Promise.all(
      all.map(async ([name, button], place) => [name, (await countOf(button)) - (before[place] ?? 0)]),
    )
    // Compared by name, so a failure tells which button it was, and whether its sending was lost
    // (0) or doubled (2).
    expect(Object.fromEntries(counted)).toEqual(Object.fromEntries(all.map(([name]) => [name, 1])))
  },
  400_000,
)

test('whoever looks for what got no answer reads that it is looked for, and sees it as soon as it is there', async () => {
  const { path, open, mark } = buttons.ticket
  const page = await app.open()
  await logIn(page, 'anna@example.com')
  // Tickets of the earlier tests are still listed. As nth counts from zero, with two of them
  // nth(2) waits for the third, which is the new one.
  const before = await countOf(buttons.ticket)
  const send = await open(page)
  // Long enough to restart the app and reach the list while the ticket is still missing there.
  // Otherwise the note about looking for it might never be seen.
  faults.path(path, { kind: 'late', by: 20_000 }, 1)
  await send()
  await page.waitForTimeout(1000)
  await startAnew(page)
  await tapShortcut(page, 'ticket')
  const list = await screenAt(page, 'ticket/index')
  await list.getByText('Looking for what you sent').waitFor()
  await list.getByText(mark).nth(before).waitFor()
  await expect.poll(() => list.getByText('Looking for what you sent').count()).toBe(0)
})
