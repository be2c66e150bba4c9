/*
 * Holds what the desks say to members, in six languages. The errors are finished refusals, built
 * once when the module loads, so handlers return the shared object itself and callers recognise it
 * by its class. The reasons are plain texts instead: an order that fails stores one, and it is put
 * into the reader's language only when the order is shown. A refusal therefore answers a request
 * that changed nothing, while a reason stays with the order. Every reason is checked against the
 * type of a translated text, so a language that the type requires can't be forgotten.
 */
import { refuse } from '../frame/frame'
import type { Translated } from '../frame/wording'

/** Why a desk doesn't take an order, or can't do what is asked with one. */
export const errors = {
  closed: refuse({
    en: 'This desk is closed at the moment.',
    zh_CN: '该服务暂时关闭',
    zh_TW: '該服務暫時關閉',
    jp: '現在この取引は受け付けていません。',
    kor: '현재 이용할 수 없는 서비스입니다.',
    vn: 'Quầy này hiện đang đóng.',
  }),
  provePerson: refuse({
    en: 'Please verify your phone number and your identity first.',
    zh_CN: '请先完成手机验证和身份认证',
    zh_TW: '請先完成手機驗證和身分認證',
    jp: '先に電話番号と本人確認を完了してください。',
    kor: '먼저 휴대폰 인증과 본인 인증을 완료해 주세요.',
    vn: 'Vui lòng xác minh số điện thoại và danh tính trước.',
  }),
  unknownCoin: refuse({
    en: 'This coin is not traded here.',
    zh_CN: '暂不支持该币种',
    zh_TW: '暫不支援該幣種',
    jp: 'このコインは取り扱っていません。',
    kor: '지원하지 않는 코인입니다.',
    vn: 'Coin này không được giao dịch tại đây.',
  }),
  badAmount: refuse({
    en: 'Please check the amount.',
    zh_CN: '请检查输入的金额',
    zh_TW: '請檢查輸入的金額',
    jp: '金額をご確認ください。',
    kor: '금액을 확인해 주세요.',
    vn: 'Vui lòng kiểm tra số tiền.',
  }),
  newPrice: refuse({
    en: 'The price has changed. Please check the new one.',
    zh_CN: '价格已变动，请确认最新价格',
    zh_TW: '價格已變動，請確認最新價格',
    jp: '価格が変わりました。新しい価格をご確認ください。',
    kor: '가격이 변경되었습니다. 새 가격을 확인해 주세요.',
    vn: 'Giá đã thay đổi. Vui lòng kiểm tra giá mới.',
  }),
  noCard: refuse({
    en: 'Please add a bank card first: the money goes there.',
    zh_CN: '请先添加收款银行卡',
    zh_TW: '請先新增收款銀行卡',
    jp: '先に受取用の銀行カードを登録してください。',
    kor: '먼저 대금을 받을 은행 카드를 등록해 주세요.',
    vn: 'Vui lòng thêm thẻ ngân hàng nhận tiền trước.',
  }),
  badCard: refuse({
    en: 'Please check the card number and the bank.',
    zh_CN: '请检查银行卡号和开户银行',
    zh_TW: '請檢查銀行卡號和開戶銀行',
    jp: 'カード番号と銀行名をご確認ください。',
    kor: '카드 번호와 은행을 확인해 주세요.',
    vn: 'Vui lòng kiểm tra số thẻ và ngân hàng.',
  }),
  unknownOrder: refuse({
    en: 'This order does not exist.',
    zh_CN: '订单不存在',
    zh_TW: '訂單不存在',
    jp: 'この注文は見つかりません。',
    kor: '존재하지 않는 주문입니다.',
    vn: 'Đơn không tồn tại.',
  }),
  movedOn: refuse({
    en: 'This order has moved on. Please look at it again.',
    zh_CN: '订单状态已更新，请刷新查看',
    zh_TW: '訂單狀態已更新，請重新整理查看',
    jp: '注文の状態が変わりました。もう一度ご確認ください。',
    kor: '주문 상태가 변경되었습니다. 다시 확인해 주세요.',
    vn: 'Trạng thái đơn đã thay đổi. Vui lòng xem lại.',
  }),
  noProof: refuse({
    en: 'Please show a picture of your transfer.',
    zh_CN: '请上传转账凭证',
    zh_TW: '請上傳匯款憑證',
    jp: '振込の証明画像をアップロードしてください。',
    kor: '이체 증빙 사진을 올려 주세요.',
    vn: 'Vui lòng tải lên ảnh chuyển khoản.',
  }),
  noOffer: refuse({
    en: 'Nobody trades this amount this way at the moment.',
    zh_CN: '暂无匹配的报价，请更换支付方式或金额',
    zh_TW: '暫無匹配的報價，請更換付款方式或金額',
    jp: '現在この条件に合う相手がいません。支払い方法か金額を変えてください。',
    kor: '현재 조건에 맞는 거래 상대가 없습니다. 결제 수단이나 금액을 변경해 주세요.',
    vn: 'Hiện không có ai giao dịch số tiền này theo cách này.',
  }),
  unknownMerchant: refuse({
    en: 'This merchant does not exist.',
    zh_CN: '商户不存在',
    zh_TW: '商家不存在',
    jp: 'この加盟店は見つかりません。',
    kor: '존재하지 않는 가맹점입니다.',
    vn: 'Cửa hàng này không tồn tại.',
  }),
  unknownReceiver: refuse({
    en: 'The merchant does not know this phone number.',
    zh_CN: '商户未找到该手机号',
    zh_TW: '商家查無此手機號碼',
    jp: 'この電話番号は加盟店に登録されていません。',
    kor: '가맹점에 등록되지 않은 휴대폰 번호입니다.',
    vn: 'Cửa hàng này không có số điện thoại đó.',
  }),
}

/**
 * A function because the limits differ by desk, coin and side, so the refusal is built anew for
 * each answer. Both limits arrive as finished text with their unit and go into the sentences as
 * they are: "100 CNY" and "200000 CNY" give "One order can be between 100 CNY and 200000 CNY." The
 * caller does the formatting and the comparison; nothing is tested here. Each language places the
 * two values in its own word order, so a new one needs a whole sentence, not a translated
 * fragment.
 */
export const outsideBounds = (min: string, max: string) =>
  refuse({
    en: `One order can be between ${min} and ${max}.`,
    zh_CN: `单笔限额为 ${min} - ${max}`,
    zh_TW: `單筆限額為 ${min} - ${max}`,
    jp: `1回の注文は${min}から${max}までです。`,
    kor: `1회 주문은 ${min}부터 ${max}까지 가능합니다.`,
    vn: `Mỗi đơn từ ${min} đến ${max}.`,
  })

/** What orders that have failed say of it. */
export const reasons = {
  notPaid: {
    en: 'The order was not paid in time.',
    zh_CN: '超时未付款，订单已自动取消',
    zh_TW: '逾時未付款，訂單已自動取消',
    jp: '期限までに支払いがなかったため取り消されました。',
    kor: '기한 내에 결제되지 않아 취소되었습니다.',
    vn: 'Đơn không được thanh toán đúng hạn.',
  },
  notPaidOut: {
    en: 'The money could not be sent in time. Your coins are back.',
    zh_CN: '超时未能打款，数字货币已退回',
    zh_TW: '逾時未能匯款，加密貨幣已退回',
    jp: '期限までに送金できませんでした。コインは返却されました。',
    kor: '기한 내에 송금되지 않아 코인이 반환되었습니다.',
    vn: 'Không thể chuyển tiền đúng hạn. Coin đã được hoàn lại.',
  },
  cardRefused: {
    en: 'Your bank has refused the money. Your coins are back; please check your card.',
    zh_CN: '收款银行拒绝入账，数字货币已退回，请核对银行卡信息',
    zh_TW: '收款銀行拒絕入帳，加密貨幣已退回，請核對銀行卡資訊',
    jp: '受取銀行が入金を拒否しました。コインは返却されました。カード情報をご確認ください。',
    kor: '수취 은행이 입금을 거부해 코인이 반환되었습니다. 카드 정보를 확인해 주세요.',
    vn: 'Ngân hàng của bạn từ chối nhận tiền. Coin đã được hoàn lại; vui lòng kiểm tra thẻ.',
  },
  paymentRefused: {
    en: 'the payment did not go through',
    zh_CN: '付款未成功',
    zh_TW: '付款未成功',
    jp: '支払いが完了しませんでした',
    kor: '결제가 완료되지 않았습니다',
    vn: 'thanh toán không thành công',
  },
} as const satisfies Record<string, Translated>
