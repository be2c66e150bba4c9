import { messages } from '@common/backend/messages'
import { afterAll, expect, test } from 'vitest'
import { exchangeForTests } from './testing'

const { exchange, clock, ask, logIn } = await exchangeForTests()
afterAll(() => exchange.stop())

test('what happens to his money while he is away is in the mailbox of a member, and of nobody else', async () => {
  const newest = async (mail: string) => {
    const { data } = await ask(messages.list, { pageNo: 1, pageSize: 1 }, await logIn(mail))
    return (data as { content: { title: string }[] }).content[0]?.title
  }
  exchange.faults.deposit('ben@example.com', 'USDT', '123.45')
  clock.turn(120_000)
  expect(await newest('ben@example.com')).toBe('123.45 USDT has arrived')
  expect(await newest('finn@example.com').catch(() => '')).not.toContain('123.45')
})
