/*
 * Checks who is notified of deposits, transfers, withdrawals and logins, by sending requests to a
 * test exchange and reading the members' messages. The tests share one exchange, its clock and two
 * members, so messages of earlier tests are still there in later ones.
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

const [anna, ben] = [await logIn(), await logIn('ben@example.com')]
/**
 * Newest first; with the default page size only the latest notification comes back.
 */
const notificationsOf = async (member: Session, pageSize = 1) => {
  const { data } = await ask(messages.list, { pageNo: 1, pageSize }, member)
  return (data as { content: { title: string; content: string }[] }).content
}

test('notifies only the owner about a deposit', async () => {
  exchange.faults.deposit('ben@example.com', 'USDT', '123.45')
  clock.advance(120_000)
  expect((await notificationsOf(ben))[0]?.title).toBe('123.45 USDT has arrived')
  expect((await notificationsOf(anna))[0]?.title).not.toContain('123.45')
})

test('includes the sender’s note in the notification of a transfer', async () => {
  const request = { way: 'email', email: 'ben@example.com', coinName: 'Tether', amount: '12.5' } as const
  await ask(transfers.sendCode, { type: 1 }, anna)
  // Has to be read before the next code is requested, since lastCode returns the latest one.
  const emailCode = lastCode()
  await ask(transfers.sendCode, { type: 2 }, anna)
  const codes = { emailCode, mobileCode: lastCode() }
  expect(await ask(transfers.create, { ...request, ...codes, remark: 'lunch <3' }, anna)).toMatchObject({
    code: 0,
  })
  const [notification] = await notificationsOf(ben)
  expect(notification?.title).toBe('138****0001 has sent you 12.5 USDT')
  // The note's less-than sign must arrive escaped, in a paragraph of its own.
  expect(notification?.content).toContain('<p>lunch &lt;3</p>')
})

test('notifies about sent withdrawals and new devices, but not about cancelled withdrawals', async () => {
  const withdraw = async () => {
    await ask(wallets.withdrawCode, { type: 1 }, anna)
    const emailCode = lastCode()
    await ask(wallets.withdrawCode, { type: 2 }, anna)
    const request = {
      address: `0x${'a1'.repeat(20)}`,
      coinName: 'Tether',
      coinprotocol: 'ERC20',
      money: '50',
    }
    const codes = { emailCode, phoneCode: lastCode(), mobileCode: lastCode() }
    return ask(wallets.withdrawCreate as Endpoint<object, unknown>, { ...request, ...codes }, anna)
  }
  const { data } = await withdraw()
  // The clock hasn't moved since the request, so the withdrawal is still in review and can be
  // cancelled.
  await ask(wallets.withdrawCancel, { id: (data as { id: number }).id }, anna)
  // Outlasts the 30 seconds of review and 20 of sending, so a withdrawal that wasn't really
  // cancelled would show up as sent.
  clock.advance(60_000)
  await withdraw()
  clock.advance(60_000)
  await logIn()
  // The login came last and the second withdrawal before it. The third title is where a notice
  // about the cancelled one would stand.
  const [phone, sent, before] = (await notificationsOf(anna, 3)).map(({ title }) => title)
  expect([phone, sent]).toEqual(['A new device has logged in', 'Your withdrawal of 50 USDT was sent'])
  expect(before).not.toContain('came back')
})
