/*
 * Turns events of the exchange into notifications in members' mailboxes. sendNotifications
 * subscribes to the ledger, coupons, identity reviews, security changes, sessions, withdrawals,
 * desk orders and trades. Each handler picks a draft, or none if the event is no news to the
 * member, and passes it with its words to the inner send, which fills title and content and hands
 * them to the mailbox. The drafts below hold the texts, and their placeholders must match the
 * words that the handlers supply.
 */
import { accountNotifications } from './accountNotifications'
import type { C2c } from './c2c'
import type { Desks } from './desks'
import type { Sessions } from './core/sessions'
import { escapeHtml, fillTranslated, translations } from './core/wording'
import type { Translated, Wording } from './core/wording'
import type { serveIdentity } from './members/identity'
import type { Members } from './members/register'
import type { Money } from './money'
import type { BillKind } from './money/billKinds'
import { withCoin } from './money/coins'
import { couponNames } from './money/coupons'
import type { Coupons } from './money/coupons'
import type { Ledger } from './money/journal'
import type { Mailbox } from './platform/messages'

interface Dependencies {
  ledger: Ledger
  coupons: Coupons
  c2c: C2c
  desks: Desks
  identity: ReturnType<typeof serveIdentity>
  members: Members
  sessions: Sessions
  withdrawals: Money['withdrawals']
}

/**
 * A text in all languages with named placeholders, which are filled only when a notification is
 * sent.
 */
interface Draft {
  title: Translated
  content: Translated
}

/**
 * Meant to be called once per exchange: a second call would add a second set of listeners, and a
 * sent withdrawal, for one, would be reported twice.
 */
export function sendNotifications(mailbox: Mailbox, events: Dependencies): void {
  const { ledger, coupons, c2c, desks, identity, members, sessions, withdrawals } = events
  // The same words fill title and content, so a draft may use a word in either, both or neither.
  // The extra fields are spread last and go to the mailbox as they are, such as the mark for
  // coupons.
  function send(member: number, { title, content }: Draft, words: Record<string, Wording>, more = {}): void {
    mailbox.notify(member, {
      title: fillTranslated(title, words),
      content: fillTranslated(content, words),
      ...more,
    })
  }
  // Covers whatever reaches the ledger as a bill. The defaults turn missing names into empty text,
  // as one set of words serves all the kinds.
  ledger.onBill(({ member, kind, coin, amount, name = '', partner = '', note, price, isRequested }) => {
    const draft = billDrafts[kind]
    // Kinds without a draft stay silent. A withdrawal's first bill is one: its news comes from
    // onSent, once the coins have left. A return that the member requested by cancelling is
    // skipped too, though its kind has a draft.
    if (!draft || isRequested) return
    // The text speaks of a plain sum, so the sign of the amount is dropped: -50 and 50 both read
    // as 50.
    const sum = withCoin(amount.abs(), { code: coin })
    // The content is markup while the note is a member's own text, so it is escaped before it gets
    // its paragraph. Without a note the word is empty, which leaves no blank paragraph in the
    // message.
    send(member, draft, {
      sum,
      pair: name,
      partner,
      price: price?.toFixed() ?? '',
      note: note ? `<p>${escapeHtml(note)}</p>` : '',
    })
  })
  coupons.onGrant((member, { purpose }) =>
    send(member, couponDraft, { coupon: couponNames[purpose] }, { isAboutCoupons: true }),
  )
  // A reason means that the papers were refused; without one they have passed. The empty reason in
  // that case only completes the words.
  identity.onReview(({ user }, reason) =>
    send(user.id, reason ? accountNotifications.papersRefused : accountNotifications.papersPassed, {
      reason: reason ?? '',
    }),
  )
  // The password has a text of its own; every other change shares the general one.
  members.onSecurityChange(({ user }, change) =>
    send(
      user.id,
      change === 'password' ? accountNotifications.newPassword : accountNotifications.newSecuritySettings,
      {},
    ),
  )
  sessions.onSecondPhone(({ user }) => send(user.id, accountNotifications.secondPhone, {}))
  // Reports the amount as requested, fee included. After a withdrawal of 50 with a fee of 1 the
  // message says 50, although 49 arrive.
  withdrawals.onSent(({ member, amount, network, address }) =>
    send(member, accountNotifications.withdrawalSent, {
      sum: withCoin(amount, network.coin),
      address,
    }),
  )
  // Both desks are followed in the same way, so it makes no difference to the member which of them
  // took the order.
  for (const { orders } of [desks.house, desks.partners])
    orders.onPlace(({ member, side, amount, coin, sum, orderNo }) => {
      // The amount is in the order's coin, while the sum is what it costs in CNY.
      const words = {
        sum: withCoin(amount, { code: coin }),
        money: withCoin(sum, { code: 'CNY' }),
        order: orderNo,
      }
      // Only a buyer has something to do next, namely to pay. A seller's order sends nothing.
      if (side === 'buyer') send(member, accountNotifications.purchaseToPay, words)
    })
  c2c.trades.onStep((trade, step) => {
    // Steps other than an appeal and its decision leave this undefined, and then neither trader is
    // notified.
    const about = step === 'decided' ? verdictDraft : step === 'appealed' ? appealDraft : undefined
    // The reason exists only once the appeal is decided. At the appeal itself this is empty, and
    // appealDraft doesn't use it.
    const words = { order: trade.no, verdict: trade.appeal?.verdict?.reason ?? '' }
    for (const trader of [trade.buyer, trade.seller]) {
      // Not needed for the trader who has appealed.
      const isNews = step === 'decided' || trader !== trade.appeal?.by
      // A decision goes to both traders, an appeal only to the one who didn't make it. Bots are
      // left out in either case.
      if (about && isNews && !trader.bot) send(trader.id, about, words)
    }
  })
}

/**
 * Keyed by the bill's kind; a kind may be missing, and adding one here is enough to make its bills
 * send a message. The six texts are told apart by position alone: English, simplified and
 * traditional Chinese, Japanese, Korean, Vietnamese. Swapping two would show members the wrong
 * language. Each language must keep the same placeholders, though their order in the sentence may
 * differ. Only a liquidation uses pair and price, and only a transfer from a member uses partner
 * and note.
 */
const billDrafts: { [Kind in BillKind]?: Draft } = {
  deposit: {
    title: translations(
      '{sum} has arrived',
      '{sum} 已到账',
      '{sum} 已到帳',
      '{sum}が入金されました',
      '{sum} 입금 완료',
      'Đã nhận {sum}',
    ),
    content: translations(
      '<p>Your deposit of <b>{sum}</b> is in your spot account. You can trade with it at once.</p>',
      '<p>您充入的 <b>{sum}</b> 已存入现货账户，可立即交易。</p>',
      '<p>您充入的 <b>{sum}</b> 已存入現貨帳戶，可立即交易。</p>',
      '<p><b>{sum}</b>が現物口座に入りました。すぐに取引できます。</p>',
      '<p><b>{sum}</b> 입금이 현물 계정에 반영되었습니다. 바로 거래할 수 있습니다.</p>',
      '<p>Khoản nạp <b>{sum}</b> đã vào ví giao ngay. Bạn có thể giao dịch ngay.</p>',
    ),
  },
  receivedFromMember: {
    title: translations(
      '{partner} has sent you {sum}',
      '{partner} 向您转入 {sum}',
      '{partner} 向您轉入 {sum}',
      '{partner}から{sum}が届きました',
      '{partner} 님이 코인을 보냈습니다: {sum}',
      '{partner} đã gửi bạn {sum}',
    ),
    content: translations(
      '{note}<p><b>{sum}</b> from {partner} is in your spot account.</p>',
      '{note}<p>来自 {partner} 的 <b>{sum}</b> 已存入现货账户。</p>',
      '{note}<p>來自 {partner} 的 <b>{sum}</b> 已存入現貨帳戶。</p>',
      '{note}<p>{partner}からの<b>{sum}</b>が現物口座に入りました。</p>',
      '{note}<p>{partner} 님이 보낸 <b>{sum}</b> 입금이 현물 계정에 반영되었습니다.</p>',
      '{note}<p><b>{sum}</b> từ {partner} đã vào ví giao ngay của bạn.</p>',
    ),
  },
  withdrawalReturned: {
    title: translations(
      'Your withdrawal came back',
      '您的提币已退回',
      '您的提幣已退回',
      '出金が返還されました',
      '출금이 반환되었습니다',
      'Lệnh rút đã được hoàn lại',
    ),
    content: translations(
      '<p><b>{sum}</b> could not be sent and is in your spot account again. The withdrawal’s own page says why.</p>',
      '<p><b>{sum}</b> 未能转出，已退回现货账户。原因请查看该笔提币详情。</p>',
      '<p><b>{sum}</b> 未能轉出，已退回現貨帳戶。原因請查看該筆提幣詳情。</p>',
      '<p><b>{sum}</b>を送金できず、現物口座に戻しました。理由は出金の詳細をご覧ください。</p>',
      '<p><b>{sum}</b> 출금이 처리되지 않아 현물 계정으로 돌려드렸습니다. 사유는 출금 상세에서 확인하세요.</p>',
      '<p>Không thể gửi <b>{sum}</b>, số tiền đã về ví giao ngay. Xem lý do trong chi tiết lệnh rút.</p>',
    ),
  },
  packetReturned: {
    title: translations(
      'The rest of your red packet is back',
      '您的红包剩余金额已退回',
      '您的紅包剩餘金額已退回',
      'レッドパケットの残りが戻りました',
      '레드 패킷의 남은 금액이 반환되었습니다',
      'Phần còn lại của lì xì đã hoàn về',
    ),
    content: translations(
      '<p>Nobody opened <b>{sum}</b> in time. It is in your spot account again.</p>',
      '<p><b>{sum}</b> 到期未被领取，已退回您的现货账户。</p>',
      '<p><b>{sum}</b> 到期未被領取，已退回您的現貨帳戶。</p>',
      '<p><b>{sum}</b>は期限内に受け取られなかったため、現物口座に戻しました。</p>',
      '<p>기한 안에 아무도 받지 않은 <b>{sum}</b> 전액을 현물 계정으로 돌려드렸습니다.</p>',
      '<p><b>{sum}</b> không được nhận đúng hạn và đã về ví giao ngay của bạn.</p>',
    ),
  },
  liquidation: {
    title: translations(
      'Your {pair} position was liquidated',
      '您的 {pair} 仓位已被强平',
      '您的 {pair} 倉位已被強平',
      '{pair}のポジションが清算されました',
      '{pair} 포지션이 강제 청산되었습니다',
      'Vị thế {pair} đã bị thanh lý',
    ),
    content: translations(
      '<p>The mark price reached {price} USDT, its liquidation price. Its margin was used up, so the exchange closed it. A stop loss can close a position earlier, at a loss that you choose.</p>',
      '<p>标记价格已达到强平价格 {price} USDT，保证金不足，仓位已被系统强制平仓。设置止损可提前平仓，控制亏损。</p>',
      '<p>標記價格已達到強平價格 {price} USDT，保證金不足，倉位已被系統強制平倉。設定止損可提前平倉，控制虧損。</p>',
      '<p>マーク価格が清算価格の{price} USDTに達し、証拠金が尽きたため決済されました。損切り注文を設定すれば、決めた損失の範囲で先に決済できます。</p>',
      '<p>시장 평균가가 강제 청산가 {price} USDT에 도달하고 증거금이 모두 소진되어 강제 청산되었습니다. 손절을 설정하면 정한 손실 범위에서 먼저 종료할 수 있습니다.</p>',
      '<p>Giá đánh dấu đã chạm giá thanh lý {price} USDT. Ký quỹ đã hết nên sàn đóng vị thế. Lệnh cắt lỗ có thể đóng sớm hơn với mức lỗ bạn chọn.</p>',
    ),
  },
}

/**
 * The coupon's name comes from couponNames by its purpose. The end date isn't among the words, so
 * the text can only remind the member of it.
 */
const couponDraft: Draft = {
  title: translations(
    'You have a new coupon',
    '您收到一张卡券',
    '您收到一張優惠券',
    'クーポンが届きました',
    '새 쿠폰이 도착했습니다',
    'Bạn có phiếu ưu đãi mới',
  ),
  content: translations(
    '<p><b>{coupon}</b>: it’s ready to use. Mind its end date.</p>',
    '<p><b>{coupon}</b>已可使用，请留意有效期。</p>',
    '<p><b>{coupon}</b>已可使用，請留意有效期。</p>',
    '<p><b>{coupon}</b>をご利用いただけます。有効期限にご注意ください。</p>',
    '<p><b>{coupon}</b>: 지금 사용할 수 있습니다. 유효 기간을 확인해 주세요.</p>',
    '<p><b>{coupon}</b>: đã dùng được. Hãy chú ý thời hạn.</p>',
  ),
}

/**
 * Written for the trader who did not appeal, so it says "the other side" and asks for proof.
 * Sending it to both would be wrong for the one who appealed.
 */
const appealDraft: Draft = {
  title: translations(
    'The other side has appealed',
    '对方已提交申诉',
    '對方已提交申訴',
    '取引相手が異議を申し立てました',
    '상대방이 이의를 제기했습니다',
    'Đối phương đã gửi khiếu nại',
  ),
  content: translations(
    '<p>Order {order} waits until it is decided. Show in its appeal what proves that you are right.</p>',
    '<p>订单 {order} 已暂停，等待裁决。请在申诉页面提交您的凭证。</p>',
    '<p>訂單 {order} 已暫停，等待裁決。請在申訴頁面提交您的憑證。</p>',
    '<p>注文{order}は裁定まで保留されます。申し立ての画面で証拠を提出してください。</p>',
    '<p>주문 {order} 건은 판정이 날 때까지 보류됩니다. 이의 제기 화면에서 증빙을 제출해 주세요.</p>',
    '<p>Đơn {order} tạm dừng đến khi có phán quyết. Hãy gửi bằng chứng của bạn trong mục khiếu nại.</p>',
  ),
}

/**
 * Both traders get this same text, whoever was right, so the wording takes no side. How it ended
 * is told only by the verdict's reason, which fills the content after the order number.
 */
const verdictDraft: Draft = {
  title: translations(
    'Your appeal has been decided',
    '您的申诉已有结果',
    '您的申訴已有結果',
    '異議申し立ての結果が出ました',
    '이의 제기 결과가 나왔습니다',
    'Khiếu nại của bạn đã có kết quả',
  ),
  content: translations(
    '<p>Order {order}: {verdict}</p>',
    '<p>订单 {order}：{verdict}</p>',
    '<p>訂單 {order}：{verdict}</p>',
    '<p>注文{order}：{verdict}</p>',
    '<p>주문 {order}: {verdict}</p>',
    '<p>Đơn {order}: {verdict}</p>',
  ),
}
