/*
 * Runs deposits, transfers, withdrawals and logins on a test exchange and then checks which
 * letters reach the mailboxes of the members concerned. All tests share one exchange, one clock
 * and two sessions, so letters from earlier tests stay in the mailboxes. The tests therefore read
 * just the newest letters, and each does its own actions right before it looks.
 */
import { messages } from '@common/backend/messages'
import type { Endpoint } from '@common/backend/endpoint'
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import type { Session } from '@common/records/member'
import { afterAll, expect, test } from 'vitest'
import { exchangeForTests } from './testing'

const { exchange, clock, ask, logIn, lastCode } = await exchangeForTests()
afterAll(() => exchange.stop())

/**
 * The array is filled from left to right, so the member without an argument logs in first.
 */
const [anna, ben] = [await logIn(), await logIn('ben@example.com')]
/** The latest letters that a member has, the newest first. */
const lettersOf = async (member: Session, pageSize = 1) => {
  const { data } = await ask(messages.list, { pageNo: 1, pageSize }, member)
  return (data as { content: { title: string; content: string }[] }).content
}

test('what happens to his money while he is away is in the mailbox of a member, and of nobody else', async () => {
  exchange.faults.deposit('ben@example.com', 'USDT', '123.45')
  // Two minutes have to pass on the exchange's clock between the deposit and the look into the
  // mailbox.
  clock.turn(120_000)
  expect((await lettersOf(ben))[0]?.title).toBe('123.45 USDT has arrived')
  expect((await lettersOf(anna))[0]?.title).not.toContain('123.45')
})

test('whoever is sent coins by a member can read the words that came with them', async () => {
  const wish = { way: 'email', email: 'ben@example.com', coinName: 'Tether', amount: '12.5' } as const
  await ask(transfers.sendCode, { type: 1 }, anna)
  // Read before the next code is requested, as lastCode() would then return the one of type 2.
  const emailCode = lastCode()
  await ask(transfers.sendCode, { type: 2 }, anna)
  const codes = { emailCode, mobileCode: lastCode() }
  expect(await ask(transfers.create, { ...wish, ...codes, remark: 'lunch <3' }, anna)).toMatchObject({
    code: 0,
  })
  const [letter] = await lettersOf(ben)
  expect(letter?.title).toBe('138****0001 has sent you 12.5 USDT')
  // The remark contains a "<" on purpose: letters are HTML, so the words of a member must arrive
  // escaped.
  expect(letter?.content).toContain('<p>lunch &lt;3</p>')
})

test('a member hears of a withdrawal that was sent, of none that he has cancelled, and of another phone', async () => {
  const withdraw = async () => {
    await ask(wallets.withdrawCode, { type: 1 }, anna)
    const emailCode = lastCode()
    await ask(wallets.withdrawCode, { type: 2 }, anna)
    const wish = { address: `0x${'a1'.repeat(20)}`, coinName: 'Tether', coinprotocol: 'ERC20', money: '50' }
    const codes = { emailCode, phoneCode: lastCode(), mobileCode: lastCode() }
    // The cast loosens the type of the request, and leaves the answer unknown, hence the cast of
    // the id below.
    return ask(wallets.withdrawCreate as Endpoint<object, unknown>, { ...wish, ...codes }, anna)
  }
  const { data } = await withdraw()
  // Cancelled before the clock moves on, so that only the second withdrawal can still be sent.
  await ask(wallets.withdrawCancel, { id: (data as { id: number }).id }, anna)
  clock.turn(60_000)
  await withdraw()
  clock.turn(60_000)
  await logIn()
  // Newest first: the login, then the second withdrawal. A letter about the cancelled one would
  // come third.
  const [phone, sent, before] = (await lettersOf(anna, 3)).map(({ title }) => title)
  expect([phone, sent]).toEqual(['A new device has logged in', 'Your withdrawal of 50 USDT was sent'])
  expect(before).not.toContain('came back')
})
