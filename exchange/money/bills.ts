/*
 * Answers the app's requests for coins, bill types and a member's bills. Bills come from the
 * ledger, pass a filter built from the request's fields, are turned newest first, and are cut into
 * pages and worded in the caller's language. Menu and bills take their numbers and names from the
 * same tables, so a number picked in the menu finds the matching bills. Older pages get a second
 * number beside it.
 */
import { wallets } from '@common/backend/wallets'
import type { BillFilter } from '@common/backend/wallets'
import type { BillRecord, BillType } from '@common/records/wallets'
import type { Call, ExchangeContext } from '../core/context'
import { isInPeriod } from '../core/isInPeriod'
import { toPage } from '../core/pages'
import { inLanguage } from '../core/wording'
import { toWireAmount } from './amounts'
import { billGroups, billKinds } from './billKinds'
import type { Coins } from './coins'
import type { BookedBill, Ledger } from './journal'
import { accounts } from './ledgerAccounts'

export function serveBills(context: ExchangeContext, ledger: Ledger, coins: Pick<Coins, 'all'>) {
  context.answer(wallets.unitList, () => coins.all().map(({ code }) => code))
  // On-chain wallets are always empty here.
  context.answerMember(wallets.onChains, () => ({ content: [], totalElements: 0 }))

  context.answer(wallets.billTypes, ({ fields, language }) => {
    // Without a `tradeType` every kind stays. The field is text, so account numbers are compared
    // as text.
    const kinds = Object.values(billKinds).filter(
      ({ accounts }) => !fields.tradeType || accounts.some((account) => String(account) === fields.tradeType),
    )
    const kindsOf = (group?: string): BillType[] =>
      kinds
        .filter((kind) => !group || kind.group === group)
        .map(({ code, name }) => ({ billType: code, billTypeName: inLanguage(name, language) }))
    return {
      firstLevelBillTypeList: Object.entries(billGroups)
        .map(([group, { code, name }]) => ({
          billType: code,
          billTypeName: inLanguage(name, language),
          childBillTypeList: kindsOf(group),
        }))
        .filter(({ childBillTypeList }) => childBillTypeList.length > 0),
      secondLevelBillTypeList: kindsOf(),
    }
  })

  // Margin loans aren't offered.
  context.answerMember(wallets.marginRecords, () => ({ rows: [], total: 0 }))

  context.answerMember(wallets.billList, ({ fields, member, language }) => {
    // `filter` returns a new array, so reversing it in place leaves the ledger's own list in its
    // order.
    const bills = ledger.bills(member.user.id).filter(createBillFilter(fields)).reverse()
    return toPage(bills, fields, (bill) => billRecord(bill, language))
  })
}

function createBillFilter(filter: Call<BillFilter>['fields']): (bill: BookedBill) => boolean {
  const { firstLevelBillType: group, secondLevelBillType: kind } = filter
  // Callers may name the coin in either field; `coinUnit` wins when both are sent.
  const coin = filter.coinUnit ?? filter.symbol
  // A missing field gives NaN, which counts as no restriction below.
  const account = Number(filter.tradeType)
  // Worked out once per request, so each bill needs just a set lookup. Kind and group must both
  // fit: kind 8 with group 2 leaves the set empty, as withdrawals are in group 1.
  const kinds = new Set<string>(
    Object.entries(billKinds)
      .filter(([, { code }]) => !kind || String(code) === kind)
      .filter(([, kindDetails]) => !group || String(billGroups[kindDetails.group].code) === group)
      .map(([name]) => name),
  )
  return (bill) =>
    kinds.has(bill.kind) &&
    (!filter.type || String(legacyType(bill)) === filter.type) &&
    isInPeriod(bill.time, filter) &&
    (!coin || bill.coin === coin) &&
    (!account || bill.account === account)
}

/** Older bill pages use other codes for some kinds, depending on the account. */
function legacyCode({ kind, account, amount }: BookedBill): number | undefined {
  const isContract = account === accounts.contract
  switch (kind) {
    case 'buy':
    case 'sell':
      return 3
    case 'transferIn':
      return isContract ? 39 : 43
    case 'transferOut':
      return isContract ? 40 : 44
    case 'funding':
      // The sign tells the direction: -0.5 gives 31 and 0.5 gives 32.
      return amount.isNegative() ? 31 : 32
    case 'openLong':
      return 49
    case 'openShort':
      return 50
    case 'closeShort':
      return 51
    case 'closeLong':
      return 52
    default:
      return undefined
  }
}

/**
 * Kinds without an older number keep their own, so `liquidation` stays 21 while `buy` and `sell`
 * both become 3.
 */
const legacyType = (bill: BookedBill): number => legacyCode(bill) ?? billKinds[bill.kind].code

/**
 * Fees are booked as positive numbers and sent negated, so 1 becomes -1; the zero test yields a
 * plain 0 instead of -0. Other optional amounts stay undefined when missing, but a booked zero is
 * still sent, because a Decimal object is truthy whatever its value. `bill.name` fills one of two
 * fields, depending on whether the kind is `mysteryBox`.
 */
function billRecord(bill: BookedBill, language: string): BillRecord {
  const { kind, coin, amount, fee, coupon, bonus, profit, trial } = bill
  const { code, group, name } = billKinds[kind]
  const about = bill.name && inLanguage(bill.name, language)
  return {
    createTime: bill.time,
    coinUnit: coin,
    symbol: coin,
    exchangeName: kind === 'mysteryBox' ? undefined : about,
    blindBoxTypeName: kind === 'mysteryBox' ? about : undefined,
    tradeType: bill.account,
    firstLevelBillType: billGroups[group].code,
    secondLevelBillType: code,
    type: legacyType(bill),
    secondLevelBillTypeName: inLanguage(name, language),
    amount: toWireAmount(amount),
    fee: fee && !fee.isZero() ? toWireAmount(fee.negated()) : 0,
    profitLoss: profit && toWireAmount(profit),
    deductionFee: coupon?.toNumber(),
    deductionFeeStr: coupon?.toFixed(),
    deductionBonus: bonus?.toNumber(),
    deductionBonusStr: bonus?.toFixed(),
    couponType: trial && 3,
    trialFeeAmount: trial && toWireAmount(trial),
    transferAccount: bill.partner,
  }
}
