import { formatTime } from '../time/dates'
import { formatDecimal, parseDecimal } from '../numbers'
import { contractName } from '../records/pairs'
import { accounts, type BillRecord, type DecimalValue } from '../records/wallets'
import { translate } from '../texts/translate'

/** A figure of a bill with what stands around it. */
interface BillFigure {
  label?: string
  value: DecimalValue | undefined
  unit?: string
  /** A plus or a minus says what it has done to the account, and a colour says it louder. */
  isSigned: boolean
  isColoured: boolean
  /** It counts things: no decimals that aren't there. */
  isCount?: boolean
}

interface BillText {
  title: string
  /** Beside the title, more quietly. */
  marks: string[]
  about: string[]
  /** The other member, a merchant, or whoever else has paid or was paid. */
  who?: string
  figures: BillFigure[]
  /** What a coupon has paid, in brackets at the end. */
  coupon?: string
}

const change = (value?: DecimalValue, label?: string, unit?: string): BillFigure => ({
  label,
  value,
  unit,
  isSigned: true,
  isColoured: true,
})
const plain = (value?: DecimalValue, label?: string, unit?: string): BillFigure => ({
  label,
  value,
  unit,
  isSigned: false,
  isColoured: false,
})

// The exchange tells kinds of bills by numbers. These are drawn in their own way.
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

/** What a bill says, in the words of the user. Both halves draw it with `BillRow`. */
export function textOf(bill: BillRecord): BillText {
  const { firstLevelBillType: group, secondLevelBillType: kind, tradeType, profitLoss, deductionFee } = bill
  const isTrial = bill.couponType === trialCoupon
  const isContract = tradeType === accounts.contract
  const isClosing = group === liquidations || closings.includes(kind)
  const bonus = Number(bill.deductionBonus) > 0 ? bill.deductionBonusStr : undefined

  const title = [bill.coinUnit]
  if (isContract && isTrial) {
    if (Number(bill.trialFeeAmount) > 0) title.unshift(formatDecimal(bill.trialFeeAmount))
    title.push(translate('trailAmount'))
  }
  if (kind === bonusUsed) title.push(translate('bouns'))

  const marks = []
  if (isClosing && isTrial && Number(profitLoss) < 0) marks.push(`(${translate('trailNo')})`)
  const figures = [amountOf(bill), ...feeOf(bill)]
  if (isClosing) figures.unshift(change(profitLoss, translate('yingkui')))
  if (bonus && [...openings, ...closings].includes(kind))
    figures.unshift(plain(bonus, translate('futuesBonusDeduction')))

  return {
    title: title.join(' '),
    marks,
    about: [formatTime(bill.createTime, 'yyyy/MM/dd hh:mm:ss'), pairOf(bill), nameOf(bill)].filter(Boolean),
    who: bill.transferAccount || (isPair(bill) ? undefined : bill.exchangeName),
    figures,
    coupon:
      Number(deductionFee) && parseDecimal(bill.deductionFeeStr)
        ? `(${translate('couponFee')} ${formatDecimal(bill.deductionFeeStr)})`
        : undefined,
  }
}

const nameOf = ({ secondLevelBillType: kind, secondLevelBillTypeName: name, blindBoxTypeName }: BillRecord) =>
  (kind === mysteryBox && blindBoxTypeName) || name

/** In the same field the exchange tells a pair, or who or what else a bill is about. */
const isPair = ({ exchangeName = '' }: BillRecord): boolean => /^[^\s/]+\/[^\s/]+$/.test(exchangeName)

function pairOf(bill: BillRecord): string {
  const { exchangeName = '', tradeType } = bill
  if (!isPair(bill)) return ''
  return tradeType === accounts.contract ? contractName(exchangeName) : exchangeName
}

function amountOf(bill: BillRecord): BillFigure {
  const { firstLevelBillType: group, secondLevelBillType: kind, amount } = bill
  if (kind === gas) return { ...change(amount, translate('gasFee'), '$'), isColoured: false }
  const isInContracts = group === liquidations || (group === trades && bill.tradeType === accounts.contract)
  if (!isInContracts) return change(amount)
  if (kind === bonusUsed) return change(negated(amount))
  return kind === bonusGranted
    ? plain(amount)
    : { ...plain(amount, undefined, translate('cont')), isCount: true }
}

function feeOf(bill: BillRecord): BillFigure[] {
  const { firstLevelBillType: group, secondLevelBillType: kind, tradeType } = bill
  if (kind === gas || tradeType === accounts.earn) return []
  if (tradeType === accounts.defi && group !== onChain)
    return [change(bill.chainFee, translate('gasFee'), '$')]
  const isCharged =
    (group === trades && ![bonusGranted, bonusUsed].includes(kind)) ||
    group === liquidations ||
    [...withdrawals, ...betweenMembers].includes(kind)
  return isCharged ? [change(bill.fee, translate('shouxf'))] : []
}

const negated = (amount: DecimalValue): DecimalValue => {
  const text = String(amount)
  return text.startsWith('-') ? text.slice(1) : `-${text}`
}
