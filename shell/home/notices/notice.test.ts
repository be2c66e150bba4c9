/*
 * Checks how messages become notices, and how a notice becomes the data of a banner and the
 * address of a page. The same order serves most cases, and each case adds the kind, the side and
 * the role that it is about.
 */
import { noticeChannels as channels } from '@common/backend/c2cSocket'
import { loadTexts } from '@common/texts'
import { expect, test } from 'vitest'
import { createBannerData, noticePage, parseNotices } from './notice'

const t = await loadTexts('en_US')
const order = { otcOrderNo: '77', uId: 5 }

// The order numbers are compared as they came, 77 as text and 78 as a number: parsing doesn't
// convert them.
test.each([
  ['a single notice', { channel: channels.chat, ...order }, ['77']],
  [
    'a list that names its channel once',
    [{ channel: channels.release, ...order }, { otcOrderNo: 78 }],
    ['77', 78],
  ],
  ['a single notice without a member', { channel: channels.chat, otcOrderNo: '77' }, []],
  ['a notice of another kind', { channel: 'ORDER_CHAT', ...order }, []],
  ['a list with junk in it', [{ channel: channels.chat, ...order }, null, 'x', {}], ['77']],
  ['an empty list', [], []],
  ['a text', 'pong', []],
])('parses %s', (_, message, orders) => {
  expect(parseNotices(message).map(({ otcOrderNo }) => otcOrderNo)).toEqual(orders)
})

// The two directions are separate. The banner's depends on `buyFlag` and the role, the page's on
// `buyFlag` alone. A release with false and role 1 gives 1 in both, and type 2 because the user's
// own ad has a name to show.
test.each([
  ['chat', true, 0, { direction: 1, type: 1 }, 'c2c/chat&orderNo=77&direction=0'],
  ['chat', false, 1, { direction: 1, type: 1 }, 'c2c/chat&orderNo=77&direction=1'],
  ['release', false, 0, { direction: 2, type: 1 }, 'c2c/business&orderNo=77&direction=1'],
  ['release', false, 1, { direction: 1, type: 2 }, 'c2c/business&orderNo=77&direction=1'],
  ['transfer', true, 1, { direction: 2, type: 2 }, 'c2c/business&orderNo=77&direction=0'],
  ['transfer', true, 0, { direction: 1, type: 1 }, 'c2c/business&orderNo=77&direction=0'],
] as const)(
  'shows the banner and opens the page of: %s, buyer %s, role %i',
  (kind, buyFlag, orderRole, styles, page) => {
    const notice = { ...order, kind, channel: channels[kind], buyFlag, orderRole }
    expect(createBannerData(notice, t)).toMatchObject({ ...styles, nickName: '' })
    expect(noticePage(notice)).toBe(`/pages/exchange/common?page=${page}`)
  },
)

// 3720 s are 62 minutes, hence 1 h 2 min. Without a role, the ad counts as the other member's.
test('shows a locked seller when they can release the coins', () => {
  const notice = { ...order, kind: 'release', channel: channels.release, buyFlag: false } as const
  expect(createBannerData(notice, t, { sum: '¥ 500.00', lockedSeconds: 3720 })).toMatchObject({
    btnTxt: 'View',
    content: '¥ 500.00 · The buyer has paid. You can release the coins in 1 h 2 min.',
  })
})

// The first and last case, where `buyFlag` differs from owning the ad, take one text. The two
// between, where they agree, take the other.
test.each([
  ['the user took an ad and buys', true, 0, 'noticationSellChat'],
  ['the user took an ad and sells', false, 0, 'noticationBuyChat'],
  ["the other member buys on the user's ad", true, 1, 'noticationBuyChat'],
  ["the other member sells on the user's ad", false, 1, 'noticationSellChat'],
] as const)("a chat notice names the other member's side: %s", (_, buyFlag, orderRole, text) => {
  const notice = { ...order, kind: 'chat', channel: channels.chat, buyFlag, orderRole } as const
  expect(createBannerData(notice, t).content).toBe(t[text])
})
