import type { NewRedPacket } from '@common/backend/redPackets'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import { filterCode } from '@common/texts/searchWord'
import type { WebTextKey } from '@common/texts/web'

/** A coin that the member has, and could send. */
export interface Purse {
  coin: string
  balance: string
  /** In USDT. */
  rate: DecimalValue
  picture?: string
}

/** What the member has entered, as it will travel. */
export type Wish = Required<
  Pick<
    NewRedPacket,
    'number' | 'totalAmount' | 'expiration' | 'openType' | 'type' | 'password' | 'onlyInvite'
  >
>

export const emptyWish: Wish = {
  number: '',
  totalAmount: '',
  expiration: '',
  openType: '1',
  type: '1',
  password: '',
  onlyInvite: false,
}

const most = { shares: 1000, days: 7 }
const shortestCode = 4
const longestCode = 20
/** The code of a packet in a typed or pasted text. */
export const codeIn = (text: string): string => filterCode(text).trimStart().slice(0, longestCode)
/** In USDT. */
const leastWorth = 10

export interface Problem {
  /** The field that it is about. */
  at?: keyof Wish
  text: WebTextKey
  /** The text asks for the field with this name. */
  asked?: WebTextKey
  values?: Readonly<Record<string, string | number>>
}

export const worthOf = ({ totalAmount }: Pick<Wish, 'totalAmount'>, purse?: Purse): Decimal | undefined =>
  purse && parseTypedAmount(totalAmount)?.times(purse.rate)

const missing = (at: keyof Wish, asked: WebTextKey): Problem => ({ at, text: 'plsInput', asked })
const isWithin = (text: string, end: number) => Number(text) >= 1 && Number(text) <= end

/** The first thing that is in the way of a packet. */
export function problemWith(wish: Wish, purse: Purse | undefined): Problem | undefined {
  const { number, expiration, type, password } = wish
  const total = parseTypedAmount(wish.totalAmount)
  if (!number) return missing('number', 'activity.redpacketNum')
  if (!total) return { at: 'totalAmount', text: 'activity.fillAmount' }
  if (!expiration) return missing('expiration', 'activity.expiry')
  if (!purse) return { text: 'qxuanzhe', asked: 'bizhong' }
  if (total.greaterThan(purse.balance)) return { at: 'totalAmount', text: 'yuebuzu' }
  if (type === '3' && !password) return missing('password', 'activity.redPacketCode')
  if (type === '3' && password.length < shortestCode)
    return { at: 'password', text: 'activity.codeNumberTip2', values: { number: shortestCode } }
  if (worthOf(wish, purse)?.lessThan(leastWorth))
    return { at: 'totalAmount', text: 'activity.amountTip', values: { amount: leastWorth, coin: 'USDT' } }
  if (!isWithin(number, most.shares))
    return { at: 'number', text: 'activity.numberTip', values: { min: 1, max: most.shares } }
  if (!isWithin(expiration, most.days))
    return { at: 'expiration', text: 'activity.expirationTip', values: { min: 1, max: most.days } }
  return undefined
}
