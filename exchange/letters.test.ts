import { messages } from '@common/backend/messages'
import { transfers } from '@common/backend/transfers'
import { afterAll, expect, test } from 'vitest'
import { exchangeForTests } from './testing'

const { exchange, clock, ask, logIn, lastCode } = await exchangeForTests()
afterAll(() => exchange.stop())

test('what happens to his money while he is away is in the mailbox of a member, and of nobody else', async () => {
  const newest = async (mail: string) => {
    const { data } = await ask(messages.list, { pageNo: 1, pageSize: 1 }, await logIn(mail))
    return (data as { content: { title: string }[] }).content[0]?.title
  }
  exchange.faults.deposit('ben@example.com', 'USDT', '123.45')
  clock.turn(120_000)
  expect(await newest('ben@example.com')).toBe('123.45 USDT has arrived')
  expect(await newest('anna@example.com')).not.toContain('123.45')
})

test('whoever is sent coins by a member can read the words that came with them', async () => {
  const anna = await logIn()
  const wish = { way: 'email', email: 'ben@example.com', coinName: 'Tether', amount: '12.5' } as const
  await ask(transfers.sendCode, { type: 1 }, anna)
  const emailCode = lastCode()
  await ask(transfers.sendCode, { type: 2 }, anna)
  const codes = { emailCode, mobileCode: lastCode() }
  expect(await ask(transfers.create, { ...wish, ...codes, remark: 'lunch <3' }, anna)).toMatchObject({
    code: 0,
  })
  const { data } = await ask(messages.list, { pageNo: 1, pageSize: 1 }, await logIn('ben@example.com'))
  const [letter] = (data as { content: { title: string; content: string }[] }).content
  expect(letter?.title).toBe('138****0001 has sent you 12.5 USDT')
  expect(letter?.content).toContain('<p>lunch &lt;3</p>')
})
