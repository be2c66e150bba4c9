/*
 * Lets members withdraw coins and plays out what follows on the exchange's clock. A request passes
 * parseRequest and the check of its codes, then requestWithdrawal moves the whole amount from the
 * member's free account to one held for that withdrawal. Timers lead it through review to send or
 * giveBack, and each of these empties the held account. The withdrawals live in one list in memory
 * and change in place, so the list, detail and cancel answers see the current status.
 */
import { wallets } from '@common/backend/wallets'
import type { WithdrawRequest } from '@common/backend/wallets'
import type { WithdrawalRecord } from '@common/records/wallets'
import type { Decimal } from 'decimal.js'
import { Refusal } from '../core/context'
import type { Call, ExchangeContext, Member } from '../core/context'
import { toPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import type { PaymentCodes } from '../members/paymentCodes'
import { withdrawalLock } from '../members/withdrawalLock'
import { parseAmount, toWireAmount } from './amounts'
import { chainOf, isProtocol, createHash } from './chains'
import { matchesFilter } from './recordFilter'
import { withCoin } from './coins'
import type { Coins } from './coins'
import type { Deposits } from './deposits'
import { balanceTooSmall } from './journal'
import type { Ledger } from './journal'
import { explorerUrl, feeFor, arrivalMinutes } from './networks'
import type { Network, Networks } from './networks'
import { free, held, house, outside } from './ledgerAccounts'
import { aboveMaximum, errors, reasons, belowMinimum } from './withdrawalWords'

/**
 * The member can still cancel while this runs. With sendingMs after it, a withdrawal is sent 30 +
 * 20 = 50 seconds after its request.
 */
const reviewMs = 30_000
const sendingMs = 20_000
const maxUnverifiedUsdt = 50_000
/**
 * Goes to both codes.send and codes.check, so that codes are checked for the purpose they were
 * sent for.
 */
const purpose = 'WITHDRAW'

type Outcome = 'sent' | 'rejected' | 'failed'

interface Withdrawal {
  readonly id: number
  readonly member: number
  readonly network: Network
  readonly address: string
  readonly memo?: string
  /**
   * Includes the fee: of 50 with a fee of 1, 49 arrive at the address.
   */
  readonly amount: Decimal
  readonly fee: Decimal
  readonly requestedAt: number
  /**
   * 0 is in review, 1 being sent, 2 sent, 3 failed, 4 cancelled by the member and -1 rejected.
   */
  status: WithdrawalRecord['status']
  reason?: Translated
  sentAt?: number
  hash?: string
}

export interface Dependencies {
  coins: Coins
  networks: Networks
  deposits: Deposits
  codes: PaymentCodes
}

/** Withdrawals: confirmed with two codes, reviewed, then sent or returned. */
export function serveWithdrawals(context: ExchangeContext, ledger: Ledger, dependencies: Dependencies) {
  const { clock, random } = context
  const { coins, networks, deposits, codes } = dependencies
  const withdrawals: Withdrawal[] = []
  const listeners: ((withdrawal: Withdrawal) => void)[] = []
  // Overrides the outcome of the next withdrawal that the ledger accepts, and is then cleared.
  let nextOutcome: Outcome | undefined

  context.answerMember(wallets.coinBalance, ({ fields, member }) => {
    const coin = coins.byName(fields.coinName)
    return coin ? toWireAmount(ledger.balance(free(member.user.id), coin.code)) : errors.unknownCoin
  })
  context.answerMember(wallets.withdrawCode, ({ fields, member }) => codes.send(purpose, member, fields.type))
  context.answer(wallets.checkAddressChain, ({ fields: { protocol, address = '' } }) =>
    isProtocol(protocol) && chainOf(protocol).pattern.test(address) ? undefined : errors.badAddress,
  )

  // Returns either a refusal or what requestWithdrawal needs. It only reads, so a refused request
  // leaves no trace in the ledger.
  function parseRequest(fields: Call<WithdrawRequest>['fields'], member: Member) {
    const { user, security } = member
    const { address = '', coinName, coinprotocol, money, memoTag: memo } = fields
    // Comes before the checks of the fields, so a locked member hears of the lock even if the
    // request is incomplete.
    const lock = withdrawalLock(member)
    if (lock) return lock
    const coin = coins.byName(coinName)
    if (!coin) return errors.unknownCoin
    const network = networks.find(coin, coinprotocol)
    if (!network?.hasWithdrawals) return errors.closed
    if (!network.chain.pattern.test(address)) return errors.badAddress

    const amount = parseAmount(money)
    // Decimal ignores trailing zeros: for a coin with 2 decimals, 1.100 passes and 1.234 doesn't.
    if (!amount || amount.decimalPlaces() > coins.decimals(coin.code)) return errors.badAmount
    const { minWithdrawal: min, maxWithdrawal: max } = network
    if (amount.lessThan(min)) return belowMinimum(withCoin(min, coin))
    if (amount.greaterThan(max)) return aboveMaximum(withCoin(max, coin))
    // At a price of 2, 25,000 coins are worth exactly 50,000 and pass; anything above needs a
    // verified member.
    if (!security.realVerified && amount.times(coins.price(coin.code)).greaterThan(maxUnverifiedUsdt))
      return errors.verifyFirst
    // The fee isn't added, because it is taken out of the amount. A member can therefore withdraw
    // the whole free balance.
    if (amount.greaterThan(ledger.balance(free(user.id), coin.code))) return balanceTooSmall
    return { member: user.id, network, address, memo, amount, fee: feeFor(network, amount) }
  }

  context.answerMember(wallets.withdrawCreate, ({ fields, member }) => {
    const request = parseRequest(fields, member)
    // The codes are checked last, and not at all for a request that is refused anyway.
    const refusal = request instanceof Refusal ? request : codes.check(purpose, member, fields)
    // The instanceof is repeated for the compiler: a test of refusal alone wouldn't narrow the
    // type of request.
    if (request instanceof Refusal || refusal) return refusal
    return requestWithdrawal(request)
  })

  // Also handed to callers outside, who skip parseRequest and the codes: the lock, limits and
  // address aren't checked again here.
  function requestWithdrawal(
    request: Pick<Withdrawal, 'member' | 'network' | 'address' | 'memo' | 'amount' | 'fee'>,
  ) {
    // Gives 70001, then 70002. This relies on the list never shrinking, as a removed entry would
    // make a number come up twice.
    const id = 70_001 + withdrawals.length
    const withdrawal: Withdrawal = { ...request, id, requestedAt: clock.now(), status: 0 }
    const { member, network, amount, fee } = withdrawal
    const bill = { kind: 'withdrawal', fee } as const
    // Must succeed before the withdrawal joins the list. If the ledger refuses, no number is used
    // up, no timer starts and nextOutcome stays for the next attempt.
    const refusal = ledger.move(free(member), heldAccount(withdrawal), network.coin.code, amount, {
      paid: bill,
    })
    if (refusal) return refusal
    withdrawals.push(withdrawal)
    // Settled at the request, not at the review. An outcome set from outside wins over the burn
    // address.
    const outcome = nextOutcome ?? (isBurnAddress(withdrawal.address) ? 'rejected' : 'sent')
    nextOutcome = undefined
    clock.after(reviewMs, () => review(withdrawal, outcome))
    return { id }
  }

  function review(withdrawal: Withdrawal, outcome: Outcome): void {
    // A cancelled withdrawal still gets its timer's call. Without this line its coins would be
    // given back a second time.
    if (withdrawal.status !== 0) return
    if (outcome === 'rejected') return giveBack(withdrawal, -1, reasons.rejected)
    // Closes the time for cancelling, so that the coins can't go back while they are being sent.
    withdrawal.status = 1
    clock.after(sendingMs, () => {
      if (outcome === 'failed') giveBack(withdrawal, 3, reasons.failed)
      else send(withdrawal)
    })
  }

  function giveBack(withdrawal: Withdrawal, status: Withdrawal['status'], reason?: Translated): void {
    const { member, network, amount, fee } = withdrawal
    withdrawal.status = status
    withdrawal.reason = reason
    // Returns the fee too. Its negated value offsets the one in the first bill: 1 and -1 add up to
    // 0. Status 4 marks the return as the member's own wish, which keeps notifications.ts from
    // reporting it.
    ledger.move(heldAccount(withdrawal), free(member), network.coin.code, amount, {
      received: { kind: 'withdrawalReturned', fee: fee.negated(), isRequested: status === 4 },
    })
  }

  function send(withdrawal: Withdrawal): void {
    const { network, address, memo, amount, fee } = withdrawal
    const { coin, protocol } = network
    const arrives = amount.minus(fee)
    withdrawal.status = 2
    withdrawal.sentAt = clock.now()
    withdrawal.hash = createHash(random)
    // The two moves add up to the amount, 49 + 1 = 50, so nothing stays in the held account.
    ledger.moveAll(
      [heldAccount(withdrawal), outside.chains, coin.code, arrives],
      [heldAccount(withdrawal), house.fees, coin.code, fee],
    )
    // The address may belong to a member here. That member then gets a deposit of what arrives,
    // under the same hash.
    const owner = deposits.ownerOf(protocol, address, memo)
    if (owner) deposits.addDeposit(owner, network, arrives, withdrawal.hash)
    for (const listener of listeners) listener(withdrawal)
  }

  function record(withdrawal: Withdrawal, language: string, objectStore: string): WithdrawalRecord {
    const { id, network, address, amount, fee, requestedAt, status, reason, sentAt, hash = '' } = withdrawal
    const { protocol, chain, coin } = network
    // Worked out anew at each reading: with blocks of 12 seconds, 30 seconds after sending give 2.
    // The record caps it at the chain's own number.
    const confirms = sentAt ? Math.floor((clock.now() - sentAt) / chain.blockMs) : 0
    return {
      id,
      coinUnit: coin.code,
      money: toWireAmount(amount),
      fee: toWireAmount(fee),
      realMoney: toWireAmount(amount.minus(fee)),
      status,
      addTime: Math.floor(requestedAt / 1000),
      protocolName: chain.name,
      address,
      hash,
      scanUrl: hash && `${explorerUrl(protocol, objectStore)}tx/${hash}`,
      reason: reason ? inLanguage(reason, language) : '',
      confirms: Math.min(confirms, chain.confirms),
      nconfirms: chain.confirms,
      arrival: String(arrivalMinutes(chain)),
    }
  }
  // Newest first. The filter makes a new array, so reversing it leaves the shared list in order.
  const of = (member: number) => withdrawals.filter((withdrawal) => withdrawal.member === member).reverse()
  // Searches only the member's own withdrawals, so another member's number is answered like an
  // unknown one.
  const find = (member: Member, id?: string) =>
    of(member.user.id).find((withdrawal) => String(withdrawal.id) === id)

  context.answerMember(wallets.withdrawList, ({ fields, member, language, objectStore }) => {
    const chosen = of(member.user.id).filter(({ network, requestedAt, status }) =>
      matchesFilter(fields, { coin: network.coin, time: requestedAt, status }),
    )
    return toPage(chosen, fields, (withdrawal) => record(withdrawal, language, objectStore))
  })
  context.answerMember(wallets.withdrawDetail, ({ fields, member, language, objectStore }) => {
    const withdrawal = find(member, fields.id)
    return withdrawal ? record(withdrawal, language, objectStore) : errors.unknownWithdrawal
  })
  context.answerMember(wallets.withdrawCancel, ({ fields, member }) => {
    const withdrawal = find(member, fields.id)
    if (!withdrawal) return errors.unknownWithdrawal
    if (withdrawal.status !== 0) return errors.tooLate
    giveBack(withdrawal, 4)
    return undefined
  })

  return {
    requestWithdrawal,
    onSent: (listener: (withdrawal: Withdrawal) => void) => void listeners.push(listener),
    setNextOutcome: (outcome: Outcome) => void (nextOutcome = outcome),
  }
}

/**
 * Holding, returning and sending each build this name afresh from member and id, so it must come
 * out the same for all three.
 */
const heldAccount = ({ member, id }: Pick<Withdrawal, 'member' | 'id'>) => held(member, `withdrawal ${id}`)

/**
 * Needs at least one zero after 0x, then allows "dead" in upper or lower case: 0x000dEaD matches,
 * 0xdead doesn't.
 */
const isBurnAddress = (address: string) => /^0x0+(dead)?$/i.test(address)
