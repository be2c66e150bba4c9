import { noticeChannels as channels } from '@common/backend/c2cSocket'
import { loadTexts } from '@common/texts'
import { expect, test } from 'vitest'
import { bannerOf, pageOf, readNotices } from './notice'

const t = await loadTexts('en_US')
const order = { otcOrderNo: '77', uId: 5 }

test.each([
  ['one', { channel: channels.chat, ...order }, ['77']],
  [
    'a list that names its channel once',
    [{ channel: channels.release, ...order }, { otcOrderNo: 78 }],
    ['77', 78],
  ],
  ['one for nobody', { channel: channels.chat, otcOrderNo: '77' }, []],
  ['one of another kind', { channel: 'ORDER_CHAT', ...order }, []],
  ['a list with junk in it', [{ channel: channels.chat, ...order }, null, 'x', {}], ['77']],
  ['an empty list', [], []],
  ['a text', 'pong', []],
])('what comes is read: %s', (_, message, orders) => {
  expect(readNotices(message).map(({ otcOrderNo }) => otcOrderNo)).toEqual(orders)
})

test.each([
  ['chat', true, 0, { direction: 1, type: 1 }, 'c2c/chat&orderNo=77&direction=0'],
  ['chat', false, 1, { direction: 1, type: 1 }, 'c2c/chat&orderNo=77&direction=1'],
  ['release', false, 0, { direction: 2, type: 1 }, 'c2c/business&orderNo=77&direction=1'],
  ['release', false, 1, { direction: 1, type: 2 }, 'c2c/business&orderNo=77&direction=1'],
  ['transfer', true, 1, { direction: 2, type: 2 }, 'c2c/business&orderNo=77&direction=0'],
  ['transfer', true, 0, { direction: 1, type: 1 }, 'c2c/business&orderNo=77&direction=0'],
] as const)('%s, buyer %s, role %i: looks so and leads there', (kind, buyFlag, orderRole, looks, page) => {
  const notice = { ...order, kind, channel: channels[kind], buyFlag, orderRole }
  expect(bannerOf(notice, t)).toMatchObject({ ...looks, nickName: '' })
  expect(pageOf(notice)).toBe(`/pages/exchange/common?page=${page}`)
})

test('who can release nothing now hears until when, and nobody asks him to', () => {
  const notice = { ...order, kind: 'release', channel: channels.release, buyFlag: false } as const
  expect(bannerOf(notice, t, { sum: '¥ 500.00', lockedFor: 3720 })).toMatchObject({
    btnTxt: 'View',
    content: '¥ 500.00 · The buyer has paid. You can release the coins in 1 h 2 min.',
  })
})

test.each([
  ['he has taken an ad and buys', true, 0, 'noticationSellChat'],
  ['he has taken an ad and sells', false, 0, 'noticationBuyChat'],
  ['somebody buys on his ad', true, 1, 'noticationBuyChat'],
  ['somebody sells on his ad', false, 1, 'noticationSellChat'],
] as const)('who has written is named by what he does: %s', (_, buyFlag, orderRole, text) => {
  const notice = { ...order, kind: 'chat', channel: channels.chat, buyFlag, orderRole } as const
  expect(bannerOf(notice, t).content).toBe(t[text])
})
