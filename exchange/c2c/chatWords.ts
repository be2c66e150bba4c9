/*
 * Holds the ready-made sentences of a trade in all languages: chat phrases, reasons for an appeal
 * and the verdicts that end one. Phrases and replies are tied by position only: a buyer's phrase
 * 2, asking for the coins, has reply 1, so the seller says that they are checking their account. A
 * seller's phrase 2, that no money has arrived, has reply 3, and the buyer points to the receipt.
 * Whoever adds, removes or moves a phrase must therefore adjust the replies of that side and the
 * numbers of the other side that point to it.
 */
import { templateKinds, type TemplateKind } from '@common/records/c2c/appeals'
import type { TradeSide } from '@common/records/c2c/sides'
import type { Translated } from '../core/wording'

/** Both sides' phrases answer each other by index. */
export const phrases: Record<TradeSide, readonly Translated[]> = {
  buyer: [
    {
      en: 'Hello! I am about to pay.',
      zh_CN: '您好，我马上付款。',
      zh_TW: '您好，我馬上付款。',
      jp: 'こんにちは。これからお支払いします。',
      kor: '안녕하세요. 곧 입금하겠습니다.',
      vn: 'Xin chào, tôi sẽ thanh toán ngay.',
    },
    {
      en: 'I have paid. Please check.',
      zh_CN: '已付款，请查收。',
      zh_TW: '已付款，請查收。',
      jp: 'お支払いしました。ご確認ください。',
      kor: '입금했습니다. 확인 부탁드립니다.',
      vn: 'Tôi đã thanh toán, vui lòng kiểm tra.',
    },
    {
      en: 'Please release the coins.',
      zh_CN: '麻烦尽快放币，谢谢。',
      zh_TW: '麻煩盡快放幣，謝謝。',
      jp: 'コインのリリースをお願いします。',
      kor: '코인을 보내 주세요.',
      vn: 'Vui lòng mở khóa coin giúp tôi.',
    },
    {
      en: 'The receipt is in the order.',
      zh_CN: '付款凭证已上传到订单。',
      zh_TW: '付款憑證已上傳至訂單。',
      jp: '明細の画像は注文に添付しました。',
      kor: '이체 확인증은 주문에 올려 두었습니다.',
      vn: 'Biên lai đã có trong đơn hàng.',
    },
    {
      en: 'My bank needs a few more minutes.',
      zh_CN: '银行处理中，请再等几分钟。',
      zh_TW: '銀行處理中，請再等幾分鐘。',
      jp: '銀行の処理に数分かかります。お待ちください。',
      kor: '은행 처리 중입니다. 몇 분만 기다려 주세요.',
      vn: 'Ngân hàng đang xử lý, vui lòng chờ vài phút.',
    },
    {
      en: 'Thank you!',
      zh_CN: '谢谢，合作愉快！',
      zh_TW: '謝謝，合作愉快！',
      jp: 'ありがとうございました！',
      kor: '감사합니다!',
      vn: 'Cảm ơn bạn!',
    },
  ],
  seller: [
    {
      en: 'Hello! Please pay to the account in the order, from one in your own name.',
      zh_CN: '您好，请使用本人账户，付款到订单中的收款账户。',
      zh_TW: '您好，請使用本人帳戶，付款至訂單中的收款帳戶。',
      jp: 'こんにちは。ご本人名義の口座から、注文に記載の口座へお支払いください。',
      kor: '안녕하세요. 본인 명의 계좌에서 주문에 표시된 계좌로 입금해 주세요.',
      vn: 'Xin chào, vui lòng chuyển từ tài khoản chính chủ đến tài khoản trong đơn.',
    },
    {
      en: 'I am checking my account.',
      zh_CN: '正在核对到账，请稍等。',
      zh_TW: '正在核對入帳，請稍候。',
      jp: '入金を確認しています。少々お待ちください。',
      kor: '입금을 확인하고 있습니다.',
      vn: 'Tôi đang kiểm tra tài khoản.',
    },
    {
      en: 'The money has not arrived yet.',
      zh_CN: '暂未收到款项。',
      zh_TW: '尚未收到款項。',
      jp: 'まだ入金がありません。',
      kor: '아직 입금되지 않았습니다.',
      vn: 'Tôi chưa nhận được tiền.',
    },
    {
      en: 'Please upload a picture of the payment.',
      zh_CN: '请上传付款凭证。',
      zh_TW: '請上傳付款憑證。',
      jp: '支払い明細の画像をアップロードしてください。',
      kor: '이체 확인증을 올려 주세요.',
      vn: 'Vui lòng tải lên ảnh biên lai.',
    },
    {
      en: 'No problem, take your time.',
      zh_CN: '没关系，不着急。',
      zh_TW: '沒關係，不著急。',
      jp: '大丈夫です。ゆっくりどうぞ。',
      kor: '괜찮습니다. 천천히 하세요.',
      vn: 'Không sao, bạn cứ từ từ.',
    },
    {
      en: 'Thank you, see you next time!',
      zh_CN: '感谢信任，欢迎下次再来！',
      zh_TW: '感謝信任，歡迎下次再來！',
      jp: 'ありがとうございました。またお願いします！',
      kor: '감사합니다. 다음에 또 뵙겠습니다!',
      vn: 'Cảm ơn bạn, hẹn gặp lại!',
    },
  ],
}

/** By the index of a member's phrase: the index of the bot's reply. */
export const replies: Record<TradeSide, readonly number[]> = {
  buyer: [0, 1, 1, 1, 4, 5],
  seller: [0, 5, 3, 3, 5, 5],
}

/**
 * Keyed by the side that complains, so the buyer's list speaks about the seller and the other way
 * round. The lists do not match each other by index, unlike the phrases: entry 1 is an account
 * that cannot be paid to for the buyer, but a wrong amount for the seller. Both end with the open
 * choice, so a new reason belongs before it.
 */
export const reasons: Record<TradeSide, readonly Translated[]> = {
  buyer: [
    {
      en: 'I have paid, but the seller does not release the coins',
      zh_CN: '我已付款，卖家未放币',
      zh_TW: '我已付款，賣家未放幣',
      jp: '支払い済みだが、売り手がコインをリリースしない',
      kor: '입금했으나 판매자가 코인을 보내지 않음',
      vn: 'Tôi đã thanh toán nhưng người bán không mở khóa coin',
    },
    {
      en: 'The account of the seller cannot be paid to',
      zh_CN: '卖家的收款账户无法付款',
      zh_TW: '賣家的收款帳戶無法付款',
      jp: '売り手の受取口座に支払えない',
      kor: '판매자 계좌로 입금할 수 없음',
      vn: 'Không thể chuyển tiền đến tài khoản của người bán',
    },
    {
      en: 'The seller asks for more money',
      zh_CN: '卖家要求额外付款',
      zh_TW: '賣家要求額外付款',
      jp: '売り手が追加の支払いを求めている',
      kor: '판매자가 추가 금액을 요구함',
      vn: 'Người bán yêu cầu trả thêm tiền',
    },
    {
      en: 'I have paid too much',
      zh_CN: '我多付了款项',
      zh_TW: '我多付了款項',
      jp: '多く支払ってしまった',
      kor: '금액을 초과 입금함',
      vn: 'Tôi đã chuyển thừa tiền',
    },
    { en: 'Something else', zh_CN: '其他', zh_TW: '其他', jp: 'その他', kor: '기타', vn: 'Lý do khác' },
  ],
  seller: [
    {
      en: 'I have not received the money',
      zh_CN: '我未收到买家付款',
      zh_TW: '我未收到買家付款',
      jp: '入金を確認できない',
      kor: '입금이 확인되지 않음',
      vn: 'Tôi chưa nhận được tiền',
    },
    {
      en: 'The amount is wrong',
      zh_CN: '付款金额不符',
      zh_TW: '付款金額不符',
      jp: '金額が一致しない',
      kor: '입금액이 맞지 않음',
      vn: 'Số tiền không đúng',
    },
    {
      en: 'The money came from an account in another name',
      zh_CN: '买家使用非本人账户付款',
      zh_TW: '買家使用非本人帳戶付款',
      jp: '他人名義の口座から入金された',
      kor: '타인 명의 계좌에서 입금됨',
      vn: 'Tiền đến từ tài khoản không chính chủ',
    },
    {
      en: 'My account has been frozen after the payment',
      zh_CN: '收款后账户被冻结',
      zh_TW: '收款後帳戶被凍結',
      jp: '入金後に口座が凍結された',
      kor: '입금 후 계좌가 동결됨',
      vn: 'Tài khoản bị khóa sau khi nhận tiền',
    },
    { en: 'Something else', zh_CN: '其他', zh_TW: '其他', jp: 'その他', kor: '기타', vn: 'Lý do khác' },
  ],
}

/**
 * Keyed by the side that the decision goes against, not by the one that wins. Under 'buyer' the
 * payment is unproved and the coins return to the seller; under 'seller' the receipt counts and
 * the buyer gets the coins. With 'nobody' neither side is blamed and the order is undone. Mixing
 * up the two sides would announce the opposite result.
 */
export const verdicts: Record<TradeSide | 'nobody', Translated> = {
  buyer: {
    en: 'The payment could not be proved. The coins go back to the seller.',
    zh_CN: '买家无法证明已付款，币退还卖家。',
    zh_TW: '買家無法證明已付款，幣退還賣家。',
    jp: '支払いを確認できないため、コインは売り手に返却されます。',
    kor: '입금 사실이 확인되지 않아 코인을 판매자에게 반환합니다.',
    vn: 'Không chứng minh được khoản thanh toán. Coin được trả lại cho người bán.',
  },
  seller: {
    en: 'The receipt shows that the seller has been paid. The buyer gets the coins.',
    zh_CN: '凭证显示卖家已收款，币划转给买家。',
    zh_TW: '憑證顯示賣家已收款，幣劃轉給買家。',
    jp: '明細により売り手の受領を確認しました。コインは買い手に渡されます。',
    kor: '판매자의 입금 수령이 확인되어 코인을 구매자에게 지급합니다.',
    vn: 'Biên lai cho thấy người bán đã nhận tiền. Người mua nhận coin.',
  },
  nobody: {
    en: 'Both sides have acted in good faith. The order is undone.',
    zh_CN: '双方均无过错，订单撤销。',
    zh_TW: '雙方均無過錯，訂單撤銷。',
    jp: '双方に過失はありません。注文は取り消されました。',
    kor: '양측 모두 과실이 없어 주문을 취소 처리합니다.',
    vn: 'Không bên nào có lỗi. Đơn hàng được hủy.',
  },
}

/**
 * Searches backwards, from a kind to the side and topic it stands for, as templateKinds is
 * arranged by topic and then by side. The result is the shared list itself and not a copy, hence
 * readonly: a change to it would show up for every later caller.
 */
export function findSentences(kind: TemplateKind): readonly Translated[] {
  // The const assertion keeps the two names as literals, so that they can index the tables; as
  // plain strings they would not compile.
  for (const side of ['buyer', 'seller'] as const) {
    // The first match ends the search, with the buyer's kinds tried before the seller's.
    if (templateKinds.phrase[side] === kind) return phrases[side]
    if (templateKinds.reason[side] === kind) return reasons[side]
  }
  // A kind found in neither topic gives an empty list, so callers can loop over the result without
  // testing for undefined.
  return []
}
