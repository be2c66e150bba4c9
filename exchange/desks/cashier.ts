/*
 * Serves the page on which a member pays or declines an order. Showing the page and pressing a
 * button use the same path: the form sends the order's key, the language and the choice back as a
 * query. Each request finds the order by its key, applies the choice if the order still waits for
 * the member, and then shows whatever state results. Reloading the page after paying therefore
 * only shows the outcome again.
 */
import { packOf } from '@common/texts/languages'
import type { ExchangeContext, PlainResponse } from '../core/context'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import type { Order } from './orders'
import type { Partners } from './partners'
import { reasons } from './words'

/**
 * The type check demands an English text for each entry and rejects unknown languages, while the
 * names of the entries stay known to the compiler.
 */
const words = {
  playMoney: {
    en: 'This page belongs to Harbour Pay. What you pay here is play money.',
    zh_CN: '本页面由 Harbour Pay 提供，此处支付的均为模拟资金。',
    zh_TW: '本頁面由 Harbour Pay 提供，此處支付的均為模擬資金。',
    jp: 'このページはHarbour Payのものです。ここでの支払いは練習用です。',
    kor: '이 페이지는 Harbour Pay가 제공합니다. 여기서 결제하는 금액은 모의 자금입니다.',
    vn: 'Trang này của Harbour Pay. Tiền bạn trả ở đây chỉ là tiền luyện tập.',
  },
  pay: { en: 'Pay', zh_CN: '支付', zh_TW: '支付', jp: '支払う', kor: '결제', vn: 'Thanh toán' },
  decline: {
    en: 'Let it fail',
    zh_CN: '模拟支付失败',
    zh_TW: '模擬支付失敗',
    jp: '失敗させる',
    kor: '결제 실패시키기',
    vn: 'Cho thất bại',
  },
  paid: {
    en: 'Paid. You can go back to the app.',
    zh_CN: '支付成功，请返回应用',
    zh_TW: '支付成功，請返回應用',
    jp: '支払いが完了しました。アプリに戻ってください。',
    kor: '결제되었습니다. 앱으로 돌아가 주세요.',
    vn: 'Đã thanh toán. Bạn có thể quay lại ứng dụng.',
  },
  closed: {
    en: 'This payment is no longer open. Please go back to the app.',
    zh_CN: '该笔支付已关闭，请返回应用',
    zh_TW: '該筆支付已關閉，請返回應用',
    jp: 'この支払いは終了しています。アプリに戻ってください。',
    kor: '이 결제는 종료되었습니다. 앱으로 돌아가 주세요.',
    vn: 'Khoản thanh toán này đã đóng. Vui lòng quay lại ứng dụng.',
  },
} as const satisfies Record<string, Translated>

/** The partner's payment page. */
export function serveCashier(platform: ExchangeContext, { orders, byKey }: Partners): void {
  platform.plain('/cashier', (_, query) => {
    const [key, language] = [query.get('key') ?? '', query.get('lang') ?? '']
    const order = byKey(key)
    const translate = (wording: Translated) => inLanguage(wording, language)
    // An unknown key gets the same text as a closed payment, but with status 404.
    if (!order) return page(`<p>${translate(words.closed)}</p>`, 404)
    // A choice only counts while the order waits for the member, so a second click or an old tab
    // can't pay or decline it again.
    if (order.state === 'member') {
      if (query.get('do') === 'pay') orders.complete(order)
      if (query.get('do') === 'refuse') orders.fail(order, 'failed', reasons.paymentRefused)
    }
    // The state is read again, because complete or fail may just have changed it. Without a choice
    // it is still "member", and the form appears.
    return page(
      order.state === 'member' ? paymentForm(order, key, language) : `<p>${translate(outcomeOf(order))}</p>`,
    )
  })
}

/**
 * Only "done" counts as paid. The other states that get here, such as a declined payment, share
 * the text for closed ones.
 */
const outcomeOf = ({ state }: Order) => (state === 'done' ? words.paid : words.closed)

/**
 * The large figure is the price in yuan, and below it stands what remains after the fee: an amount
 * of 100 with a fee of 2 shows 98. The form has no action or method, so the browser sends it to
 * the same path and replaces the query, which is why hidden fields repeat the key and the
 * language. The key is inserted as it stands, so it must be one that has already matched an order.
 */
function paymentForm({ sum, amount, fee, coin, orderNo }: Order, key: string, language: string): string {
  const translate = (wording: Translated) => inLanguage(wording, language)
  return `<p class="sum">¥ ${sum.toFixed()}</p>
<p>${amount.minus(fee).toFixed()} ${coin} · ${orderNo}</p>
<form>
<input type="hidden" name="key" value="${key}"><input type="hidden" name="lang" value="${packOf(language)}">
<button name="do" value="pay">${translate(words.pay)}</button>
<button name="do" value="refuse" class="quiet">${translate(words.decline)}</button>
</form>
<p class="note">${translate(words.playMoney)}</p>`
}

/**
 * The content is inserted as it is, so callers pass finished HTML. The styles are part of the
 * page, which therefore needs no further requests.
 */
const page = (content: string, status = 200): PlainResponse => ({
  type: 'text/html;charset=UTF-8',
  status,
  body: `<!doctype html><meta charset="utf-8">
<meta name="viewport" content="width=device-width"><title>Harbour Pay</title>
<style>
body { font: 16px/1.6 system-ui; max-width: 22em; margin: 8vh auto; padding: 0 24px; color: #1c2233; text-align: center }
h1 { font-size: 20px } .sum { margin: 24px 0 0; font-size: 36px; font-weight: 600 } .note { color: #667; font-size: 13px }
button { display: block; width: 100%; min-height: 48px; margin-top: 12px; border: 0; border-radius: 24px; background: #0b6e4f; color: #fff; font: inherit }
.quiet { background: #eef1f4; color: #1c2233 }
</style>
<h1>Harbour Pay</h1>
${content}`,
})
