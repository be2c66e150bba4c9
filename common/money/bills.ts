/*
 * Turns a bill record into the texts that a list shows for it. `textOf` reads the codes of the
 * record and builds the title, marks and details; `getAmount` and `getFee` choose the numbers with
 * their labels, units and styles. The numbers stay raw values here, with flags that tell the
 * display how to write them. Labels are translated at the time of the call, so a text doesn't
 * follow a later change of language.
 */
import { formatTime } from '../time/dates'
import { formatDecimal, parseDecimal } from '../numbers'
import { contractName } from '../records/pairs'
import { accounts, type BillRecord, type DecimalValue } from '../records/wallets'
import { translate } from '../texts/translate'

interface BillAmount {
  label?: string
  value: DecimalValue | undefined
  unit?: string
  isSigned: boolean
  isColoured: boolean
  /** A number of contracts, shown without trailing zeros. */
  isCount?: boolean
}

interface BillText {
  title: string
  /** Shown beside the title, with less emphasis. */
  marks: string[]
  /**
   * The time, the pair if there is one, and the name of the bill, in this order.
   */
  details: string[]
  counterparty?: string
  amounts: BillAmount[]
  /** The amount paid by a coupon. */
  coupon?: string
}

/**
 * An amount that moves a balance, so its sign and colour matter.
 */
const createChange = (value?: DecimalValue, label?: string, unit?: string): BillAmount => ({
  label,
  value,
  unit,
  isSigned: true,
  isColoured: true,
})
/**
 * An amount without direction, such as a number of contracts.
 */
const createPlain = (value?: DecimalValue, label?: string, unit?: string): BillAmount => ({
  label,
  value,
  unit,
  isSigned: false,
  isColoured: false,
})

// Codes of the exchange: groups of bills, types of bills and types of coupons.
const trades = 2
const onChain = 3
const liquidations = 7
const gas = 33
const mysteryBox = 49
const bonusGranted = 64
const bonusUsed = 65
const closings = [18, 19]
const openings = [16, 17, 20]
const betweenMembers = [55, 56]
const withdrawals = [8, 9]
const trialCoupon = 3

/**
 * A bill of 50 trial funds in USDT gets the title "50 USDT" followed by the word for trial funds.
 * The coupon text needs both a fee other than zero and a readable `deductionFeeStr`, as the second
 * is what gets shown.
 */
export function textOf(bill: BillRecord): BillText {
  const { firstLevelBillType: group, secondLevelBillType: kind, tradeType, profitLoss, deductionFee } = bill
  const isTrial = bill.couponType === trialCoupon
  const isContract = tradeType === accounts.contract
  // Liquidations count as closings whatever their type is.
  const isClosing = group === liquidations || closings.includes(kind)
  // The number decides whether there is a bonus, but its string is shown, which keeps the digits
  // as they were sent: "2.0" stays "2.0".
  const bonus = Number(bill.deductionBonus) > 0 ? bill.deductionBonusStr : undefined

  const title = [bill.coinUnit]
  if (isContract && isTrial) {
    if (Number(bill.trialFeeAmount) > 0) title.unshift(formatDecimal(bill.trialFeeAmount))
    title.push(translate('trailAmount'))
  }
  if (kind === bonusUsed) title.push(translate('bouns'))

  const marks = []
  if (isClosing && isTrial && Number(profitLoss) < 0) marks.push(`(${translate('trailNo')})`)
  const amounts = [getAmount(bill), ...getFee(bill)]
  // Both steps put their entry in front, so a closing paid by a bonus shows bonus, profit or loss,
  // amount, fee. Swapping them would change that order.
  if (isClosing) amounts.unshift(createChange(profitLoss, translate('yingkui')))
  if (bonus && [...openings, ...closings].includes(kind))
    amounts.unshift(createPlain(bonus, translate('futuesBonusDeduction')))

  return {
    title: title.join(' '),
    marks,
    details: [formatTime(bill.createTime, 'yyyy/MM/dd hh:mm:ss'), getPair(bill), getName(bill)].filter(
      Boolean,
    ),
    counterparty: bill.transferAccount || (isPair(bill) ? undefined : bill.exchangeName),
    amounts,
    coupon:
      Number(deductionFee) && parseDecimal(bill.deductionFeeStr)
        ? `(${translate('couponFee')} ${formatDecimal(bill.deductionFeeStr)})`
        : undefined,
  }
}

const getName = ({
  secondLevelBillType: kind,
  secondLevelBillTypeName: name,
  blindBoxTypeName,
}: BillRecord) => (kind === mysteryBox && blindBoxTypeName) || name

/** `exchangeName` is a pair, or the name of the other side of a payment. */
const isPair = ({ exchangeName = '' }: BillRecord): boolean => /^[^\s/]+\/[^\s/]+$/.test(exchangeName)

/**
 * Contracts get their own name: "BTC/USDT" becomes "BTCUSDT Perp" in English. Without a pair the
 * empty text is filtered out of the details.
 */
function getPair(bill: BillRecord): string {
  const { exchangeName = '', tradeType } = bill
  if (!isPair(bill)) return ''
  return tradeType === accounts.contract ? contractName(exchangeName) : exchangeName
}

/**
 * Goes from the special to the general: gas comes first because its type overrules the group. Of
 * the amounts in contract trades and liquidations, just the bonus types are money; the rest are
 * counts of contracts.
 */
function getAmount(bill: BillRecord): BillAmount {
  const { firstLevelBillType: group, secondLevelBillType: kind, amount } = bill
  if (kind === gas) return { ...createChange(amount, translate('gasFee'), '$'), isColoured: false }
  const isInContracts = group === liquidations || (group === trades && bill.tradeType === accounts.contract)
  if (!isInContracts) return createChange(amount)
  // The record holds the used bonus with the opposite sign: 5 is shown as -5.
  if (kind === bonusUsed) return createChange(negate(amount))
  return kind === bonusGranted
    ? createPlain(amount)
    : { ...createPlain(amount, undefined, translate('cont')), isCount: true }
}

/**
 * Returns a list so that the caller can spread it: empty for no fee, else one entry.
 */
function getFee(bill: BillRecord): BillAmount[] {
  const { firstLevelBillType: group, secondLevelBillType: kind, tradeType } = bill
  // A gas bill already shows the fee as its amount.
  if (kind === gas || tradeType === accounts.earn) return []
  if (tradeType === accounts.defi && group !== onChain)
    return [createChange(bill.chainFee, translate('gasFee'), '$')]
  // Bonus bills lie in the group of trades, but carry no fee. Withdrawals and payments between
  // members are found by type, whatever their group.
  const isCharged =
    (group === trades && ![bonusGranted, bonusUsed].includes(kind)) ||
    group === liquidations ||
    [...withdrawals, ...betweenMembers].includes(kind)
  return isCharged ? [createChange(bill.fee, translate('shouxf'))] : []
}

/**
 * Works on the text, so a long decimal loses no digits on its way through a number.
 */
const negate = (amount: DecimalValue): DecimalValue => {
  const text = String(amount)
  return text.startsWith('-') ? text.slice(1) : `-${text}`
}
