/*
 * Hands out deposit addresses and memos, and carries incoming deposits from first sight to credit.
 * `addDeposit` records a deposit and starts a timer for the chain's confirmations; when it fires,
 * the coins move in the ledger from the chains to the member's free account. The answers to
 * members are computed from the same list, with confirmations derived from elapsed time. `ownerOf`
 * goes the other way, from an address or memo to the member who holds it.
 */
import { transfers } from '@common/backend/transfers'
import { wallets } from '@common/backend/wallets'
import type { DepositRecord } from '@common/records/wallets'
import type { Decimal } from 'decimal.js'
import { day } from '../core/clock'
import { refuse } from '../core/context'
import type { ExchangeContext } from '../core/context'
import { toPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { toWireAmount } from './amounts'
import { chainOf, isProtocol, normalizeAddress, createAddress, createHash, createMemo } from './chains'
import type { Protocol } from './chains'
import { matchesFilter } from './recordFilter'
import { withCoin } from './coins'
import type { Ledger } from './journal'
import { explorerUrl, arrivalMinutes, sharedAddress } from './networks'
import type { Network } from './networks'
import { free, outside } from './ledgerAccounts'

interface Deposit {
  readonly id: number
  readonly member: number
  readonly network: Network
  readonly amount: Decimal
  readonly hash: string
  readonly seenAt: number
  /**
   * Set when the timer fires. Stays missing while confirmations are pending, and for good when the
   * deposit is too small.
   */
  creditedAt?: number
  /** Below the minimum, so it is never credited. */
  readonly isTooSmall: boolean
}

const recentMs = 2 * day
const popularCoins = ['USDT', 'BTC', 'ETH', 'SOL', 'XRP', 'TRX', 'BNB', 'DOGE']

const unknownNetwork = refuse({
  en: 'This network is not supported.',
  zh_CN: '暂不支持该网络',
  zh_TW: '暫不支援該網路',
  jp: 'このネットワークには対応していません。',
  kor: '지원하지 않는 네트워크입니다.',
  vn: 'Mạng này không được hỗ trợ.',
})
const unknownDeposit = refuse({
  en: 'There is no such deposit.',
  zh_CN: '充币记录不存在',
  zh_TW: '充幣紀錄不存在',
  jp: '入金記録が見つかりません。',
  kor: '입금 내역을 찾을 수 없습니다.',
  vn: 'Không tìm thấy giao dịch nạp.',
})
const tooSmall = (amount: string): Translated => ({
  en: `Below the smallest deposit of ${amount}`,
  zh_CN: `低于最小充币数量 ${amount}`,
  zh_TW: `低於最小充幣數量 ${amount}`,
  jp: `最小入金額${amount}未満です`,
  kor: `최소 입금 수량 ${amount} 미만`,
  vn: `Thấp hơn mức nạp tối thiểu ${amount}`,
})

export type Deposits = ReturnType<typeof serveDeposits>

export function serveDeposits(context: ExchangeContext, ledger: Ledger) {
  const { clock, random } = context
  /** A member's address on a chain, or their memo where all share one address. */
  const addresses = new Map<string, string>()
  // The reverse of `addresses`, keyed by protocol and address or memo. Both maps are filled
  // together in `addressOf`, and `ownerOf` depends on that.
  const owners = new Map<string, number>()
  const deposits: Deposit[] = []

  // Creates the name on the first call and returns the same one ever after. A member thus keeps
  // one address per protocol, whatever the coin.
  function addressOf(member: number, protocol: Protocol): string {
    const key = `${member} ${protocol}`
    const chain = chainOf(protocol)
    const name = addresses.get(key) ?? (chain.hasMemo ? createMemo(random) : createAddress(chain, random))
    addresses.set(key, name)
    owners.set(`${protocol} ${name}`, member)
    return name
  }

  context.answer(transfers.popularCoins, () => popularCoins)
  context.answerMember(transfers.readAddress, ({ fields: { protocol }, member: { user } }) => {
    if (!isProtocol(protocol)) return unknownNetwork
    // Looks without creating, unlike `addressOf`, so a member who has none gets no address.
    const address = addresses.get(`${user.id} ${protocol}`)
    return address ? { address } : undefined
  })
  context.answerMember(transfers.createAddress, ({ fields: { protocol }, member: { user } }) =>
    isProtocol(protocol) ? { address: addressOf(user.id, protocol) } : unknownNetwork,
  )

  // The size is checked first: a deposit that is too small is -1 from the start, whatever the
  // clock says.
  const status = ({ isTooSmall, creditedAt }: Deposit) => (isTooSmall ? -1 : creditedAt ? 1 : 0)

  // Can create the member's address as a side effect, if a deposit arrived before they had asked
  // for one.
  function record(deposit: Deposit, language: string, objectStore: string): DepositRecord {
    const { id, member, network, amount, hash, seenAt, creditedAt, isTooSmall } = deposit
    const { protocol, chain, coin, minDeposit } = network
    // Whole blocks since the deposit was seen: with blocks of 3 seconds, 10 seconds make 3. The
    // count keeps growing, so the record caps it at the number the chain requires.
    const seen = Math.floor((clock.now() - seenAt) / chain.blockMs)
    return {
      id,
      coinUnit: coin.code,
      money: toWireAmount(amount),
      status: status(deposit),
      addTime: Math.floor(seenAt / 1000),
      arrivalTime: creditedAt,
      protocolName: chain.name,
      address: sharedAddress(protocol) || addressOf(member, protocol),
      hash,
      scanUrl: `${explorerUrl(protocol, objectStore)}tx/${hash}`,
      reason: isTooSmall ? inLanguage(tooSmall(withCoin(minDeposit, coin)), language) : '',
      confirms: Math.min(chain.confirms, seen),
      nconfirms: chain.confirms,
      arrival: String(arrivalMinutes(chain)),
    }
  }
  // Newest first. `filter` returns a new array, so reversing it leaves `deposits` in its order of
  // arrival.
  const of = (member: number) => deposits.filter((deposit) => deposit.member === member).reverse()

  context.answerMember(wallets.rechargeList, ({ fields, member, language, objectStore }) => {
    const chosen = of(member.user.id).filter((deposit) =>
      matchesFilter(fields, { coin: deposit.network.coin, time: deposit.seenAt, status: status(deposit) }),
    )
    return toPage(chosen, fields, (deposit) => record(deposit, language, objectStore))
  })
  context.answerMember(wallets.rechargeDetail, ({ fields, member, language, objectStore }) => {
    // The search covers the member's own deposits, so the id of somebody else's is answered like
    // one that doesn't exist.
    const deposit = of(member.user.id).find(({ id }) => String(id) === fields.id)
    return deposit ? record(deposit, language, objectStore) : unknownDeposit
  })
  context.answerMember(wallets.rechargeRecord, ({ member, language, objectStore }) => {
    // The newest deposit, or undefined if there is none.
    const [last] = of(member.user.id)
    const isNew = last && clock.now() - last.seenAt < recentMs
    return isNew ? record(last, language, objectStore) : undefined
  })

  /** `withdrawalHash` marks a deposit that came from a withdrawal on this exchange. */
  function addDeposit(member: number, network: Network, amount: Decimal, withdrawalHash?: string): void {
    const { chain, coin, minDeposit } = network
    // The id follows from the position in the list: the first deposit is 50001. It stays unique
    // because deposits are never removed.
    const deposit: Deposit = {
      id: 50_001 + deposits.length,
      member,
      network,
      amount,
      hash: withdrawalHash ?? createHash(random),
      seenAt: clock.now(),
      isTooSmall: amount.lessThan(minDeposit),
    }
    deposits.push(deposit)
    // Without a timer nothing can credit the deposit later; it only remains in the list with its
    // reason.
    if (deposit.isTooSmall) return
    // The same product of confirmations and block time at which the record's count becomes full,
    // so the credit and the last confirmation coincide.
    clock.after(chain.confirms * chain.blockMs, () => {
      // Set before the money moves, because the ledger calls its bill listeners during the move
      // and they should find the deposit credited.
      deposit.creditedAt = clock.now()
      const received = { kind: 'deposit', isRoundTrip: withdrawalHash !== undefined } as const
      // The source belongs to no member and may go negative, so this move can't be refused for
      // lack of balance.
      ledger.move(outside.chains, free(member), coin.code, amount, { received })
    })
  }

  return {
    addDeposit,
    // Deposits that are too small have status -1 and don't count as pending.
    hasPending: (member: number): boolean => of(member).some((deposit) => status(deposit) === 0),
    // On a shared address only the memo tells members apart; elsewhere the address itself is
    // enough. The result is undefined when nobody holds it.
    ownerOf: (protocol: Protocol, address: string, memo = ''): number | undefined =>
      owners.get(`${protocol} ${address === sharedAddress(protocol) ? memo : normalizeAddress(address)}`),
  }
}
