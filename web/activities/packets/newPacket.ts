/*
 * Holds the draft of a red packet and the rules that it must meet before it can be sent. The draft
 * keeps numbers as typed text, so an empty field stays distinct from a zero. `problemWith` reads
 * the draft together with the selected coin and returns the first problem as text keys, which
 * `problemText` turns into words.
 */
import type { NewRedPacket } from '@common/backend/redPackets'
import { type Decimal, parseTypedAmount } from '@common/numbers/decimal'
import type { DecimalValue } from '@common/records/wallets'
import { filterCode } from '@common/texts/searchWord'
import type { WebTextKey } from '@common/texts/web'

export interface PacketCoin {
  unit: string
  balance: string
  /** In USDT. */
  rate: DecimalValue
  picture?: string
}

export type PacketDraft = Required<
  Pick<
    NewRedPacket,
    'number' | 'totalAmount' | 'expiration' | 'openType' | 'type' | 'password' | 'onlyInvite'
  >
>

export const emptyDraft: PacketDraft = {
  number: '',
  totalAmount: '',
  expiration: '',
  openType: '1',
  type: '1',
  password: '',
  onlyInvite: false,
}

const maxShares = 1000
const maxDays = 7
const minCodeLength = 4
const maxCodeLength = 20
/**
 * Cuts after the leading blanks are gone, so they don't use up any of the 20 characters.
 */
export const cleanPacketCode = (text: string): string => filterCode(text).trimStart().slice(0, maxCodeLength)
const minValueUsdt = 10

export interface Problem {
  field?: keyof PacketDraft
  text: WebTextKey
  /** Appended to the text, as in "Please enter the amount". */
  fieldName?: WebTextKey
  values?: Readonly<Record<string, string | number>>
}

/**
 * Undefined without a coin or while the amount can't be parsed, so callers must handle a value
 * that isn't there yet.
 */
export const packetValue = (
  { totalAmount }: Pick<PacketDraft, 'totalAmount'>,
  coin?: PacketCoin,
): Decimal | undefined => coin && parseTypedAmount(totalAmount)?.times(coin.rate)

const missingField = (field: keyof PacketDraft, fieldName: WebTextKey): Problem => ({
  field,
  text: 'plsInput',
  fieldName,
})
/**
 * Text that isn't a number becomes NaN and fails both comparisons.
 */
const isWithin = (text: string, max: number) => Number(text) >= 1 && Number(text) <= max

/**
 * The order decides which message is seen: empty fields come first, then the balance, the code,
 * the minimum value and the ranges. With 0.5001 of 0.5 BTC and a number of 0, the amount is
 * reported, not the number.
 */
export function problemWith(draft: PacketDraft, coin: PacketCoin | undefined): Problem | undefined {
  const { number, expiration, type, password } = draft
  const total = parseTypedAmount(draft.totalAmount)
  if (!number) return missingField('number', 'activity.redpacketNum')
  if (!total) return { field: 'totalAmount', text: 'activity.fillAmount' }
  if (!expiration) return missingField('expiration', 'activity.expiry')
  if (!coin) return { text: 'qxuanzhe', fieldName: 'bizhong' }
  if (total.greaterThan(coin.balance)) return { field: 'totalAmount', text: 'yuebuzu' }
  if (type === '3' && !password) return missingField('password', 'activity.redPacketCode')
  if (type === '3' && password.length < minCodeLength)
    return { field: 'password', text: 'activity.codeNumberTip2', values: { number: minCodeLength } }
  // The minimum itself is allowed: 0.0002 × 50,000 = 10 isn't less than 10.
  if (packetValue(draft, coin)?.lessThan(minValueUsdt))
    return {
      field: 'totalAmount',
      text: 'activity.amountTip',
      values: { amount: minValueUsdt, coin: 'USDT' },
    }
  if (!isWithin(number, maxShares))
    return { field: 'number', text: 'activity.numberTip', values: { min: 1, max: maxShares } }
  if (!isWithin(expiration, maxDays))
    return { field: 'expiration', text: 'activity.expirationTip', values: { min: 1, max: maxDays } }
  return undefined
}
