/*
 * Drives the member calls through ask against a c2c market made for tests. Anna takes a sell ad,
 * both sides write in the trade's chat, and the summary, the read mark and the search are then
 * checked on that one trade.
 */
import { inbox } from '@common/backend/support'
import { expect, test } from 'vitest'
import { Refusal } from '../core/context'
import { toDecimal } from '../money/amounts'
import { c2cForTests } from './testing'

test('lists conversations with their unread messages, and finds them by text', () => {
  const { c2c, anna, ben, clock, ask } = c2cForTests()
  const { ads, trades, chat, paymentMethods, traders } = c2c
  const ad = ads.all().find(({ terms }) => terms.side === 'seller')
  const [paymentMethod] = ad ? ads.paymentMethodsOf(ad) : paymentMethods.of(ben.user.id)
  if (!ad || !paymentMethod) throw new Error('no sell ad')
  const reader = traders.of(anna.user.id)
  const trade = trades.place({
    ad,
    taker: reader,
    paymentMethod,
    sum: ad.terms.minOrder,
    price: toDecimal(7),
  })
  if (trade instanceof Refusal) throw new Error('not placed')

  chat.send(trade, ad.owner, 'Hello there')
  // The two messages get different times, so Anna's own is the newest of the conversation.
  clock.advance(1000)
  chat.send(trade, reader, 'I have PAID')
  const home = () => ask(inbox.home, { page: '1' }, anna)
  // The list shows the last message of either side, but the latest unread one is the last that was
  // sent to Anna.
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
  // Ben has no part in this trade, so its chat stays hidden from his search.
  expect(found('paid', ben)).toEqual([])
  expect(found('welcome')).toMatchObject([{ type: 0 }])
})
