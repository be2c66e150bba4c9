/*
 * Describes deposits and withdrawals on a chain for lists and detail pages. `statusOf` finds the
 * entry of a record in the table of statuses, and the steps and facts are built on what it
 * returns. An entry without an `end` is still pending, which decides whether steps are shown and
 * whether an arrival time is worth telling. Missing values become dashes, so a page can show a
 * record that is only partly filled.
 */
import { formatTime } from '../time/dates'
import { formatDecimal } from '../numbers'
import type { DecimalValue, DepositRecord, WithdrawalRecord } from '../records/wallets'
import { translate, type SharedKey } from '../texts/translate'

export type ChainKind = 'deposit' | 'withdrawal'
export type ChainEntry = DepositRecord | WithdrawalRecord

/** In the addresses of pages, "recharge" stands for deposits, and anything else for withdrawals. */
export const kindOf = (type?: string): ChainKind => (type === 'recharge' ? 'deposit' : 'withdrawal')
/**
 * The way back from `kindOf`: both words lead to the kind that they came from.
 */
export const typeOf = { deposit: 'recharge', withdrawal: 'withdraw' } as const

interface Status {
  code: ChainEntry['status']
  text: SharedKey
  /** Missing while the record is pending. */
  end?: 'good' | 'bad' | 'cancelled'
}

/**
 * The same code can differ by kind: 1 ends a deposit well, but leaves a withdrawal in progress. So
 * a code is looked up under its kind.
 */
export const statuses: Record<ChainKind, readonly Status[]> = {
  deposit: [
    { code: -1, text: 'fail', end: 'bad' },
    { code: 0, text: 'didNotArrive' },
    { code: 1, text: 'hasArrived', end: 'good' },
  ],
  withdrawal: [
    { code: -1, text: 'reject', end: 'bad' },
    { code: 0, text: 'chulxinx' },
    { code: 1, text: 'beingProcessed' },
    { code: 2, text: 'success', end: 'good' },
    { code: 3, text: 'fail', end: 'bad' },
    { code: 4, text: 'yiquxiao', end: 'cancelled' },
  ],
}

type Progress = Pick<ChainEntry, 'status'> & Pick<DepositRecord, 'arrivalTime'>

/** Returns nothing for an unknown status, unless the record has an arrival time. */
export const statusOf = (kind: ChainKind, { status, arrivalTime }: Progress): Status | undefined =>
  statuses[kind].find(({ code }) => code === status) ??
  (arrivalTime ? statuses[kind].find(({ end }) => end === 'good') : undefined)

/** Only withdrawals that the exchange hasn't reviewed yet can be cancelled. */
export const canCancel = (kind: ChainKind, { status }: Progress): boolean =>
  kind === 'withdrawal' && status === 0

/**
 * Asks for up to 20 decimals, so that the 18 of many tokens aren't cut off.
 */
const formatExact = (amount?: DecimalValue): string => formatDecimal(amount, 20)

/**
 * The sign comes from the kind, so `money` is expected without one.
 */
export const amountText = (kind: ChainKind, { money }: { money: DecimalValue }): string =>
  (kind === 'deposit' ? '+' : '-') + formatExact(money)

/** Like `amountText`, but without the sign of a withdrawal. */
export const sumText = (kind: ChainKind, { money }: { money: DecimalValue }): string =>
  kind === 'deposit' ? amountText(kind, { money }) : formatExact(money)

export interface Step {
  text: SharedKey
  isReached: boolean
}

/**
 * The first text is the request itself, which has no status code of its own; the next ones follow
 * the codes from 0 upwards. `stepsOf` counts on this order.
 */
const steps = {
  deposit: ['rechargeApplication', 'didNotArrive', 'transferIn'],
  withdrawal: ['withdrawApplication', 'chulxinx', 'beingProcessed', 'transferOut'],
  cancelled: ['withdrawApplication', 'chulxinx', 'yiquxiao'],
} as const

/**
 * Returns the steps of a record that is pending, cancelled or of unknown status. Records that
 * ended well or badly have none.
 */
export function stepsOf(kind: ChainKind, progress: Progress): Step[] {
  const status = statusOf(kind, progress)
  if (status?.end === 'good' || status?.end === 'bad') return []
  const texts = status?.end ? steps.cancelled : steps[kind]
  // Code 0 means that the request and the first status are reached, hence 2 + code: a withdrawal
  // with code 1 has reached 3 of its 4 steps. A cancelled one has reached all of its own list, and
  // an unknown status none.
  const reachedCount = status?.end ? texts.length : status ? 2 + status.code : 0
  return texts.map((text, index) => ({ text, isReached: index < reachedCount }))
}

export interface Fact {
  name: string
  value: string
  hasCopyButton?: boolean
}

/**
 * Returns the lines of the details page in the order shown. An unknown status gets a text of its
 * own instead of an empty line.
 */
export function factsOf(kind: ChainKind, entry: ChainEntry): Fact[] {
  const { reason, protocolName, address, hash, addTime, arrival, coinUnit } = entry
  const status = statusOf(kind, entry)
  const isDeposit = kind === 'deposit'
  const facts: Fact[] = [
    { name: translate('leixing'), value: translate(isDeposit ? 'depositOnChain' : 'lianshangWithdraw') },
    { name: translate('state'), value: translate(status?.text ?? 'lookedInto') },
    { name: translate('wangluo'), value: protocolName },
    {
      name: translate(isDeposit ? 'rechargeCoinAddress' : 'bizhanghu'),
      value: address,
      hasCopyButton: Boolean(address),
    },
    { name: translate('traditionHash'), value: hash || '--', hasCopyButton: Boolean(hash) },
  ]
  if (reason) facts.unshift({ name: translate('reason'), value: reason })
  // Runs after the reason is put in front, so the expected time stands above it if a record has
  // both. Once a deposit has ended, the estimate is left out.
  if (isDeposit && status && !status.end && arrival)
    facts.unshift({
      name: translate('recharge.arrivalTimeCount'),
      value: arrival + translate('recharge.arrivalTImeInter'),
    })
  // Tests for the field, not the kind, which also tells TypeScript that the withdrawal fields can
  // be read. A missing sum reads "--" before its coin.
  if ('fee' in entry)
    facts.push(
      { name: translate('withdraw.network-fee'), value: `${formatExact(entry.fee)} ${coinUnit}` },
      { name: translate('daozhangshuliang'), value: `${formatExact(entry.realMoney)} ${coinUnit}` },
    )
  return [...facts, { name: translate('time'), value: formatTime(addTime, 'yyyy/MM/dd hh:mm:ss', '-') }]
}
