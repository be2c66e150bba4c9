/*
 * Lets members pay a merchant's order by scanning a code. The till page creates an order, keeps it
 * in memory and shows its number and amount as a picture and as text. The member's app then asks
 * for a phone code, which also returns what is to be paid, and confirms with that code. Confirming
 * moves the coins out of the member's free purse and marks the order with the payer, which is what
 * later requests are judged by.
 */
import { payments } from '@common/backend/payments'
import { writePaymentCode } from '@common/money/paymentCode'
import type { Decimal } from 'decimal.js'
import { refuse } from '../core/context'
import type { ExchangeContext, Member, Refusal } from '../core/context'
import { withdrawalLock } from '../members/withdrawalLock'
import type { AccountCodes } from '../members/accountCodes'
import { drawCode } from '../platform/codePicture'
import { parseAmount, toWireAmount } from './amounts'
import type { Coins } from './coins'
import type { Ledger } from './journal'
import { free, outside } from './ledgerAccounts'

/**
 * Has the order number in it, so a code sent for one order can't confirm another.
 */
const purposeOf = (orderNo = '') => `PAY ${orderNo}`
const merchantName = 'Corner Café'

interface Order {
  coin: string
  amount: Decimal
  /**
   * The id of the member who paid; undefined as long as the order is open.
   */
  paidBy?: number
}

const unknownOrder = refuse({
  en: 'This payment order does not exist.',
  zh_CN: '支付订单不存在',
  zh_TW: '支付訂單不存在',
  jp: 'この支払いは見つかりません。',
  kor: '존재하지 않는 결제 주문입니다.',
  vn: 'Đơn thanh toán không tồn tại.',
})
const paidAlready = refuse({
  en: 'This order has been paid already.',
  zh_CN: '该订单已支付',
  zh_TW: '該訂單已支付',
  jp: 'この注文は支払い済みです。',
  kor: '이미 결제된 주문입니다.',
  vn: 'Đơn này đã được thanh toán.',
})

interface Dependencies {
  codes: AccountCodes
  coins: Coins
  key: string
}

/** `/till?coin=USDT&amount=12.5` creates an order and shows its code. */
export function servePayments(
  context: ExchangeContext,
  platform: ExchangeContext,
  ledger: Ledger,
  { codes, coins, key }: Dependencies,
) {
  // Orders are never removed, which the numbering in `createPayment` relies on.
  const orders = new Map<string, Order>()

  // Returns undefined, and creates no order, for an unknown coin or an amount that can't be
  // parsed.
  function createPayment(code = 'USDT', amount = '12.5'): string | undefined {
    const coin = coins.byCode(code)
    const parsedAmount = parseAmount(amount)
    if (!coin || !parsedAmount) return undefined
    // The count tells apart orders made in the same millisecond: at time 1000 with two orders
    // present the number is P10002.
    const orderNo = `P${context.clock.now()}${orders.size}`
    orders.set(orderNo, { coin: coin.code, amount: parsedAmount })
    const order = {
      orderNo,
      coinSign: coin.code,
      merchantId: 1,
      merchantName,
      amount: parsedAmount.toFixed(),
    }
    return writePaymentCode(order, key)
  }

  // Callers tell the two results apart by the `coin` field, which a refusal doesn't have. A locked
  // member is refused before the order is even looked up.
  const findUnpaid = (member: Member, orderNo = ''): Order | Refusal => {
    const lock = withdrawalLock(member)
    if (lock) return lock
    const order = orders.get(orderNo)
    if (!order) return unknownOrder
    return order.paidBy === undefined ? order : paidAlready
  }

  context.answerMember(payments.sendCode, ({ fields, member }) => {
    const order = findUnpaid(member, fields.orderNo)
    if (!('coin' in order)) return order
    const refusal = codes.send(purposeOf(fields.orderNo), member, 'phone')
    const details = { coinSign: order.coin, amount: toWireAmount(order.amount), merchantName }
    // A refusal, for instance after asking too often, still carries the order's details, so the
    // client can show what is to be paid.
    return refusal ? refuse(refusal.message, refusal.code, details) : details
  })
  // The repeated request must be recognised before `findUnpaid`, which would answer the payer with
  // `paidAlready`.
  context.answerMember(payments.confirm, ({ fields, member }) => {
    // A repeated request after a lost response.
    if (orders.get(fields.orderNo ?? '')?.paidBy === member.user.id) return undefined
    const order = findUnpaid(member, fields.orderNo)
    if (!('coin' in order)) return order
    // The money moves only if the code check returns no refusal. A failed move, such as one for
    // lack of balance, becomes the answer too.
    const refusal =
      codes.check(purposeOf(fields.orderNo), member, 'phone', fields.code) ??
      ledger.move(free(member.user.id), outside.market, order.coin, order.amount, {
        paid: { kind: 'payment', name: merchantName },
      })
    // Set after the move has succeeded, so a refused payment leaves the order open for another
    // try. Nothing here waits, so no second request can come in between.
    if (!refusal) order.paidBy = member.user.id
    return refusal
  })

  // `get` returns null for a missing parameter, but defaults apply to undefined only, hence the
  // `??`. A bare /till creates an order over 12.5 USDT.
  platform.plain('/till', (_, query) => {
    const code = createPayment(query.get('coin') ?? undefined, query.get('amount') ?? undefined)
    return code
      ? { type: 'text/html;charset=UTF-8', body: paymentPage(code) }
      : { type: 'text/plain', body: 'No such coin or amount', status: 400 }
  })
  return { createPayment }
}

function paymentPage(code: string): string {
  const { size, dots } = drawCode(code)
  // The box starts at −4 and is 8 larger than the picture, which leaves an empty margin of 4 on
  // all sides: size 33 gives a box of 41.
  return `<!doctype html><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${merchantName}</title>
<body style="font: 16px/1.6 system-ui; max-width: 22em; margin: 8vh auto; padding: 0 24px; text-align: center">
<h1 style="font-size: 22px">${merchantName}</h1>
<svg viewBox="-4 -4 ${size + 8} ${size + 8}" shape-rendering="crispEdges"><path d="${dots}"/></svg>
<p id="code" style="overflow-wrap: anywhere; font-size: 11px; color: #667">${code}</p>`
}
