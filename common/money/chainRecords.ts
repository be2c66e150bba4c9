import { formatTime } from '../time/dates'
import { formatDecimal } from '../numbers'
import type { DecimalValue, DepositRecord, WithdrawalRecord } from '../records/wallets'
import { translate, type SharedKey } from '../texts/translate'

/** What comes in over a chain, and what goes out. Both halves show their records with these rules and views. */
export type ChainKind = 'deposit' | 'withdrawal'
export type ChainEntry = DepositRecord | WithdrawalRecord

/** Addresses of screens say "recharge" for deposits, and anything else for withdrawals. */
export const kindOf = (type?: string): ChainKind => (type === 'recharge' ? 'deposit' : 'withdrawal')
export const typeOf = { deposit: 'recharge', withdrawal: 'withdraw' } as const

interface Status {
  code: ChainEntry['status']
  text: SharedKey
  /** How it has ended; missing while something still happens. */
  end?: 'good' | 'bad' | 'cancelled'
}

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

/** Nothing for a status that this app doesn't know, unless the record says when it arrived. */
export const statusOf = (kind: ChainKind, { status, arrivalTime }: Progress): Status | undefined =>
  statuses[kind].find(({ code }) => code === status) ??
  (arrivalTime ? statuses[kind].find(({ end }) => end === 'good') : undefined)

/** Only what the exchange hasn't reviewed yet can be taken back. */
export const canCancel = (kind: ChainKind, { status }: Progress): boolean =>
  kind === 'withdrawal' && status === 0

/** With every digit that the exchange tells. */
const written = (amount?: DecimalValue): string => formatDecimal(amount, 20)

/** With the sign of the way that it went. */
export const amountText = (kind: ChainKind, { money }: { money: DecimalValue }): string =>
  (kind === 'deposit' ? '+' : '-') + written(money)

/** The same where only one record is shown: what was withdrawn stands there as it was entered. */
export const sumText = (kind: ChainKind, { money }: { money: DecimalValue }): string =>
  kind === 'deposit' ? amountText(kind, { money }) : written(money)

export interface Step {
  text: SharedKey
  isReached: boolean
}

const ways = {
  deposit: ['rechargeApplication', 'didNotArrive', 'transferIn'],
  withdrawal: ['withdrawApplication', 'chulxinx', 'beingProcessed', 'transferOut'],
  cancelled: ['withdrawApplication', 'chulxinx', 'yiquxiao'],
} as const

/** How far a record is on its way. One that has arrived or failed has none any more. */
export function stepsOf(kind: ChainKind, progress: Progress): Step[] {
  const status = statusOf(kind, progress)
  if (status?.end === 'good' || status?.end === 'bad') return []
  const way = status?.end ? ways.cancelled : ways[kind]
  const reached = status?.end ? way.length : status ? 2 + status.code : 0
  return way.map((text, place) => ({ text, isReached: place < reached }))
}

export interface Fact {
  name: string
  value: string
  /** The member may need it elsewhere. */
  isCopied?: boolean
}

/** All there is to know about a record beside its amount and its progress. */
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
      isCopied: Boolean(address),
    },
    { name: translate('traditionHash'), value: hash || '--', isCopied: Boolean(hash) },
  ]
  if (reason) facts.unshift({ name: translate('reason'), value: reason })
  if (isDeposit && status && !status.end && arrival)
    facts.unshift({
      name: translate('recharge.arrivalTimeCount'),
      value: arrival + translate('recharge.arrivalTImeInter'),
    })
  if ('fee' in entry)
    facts.push(
      { name: translate('withdraw.network-fee'), value: `${written(entry.fee)} ${coinUnit}` },
      { name: translate('daozhangshuliang'), value: `${written(entry.realMoney)} ${coinUnit}` },
    )
  return [...facts, { name: translate('time'), value: formatTime(addTime, 'yyyy/MM/dd hh:mm:ss', '-') }]
}
