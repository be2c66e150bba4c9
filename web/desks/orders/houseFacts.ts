/*
 * Turns a house order into what can be shown of it: labelled facts, the payee of a bank transfer,
 * and a title with text for its status. Facts and outcome depend on the side, which
 * `houseOrderSide` derives from the order itself. Nothing is stored between calls, so a changed
 * order just needs a new call.
 */
import { formatDecimal, toPlainDecimal } from '@common/numbers'
import { formatTime } from '@common/time/dates'
import { formatFiatAmount } from '@common/numbers/fiatAmounts'
import { byBankCard, type HouseOrder } from '@common/records/desks'
import type { DecimalValue } from '@common/records/wallets'
import { interpolate } from '@common/texts/interpolate'
import type { Translate, WebTextKey } from '@common/texts/web'
import type { Payee } from '../../deals/payee'
import type { Fact } from '../../views/fact'
import { completedText } from './completedText'
import { houseStatus, houseOrderSide } from './status'

/** Zero means unknown. */
const formatKnown = (value: DecimalValue) => formatDecimal(Number(value) ? value : undefined)

/**
 * With `isCounterpartyShown` the name of the acceptor is left undefined, and the filter at the end
 * then drops the nickname row.
 */
export function houseFacts(order: HouseOrder, t: Translate, { isCounterpartyShown = false } = {}): Fact[] {
  const { orderSn, createTime, price, amount, money, unit, legalUnit } = order
  const counterparty = isCounterpartyShown ? undefined : order.acceptorName
  const isPurchase = houseOrderSide(order) === 'buyer'
  // Each entry holds a label, the shown value and optionally the text to copy. The total is shown
  // with its currency but copied as a plain decimal.
  const facts: (readonly [WebTextKey, string | undefined, string?])[] = [
    ['unPrice', Number(price) ? formatFiatAmount(price, legalUnit) : '--'],
    ['c2c.number', `${formatKnown(amount)} ${unit}`],
    ['zongjia', Number(money) ? formatFiatAmount(money, legalUnit) : '--', toPlainDecimal(money)],
    ...(isPurchase
      ? ([['sellerNickname', counterparty]] as const)
      : ([
          ['shoukuanzhanghao', order.cardNo],
          ['kaihuyinhanh', order.bank],
          ['buyerNickname', counterparty],
        ] as const)),
    ['fsTrade.orderTime', formatTime(createTime, 'yyyy/MM/dd hh:mm:ss')],
    ['dingdanhao', orderSn, orderSn],
  ]
  // Facts without a value disappear, such as the bank of a sale that has none. An unknown price
  // keeps its row, because `--` is a value too.
  return facts.flatMap(([text, value, copied]) => (value ? [{ name: t(text), value, copied }] : []))
}

/**
 * Other pay modes have no payee here, so callers must handle undefined.
 */
export const houseOrderPayee = ({ payMode, realName, cardNo, bank }: HouseOrder): Payee | undefined =>
  payMode === byBankCard ? { payType: 1, name: realName, account: cardNo, bank } : undefined

export function houseOutcome(order: HouseOrder, t: Translate): { title: string; text: string } {
  const { status, amount, unit, cancelReason } = order
  const side = houseOrderSide(order)
  const name = t(houseStatus(order).name)
  if (status === 'PAID')
    return { title: name, text: interpolate(t('fsTrade.waitReleaseTip'), { minute: 30 }) }
  if (status === 'COMPLETED') return { title: completedText(side, amount, unit, t), text: name }
  // Unpaid orders and statuses this code does not know end here, with a title only.
  if (status !== 'CANCELED' && status !== 'REJECT') return { title: name, text: '' }
  const reason = t(side === 'buyer' ? 'fsTrade.cancelOrderTip' : 'fsTrade.cancelOrderTip2')
  // A reason that came with the order takes precedence over the general text for the side.
  return { title: name, text: cancelReason || reason }
}
