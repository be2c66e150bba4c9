/*
 * Holds the texts that members see when a request is refused, a payment deadline passes or an
 * unfinished trade blocks a new one, each in six languages. Some texts are complete refusals that
 * handlers can return as they are; two are built by functions because they contain amounts; the
 * rest are plain translations that other code stores or wraps later. The language is not chosen
 * here.
 */
import type { unfinishedTradeCodes } from '@common/backend/c2c'
import { refuse } from '../core/context'
import type { Refusal } from '../core/context'
import type { Translated } from '../core/wording'

/**
 * Each refusal is created once when the module loads, and the same object is returned each time,
 * so callers should pass it on without changing it. Some entries cover more than their text says:
 * movedOn also answers the wrong party, such as a seller who declares a payment, and unknownTrade
 * also answers a member who has no part in an existing trade. Because satisfies keeps the exact
 * keys, a misspelled name fails to compile.
 */
export const errors = {
  unknownAd: refuse({
    en: 'This ad is no longer available.',
    zh_CN: '该广告已下架',
    zh_TW: '該廣告已下架',
    jp: 'この広告は現在ご利用いただけません。',
    kor: '더 이상 이용할 수 없는 광고입니다.',
    vn: 'Quảng cáo này không còn hiệu lực.',
  }),
  otherTerms: refuse({
    en: 'The price or the limits of this ad have changed. Please check them and try again.',
    zh_CN: '该广告的价格或限额已变更，请核对后重试',
    zh_TW: '該廣告的價格或限額已變更，請核對後重試',
    jp: 'この広告の価格または限度額が変更されました。ご確認のうえ、もう一度お試しください。',
    kor: '광고의 가격 또는 한도가 변경되었습니다. 확인한 후 다시 시도해 주세요.',
    vn: 'Giá hoặc hạn mức của quảng cáo này đã thay đổi. Vui lòng kiểm tra rồi thử lại.',
  }),
  unknownTrade: refuse({
    en: 'This order does not exist.',
    zh_CN: '订单不存在',
    zh_TW: '訂單不存在',
    jp: 'この注文は見つかりません。',
    kor: '존재하지 않는 주문입니다.',
    vn: 'Đơn hàng không tồn tại.',
  }),
  movedOn: refuse({
    en: 'The order has moved on.',
    zh_CN: '订单状态已变化',
    zh_TW: '訂單狀態已變更',
    jp: '注文の状態が変わりました。',
    kor: '주문 상태가 변경되었습니다.',
    vn: 'Trạng thái đơn hàng đã thay đổi.',
  }),
  appealedLately: refuse({
    en: 'You have just withdrawn an appeal. You can file another one in a few minutes.',
    zh_CN: '您刚刚撤销了申诉，请几分钟后再提交',
    zh_TW: '您剛剛撤銷了申訴，請幾分鐘後再提交',
    jp: '申し立てを取り下げたばかりです。数分後にもう一度お試しください。',
    kor: '방금 이의 제기를 철회했습니다. 몇 분 뒤에 다시 제기해 주세요.',
    vn: 'Bạn vừa rút khiếu nại. Vui lòng gửi lại sau vài phút.',
  }),
  ownAd: refuse({
    en: 'This is your own ad.',
    zh_CN: '不能与自己的广告交易',
    zh_TW: '不能與自己的廣告交易',
    jp: 'ご自身の広告とは取引できません。',
    kor: '본인의 광고와는 거래할 수 없습니다.',
    vn: 'Đây là quảng cáo của chính bạn.',
  }),
  verifyFirst: refuse({
    en: 'Please link your phone and verify your identity first.',
    zh_CN: '请先绑定手机并完成身份认证',
    zh_TW: '請先綁定手機並完成身分認證',
    jp: '先に電話番号の登録と本人確認を完了してください。',
    kor: '먼저 휴대폰 번호를 등록하고 본인 인증을 완료해 주세요.',
    vn: 'Vui lòng liên kết số điện thoại và xác minh danh tính trước.',
  }),
  otherPayment: refuse({
    en: 'This ad does not accept this payment method.',
    zh_CN: '商家不支持该支付方式',
    zh_TW: '商家不支援該付款方式',
    jp: 'この支払い方法には対応していません。',
    kor: '판매자가 지원하지 않는 결제 수단입니다.',
    vn: 'Người bán không hỗ trợ phương thức thanh toán này.',
  }),
  unknownAccount: refuse({
    en: 'Please choose where you want to be paid.',
    zh_CN: '请选择收款账户',
    zh_TW: '請選擇收款帳戶',
    jp: '受取口座を選択してください。',
    kor: '대금을 받을 계좌를 선택해 주세요.',
    vn: 'Vui lòng chọn tài khoản nhận tiền.',
  }),
  accountInUse: refuse({
    en: 'An ad that is online uses this account. Take the ad offline first.',
    zh_CN: '该账户正被上架的广告使用，请先下架广告',
    zh_TW: '該帳戶正被上架的廣告使用，請先下架廣告',
    jp: '掲載中の広告で使用されています。先に広告を取り下げてください。',
    kor: '게시 중인 광고에서 사용 중입니다. 먼저 광고를 내려 주세요.',
    vn: 'Quảng cáo đang đăng dùng tài khoản này. Hãy gỡ quảng cáo trước.',
  }),
  accountExists: refuse({
    en: 'You have already saved this account.',
    zh_CN: '该收款账户已存在',
    zh_TW: '該收款帳戶已存在',
    jp: 'この受取口座は登録済みです。',
    kor: '이미 등록된 계좌입니다.',
    vn: 'Tài khoản này đã được lưu.',
  }),
  incomplete: refuse({
    en: 'Some details are missing.',
    zh_CN: '信息填写不完整',
    zh_TW: '資訊填寫不完整',
    jp: '入力内容が不足しています。',
    kor: '입력하지 않은 항목이 있습니다.',
    vn: 'Còn thiếu thông tin.',
  }),
  running: refuse({
    en: 'Orders on this ad are still running.',
    zh_CN: '该广告还有进行中的订单',
    zh_TW: '該廣告還有進行中的訂單',
    jp: 'この広告には進行中の注文があります。',
    kor: '이 광고에 진행 중인 주문이 있습니다.',
    vn: 'Quảng cáo này còn đơn đang xử lý.',
  }),
  offlineFirst: refuse({
    en: 'Please take the ad offline first.',
    zh_CN: '请先下架该广告',
    zh_TW: '請先下架該廣告',
    jp: '先に広告を取り下げてください。',
    kor: '먼저 광고를 내려 주세요.',
    vn: 'Vui lòng gỡ quảng cáo trước.',
  }),
  badPrice: refuse({
    en: 'The price is too far from the market.',
    zh_CN: '价格偏离市场价过多',
    zh_TW: '價格偏離市場價過多',
    jp: '価格が市場価格から離れすぎています。',
    kor: '가격이 시세와 너무 다릅니다.',
    vn: 'Giá chênh lệch quá nhiều so với thị trường.',
  }),
  badAmount: refuse({
    en: 'Please check amount and limits.',
    zh_CN: '请检查数量与限额',
    zh_TW: '請檢查數量與限額',
    jp: '数量と限度額をご確認ください。',
    kor: '수량과 한도를 확인해 주세요.',
    vn: 'Vui lòng kiểm tra số lượng và hạn mức.',
  }),
  badName: refuse({
    en: 'Please enter a nickname of up to 16 characters.',
    zh_CN: '请输入昵称，最多 16 个字符',
    zh_TW: '請輸入暱稱，最多 16 個字元',
    jp: 'ニックネームを16文字以内で入力してください。',
    kor: '닉네임을 16자 이내로 입력해 주세요.',
    vn: 'Vui lòng nhập biệt danh, tối đa 16 ký tự.',
  }),
  nameUnderReview: refuse({
    en: 'Your last nickname is still under review.',
    zh_CN: '上一个昵称仍在审核中',
    zh_TW: '上一個暱稱仍在審核中',
    jp: '前回のニックネームはまだ審査中です。',
    kor: '이전 닉네임이 아직 심사 중입니다.',
    vn: 'Biệt danh trước vẫn đang được xét duyệt.',
  }),
} satisfies Record<string, Refusal>

/**
 * Takes amounts that are already formatted with their unit, since the texts add none. The trade
 * book passes the ad's own limits without its rounding tolerance, so a sum slightly below the
 * stated minimum can still be accepted.
 */
export const outsideLimits = (min: string, max: string): Refusal =>
  refuse({
    en: `One order has to be between ${min} and ${max}.`,
    zh_CN: `单笔限额为 ${min} - ${max}`,
    zh_TW: `單筆限額為 ${min} - ${max}`,
    jp: `1回の注文は${min}～${max}の範囲で入力してください。`,
    kor: `1회 주문 한도는 ${min}~${max}입니다.`,
    vn: `Mỗi đơn phải từ ${min} đến ${max}.`,
  })
/**
 * The trade book passes a quantity of coins here, not a sum in the currency as for the limits
 * above. An order for exactly the amount left is accepted, so this figure can be ordered as long
 * as it is within the limits.
 */
export const onlyLeft = (amount: string): Refusal =>
  refuse({
    en: `This ad has only ${amount} left.`,
    zh_CN: `该广告仅剩 ${amount}`,
    zh_TW: `該廣告僅剩 ${amount}`,
    jp: `この広告の残りは${amount}です。`,
    kor: `이 광고의 남은 수량은 ${amount}입니다.`,
    vn: `Quảng cáo này chỉ còn ${amount}.`,
  })

/**
 * The keys are the payment types as numbers. The type keeps exactly 1, 2 and 3 as keys, so
 * TypeScript knows which names exist; a further type needs an entry here before it can be looked
 * up.
 */
export const payTypeNames = {
  1: {
    en: 'Bank card',
    zh_CN: '银行卡',
    zh_TW: '銀行卡',
    jp: '銀行カード',
    kor: '은행 카드',
    vn: 'Thẻ ngân hàng',
  },
  2: {
    en: 'WeChat Pay',
    zh_CN: '微信支付',
    zh_TW: '微信支付',
    jp: 'WeChat Pay',
    kor: 'WeChat Pay',
    vn: 'WeChat Pay',
  },
  3: { en: 'Alipay', zh_CN: '支付宝', zh_TW: '支付寶', jp: 'Alipay', kor: 'Alipay', vn: 'Alipay' },
} satisfies Record<number, Translated>

/**
 * This is a plain translation and not a refusal, because no request fails when the time runs out.
 * The trade book stores it as the reason on the trade, and the language is picked only when
 * someone reads the details, so buyer and seller can each read it in their own. A buyer's reason
 * for cancelling is stored in the same field as the text they typed.
 */
export const expired: Translated = {
  en: 'The payment was not made in time.',
  zh_CN: '买家未在规定时间内付款',
  zh_TW: '買家未在規定時間內付款',
  jp: '期限内に支払いが行われませんでした。',
  kor: '제한 시간 내에 결제가 이루어지지 않았습니다.',
  vn: 'Người mua không thanh toán đúng hạn.',
}

/**
 * The type asks for one entry per code of an unfinished trade, so a new code without a text fails
 * to compile. These are translations and not refusals because the check adds the code and the
 * number of the order found when it refuses. The order of the entries has no effect; which text
 * wins for a trade that fits several is settled by the list of tests in that check.
 */
export const finishFirst: Record<keyof typeof unfinishedTradeCodes, Translated> = {
  fast: {
    en: 'You have an unfinished Quick buy or Quick sell order.',
    zh_CN: '您有未完成的快捷交易订单',
    zh_TW: '您有未完成的快捷交易訂單',
    jp: '完了していないかんたん購入・売却があります。',
    kor: '완료되지 않은 간편 구매 또는 간편 판매가 있습니다.',
    vn: 'Bạn còn đơn mua nhanh hoặc bán nhanh chưa hoàn tất.',
  },
  purchase: {
    en: 'You have an unfinished purchase.',
    zh_CN: '您有未完成的购买订单',
    zh_TW: '您有未完成的購買訂單',
    jp: '完了していない購入注文があります。',
    kor: '완료되지 않은 구매 주문이 있습니다.',
    vn: 'Bạn còn đơn mua chưa hoàn tất.',
  },
  sale: {
    en: 'You have an unfinished sale.',
    zh_CN: '您有未完成的出售订单',
    zh_TW: '您有未完成的出售訂單',
    jp: '完了していない売却注文があります。',
    kor: '완료되지 않은 판매 주문이 있습니다.',
    vn: 'Bạn còn đơn bán chưa hoàn tất.',
  },
  appeal: {
    en: 'One of your orders is under appeal.',
    zh_CN: '您有订单正在申诉中',
    zh_TW: '您有訂單正在申訴中',
    jp: '異議申し立て中の注文があります。',
    kor: '이의 제기 중인 주문이 있습니다.',
    vn: 'Bạn có đơn đang được khiếu nại.',
  },
}
