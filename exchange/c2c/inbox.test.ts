import { inbox } from '@common/backend/support'
import { expect, test } from 'vitest'
import { Refusal } from '../frame/frame'
import { exact } from '../money/amounts'
import { c2cForTests } from './testing'

test('a member sees who has written to him and what he has not read yet, and finds it again', () => {
  const { c2c, anna, ben, clock, ask } = c2cForTests()
  const { ads, trades, chat, payees, traders } = c2c
  const ad = ads.all().find(({ terms }) => terms.side === 'seller')
  const [payee] = ad ? ads.payeesOf(ad) : payees.of(ben.user.id)
  if (!ad || !payee) throw new Error('nobody sells')
  const reader = traders.of(anna.user.id)
  const trade = trades.place({ ad, taker: reader, payee, sum: ad.terms.least, price: exact(7) })
  if (trade instanceof Refusal) throw new Error('not placed')

  chat.say(trade, ad.owner, 'Hello there')
  clock.turn(1000)
  chat.say(trade, reader, 'I have PAID')
  const home = () => ask(inbox.home, { page: '1' }, anna)
  expect(home()).toMatchObject({
    unReadCtcCount: 1,
    ctcLatestMessage: 'Hello there',
    ctcList: [{ name: ad.owner.name, unreadCount: 1, msgContent: 'I have PAID', orderDirection: 0 }],
    total: 1,
  })
  chat.markRead(trade, reader)
  expect(home()).toMatchObject({ unReadCtcCount: 0, ctcList: [{ unreadCount: 0 }] })

  const found = (query: string, member = anna) => ask(inbox.search, { query, page: '0' }, member).content
  expect(found('paid')).toMatchObject([{ type: 1, content: 'I have PAID', otcOrderNo: trade.no }])
  expect(found('paid', ben)).toEqual([])
  expect(found('welcome')).toMatchObject([{ type: 0 }])
})
