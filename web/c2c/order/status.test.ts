/*
 * Checks what each party to an order sees and may do in each status. Raw responses go through
 * `readTrade` first, so the tests also cover how the viewer's id and the direction become a role
 * and a side. One table covers the statuses, a second one the actions that an appeal leaves behind
 * on a completed order.
 */
import { type TradeResponse, readTrade } from '@common/records/c2c/trades'
import { expect, test } from 'vitest'
import { orderStatusView } from './status'

/**
 * The viewer is the merchant when his id is 7, the `merchantMemberId` of every trade here, and the
 * taker with 8.
 */
const [merchant, taker] = [7, 8]

/**
 * The merchant's id comes first in the spread, so a case could replace it.
 */
const statusView = (trade: Partial<TradeResponse>, viewer: number | string) =>
  orderStatusView(readTrade({ merchantMemberId: merchant, ...trade } as TradeResponse, viewer))

// Direction 0 makes the taker the buyer and direction 1 makes him the seller; the merchant has the
// other side. Status 42 stands for one that this code doesn't know. Actions are listed in order,
// with a disabled one in parentheses.
test.each`
  direction | viewer      | status | view         | step | until                   | title                | actions
  ${0}      | ${taker}    | ${1}   | ${'pay'}     | ${1} | ${'timeOutTime'}        | ${'c2c.plsUserPay'}  | ${'cancel pay'}
  ${0}      | ${merchant} | ${1}   | ${'follow'}  | ${2} | ${'timeOutTime'}        | ${'c2c.waitBuy'}     | ${'(release)'}
  ${0}      | ${taker}    | ${2}   | ${'follow'}  | ${2} | ${'releaseTimeOutTime'} | ${'c2c.waitSell'}    | ${'appeal'}
  ${0}      | ${merchant} | ${2}   | ${'follow'}  | ${2} | ${'releaseTimeOutTime'} | ${'c2c.sellWasSend'} | ${'appeal release'}
  ${1}      | ${taker}    | ${1}   | ${'follow'}  | ${1} | ${'timeOutTime'}        | ${'c2c.waitBuy'}     | ${'(release)'}
  ${1}      | ${merchant} | ${1}   | ${'pay'}     | ${1} | ${'timeOutTime'}        | ${'c2c.plsUserPay'}  | ${'appeal pay'}
  ${1}      | ${taker}    | ${2}   | ${'follow'}  | ${2} | ${'releaseTimeOutTime'} | ${'c2c.sellWasSend'} | ${'appeal release'}
  ${1}      | ${merchant} | ${2}   | ${'follow'}  | ${2} | ${'releaseTimeOutTime'} | ${'c2c.waitSell'}    | ${'appeal'}
  ${0}      | ${taker}    | ${3}   | ${'follow'}  | ${2} | ${undefined}            | ${'shensuzhong'}     | ${'appeal'}
  ${0}      | ${merchant} | ${3}   | ${'follow'}  | ${2} | ${undefined}            | ${'shensuzhong'}     | ${'appeal'}
  ${1}      | ${taker}    | ${3}   | ${'follow'}  | ${2} | ${undefined}            | ${'shensuzhong'}     | ${'appeal'}
  ${1}      | ${merchant} | ${3}   | ${'follow'}  | ${2} | ${undefined}            | ${'shensuzhong'}     | ${'appeal'}
  ${0}      | ${taker}    | ${42}  | ${'follow'}  | ${0} | ${undefined}            | ${'lookedInto'}      | ${'support'}
  ${0}      | ${taker}    | ${4}   | ${'outcome'} | ${0} | ${undefined}            | ${'yiquxiao'}        | ${''}
  ${1}      | ${merchant} | ${5}   | ${'outcome'} | ${0} | ${undefined}            | ${'yiquxiao'}        | ${''}
  ${0}      | ${taker}    | ${6}   | ${'outcome'} | ${3} | ${undefined}            | ${'jiaoywc'}         | ${'assets'}
  ${1}      | ${merchant} | ${6}   | ${'outcome'} | ${3} | ${undefined}            | ${'jiaoywc'}         | ${'ad'}
`(
  'shows member $viewer an order with direction $direction and status $status',
  ({ direction, viewer, status, actions, title, ...expected }) => {
    // Ids arrive as numbers and as strings.
    const { texts, actions: found, ...rest } = statusView({ direction, orderStatus: status }, String(viewer))
    // Only `view`, `step` and `until` are left in `rest`. `toEqual` ignores undefined properties,
    // so a view without `until` matches a row that says undefined.
    expect(rest).toEqual(expected)
    expect(texts.title).toBe(title)
    // An order without actions gives an empty string, as in the cancelled rows.
    expect(found.map(({ type, disabledText }) => (disabledText ? `(${type})` : type)).join(' ')).toBe(actions)
  },
)

// A verdict needs both the flag and a result: flag 1 with result 0 offers no appeal to look at,
// flag 1 with result 3 does.
test.each([
  ['a completed order without an appeal', { appealFlag: 0 as const, appealResult: 0 as const }, ['assets']],
  ['a withdrawn appeal', { appealFlag: 1 as const, appealResult: 0 as const }, ['assets']],
  ['a verdict', { appealFlag: 1 as const, appealResult: 3 as const }, ['appeal', 'assets']],
])('offers the right actions after %s', (_, trade, actions) => {
  // No direction is needed, since the view of a completed order depends on the role and the appeal
  // but not on the side.
  expect(statusView({ ...trade, orderStatus: 6 }, taker).actions.map(({ type }) => type)).toEqual(actions)
})
