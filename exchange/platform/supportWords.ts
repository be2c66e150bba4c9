import { refuse } from '../core/context'
import { translations } from '../core/wording'
import type { Translated } from '../core/wording'

interface Kind {
  id: number
  name: Translated
  answer: Translated
}

/** Other screens use the id of the last but one. */
export const kinds: readonly [Kind, ...Kind[]] = [
  {
    id: 1,
    name: translations(
      'Deposits and withdrawals',
      '充币与提币',
      '充幣與提幣',
      '入金と出金',
      '입금 및 출금',
      'Nạp và rút',
    ),
    answer: translations(
      'Thank you for writing. A deposit is credited as soon as its network has confirmed it, and every withdrawal says on its own page how far it has come. If something is still missing, please send us the transaction number.',
      '感谢您的来信。充币在网络确认后即会到账，提币进度可在该笔记录的详情页查看。如仍有疑问，请提供交易哈希。',
      '感謝您的來信。充幣在網路確認後即會到帳，提幣進度可在該筆紀錄的詳情頁查看。如仍有疑問，請提供交易雜湊。',
      'お問い合わせありがとうございます。入金はネットワークの承認後に反映され、出金の状況は各記録の詳細で確認できます。解決しない場合は、取引ハッシュをお知らせください。',
      '문의해 주셔서 감사합니다. 입금은 네트워크 컨펌 후 바로 반영되며, 출금 진행 상황은 해당 내역의 상세 화면에서 볼 수 있습니다. 해결되지 않으면 거래 해시를 보내 주세요.',
      'Cảm ơn bạn đã liên hệ. Khoản nạp được cộng ngay khi mạng xác nhận, còn tiến độ rút có trong trang chi tiết của từng lệnh. Nếu vẫn còn thiếu, hãy gửi cho chúng tôi mã giao dịch.',
    ),
  },
  {
    id: 2,
    name: translations(
      'Spot and futures trading',
      '现货与合约交易',
      '現貨與合約交易',
      '現物・先物取引',
      '현물 및 선물 거래',
      'Giao dịch giao ngay và hợp đồng',
    ),
    answer: translations(
      'Thank you for writing. The page of each order lists its trades, their prices and fees. Which order do you mean?',
      '感谢您的来信。每笔委托的成交、价格和手续费都可在其详情页查看。请问您指的是哪一笔委托？',
      '感謝您的來信。每筆委託的成交、價格和手續費都可在其詳情頁查看。請問您指的是哪一筆委託？',
      'お問い合わせありがとうございます。約定とその価格、手数料は注文の詳細に載っています。どの注文についてでしょうか？',
      '문의해 주셔서 감사합니다. 체결 내역과 가격, 수수료는 주문 상세에서 볼 수 있습니다. 어떤 주문을 말씀하시나요?',
      'Cảm ơn bạn đã liên hệ. Trang chi tiết của từng lệnh có đủ các lần khớp, giá và phí. Bạn muốn hỏi về lệnh nào?',
    ),
  },
  {
    id: 3,
    name: translations('C2C trading', 'C2C 交易', 'C2C 交易', 'C2C取引', 'C2C 거래', 'Giao dịch C2C'),
    answer: translations(
      'Thank you for writing. While an order runs, its coins are held by the exchange and can’t get lost. If the other side doesn’t do its part in time, open the order and appeal: we then decide by what both of you show. Is an order cancelled although you had paid? Then send us its number and the receipt.',
      '感谢您的来信。订单进行期间，币由平台托管，不会丢失。如对方未按时履约，请在订单页发起申诉，我们将根据双方凭证处理。如果您已付款但订单被取消，请提供订单号和付款凭证。',
      '感謝您的來信。訂單進行期間，幣由平台託管，不會遺失。如對方未按時履約，請在訂單頁提出申訴，我們將根據雙方憑證處理。如果您已付款但訂單被取消，請提供訂單編號和付款憑證。',
      'お問い合わせありがとうございます。取引中のコインは取引所が預かっているため、失われることはありません。相手が期限内に対応しない場合は、注文画面から異議を申し立ててください。双方の証拠をもとに判断します。支払い済みなのに注文がキャンセルされた場合は、注文番号と領収書をお送りください。',
      '문의해 주셔서 감사합니다. 거래가 진행되는 동안 코인은 거래소가 보관하므로 안전합니다. 상대방이 제때 이행하지 않으면 주문 화면에서 이의를 제기해 주세요. 양측 자료를 바탕으로 판단합니다. 입금했는데 주문이 취소되었다면 주문 번호와 영수증을 보내 주세요.',
      'Cảm ơn bạn đã liên hệ. Khi đơn đang chạy, coin được sàn giữ nên không thể mất. Nếu bên kia không thực hiện đúng hạn, hãy mở đơn và khiếu nại: chúng tôi sẽ quyết định theo bằng chứng của hai bên. Bạn đã trả tiền mà đơn bị hủy? Hãy gửi cho chúng tôi mã đơn và biên lai.',
    ),
  },
  {
    id: 4,
    name: translations(
      'Account and security',
      '账号与安全',
      '帳號與安全',
      'アカウントとセキュリティ',
      '계정 및 보안',
      'Tài khoản và bảo mật',
    ),
    answer: translations(
      'Thank you for writing. You can change your password, phone and authenticator under Account security; for 24 hours after that nothing can leave your account. If somebody else may know your password, change it right away.',
      '感谢您的来信。您可在账号安全中修改密码、手机号和身份验证器，修改后24小时内不能转出资产。如怀疑密码已泄露，请立即修改。',
      '感謝您的來信。您可在帳號安全中變更密碼、手機號碼和驗證器，變更後 24 小時內無法轉出資產。如懷疑密碼外洩，請立即變更。',
      'お問い合わせありがとうございます。パスワード、電話番号、認証アプリはセキュリティで変更できます。変更後24時間は資産を外部へ送れません。パスワードを他人に知られたおそれがある場合は、すぐに変更してください。',
      '문의해 주셔서 감사합니다. 비밀번호, 휴대폰, 인증 앱은 계정 보안에서 변경할 수 있고, 변경 후 24시간 동안 자산을 외부로 보낼 수 없습니다. 다른 사람이 비밀번호를 알 수도 있다면 바로 변경해 주세요.',
      'Cảm ơn bạn đã liên hệ. Bạn có thể đổi mật khẩu, số điện thoại và ứng dụng xác thực trong mục bảo mật; trong 24 giờ sau đó không thể chuyển tài sản đi. Nếu nghi ngờ có người biết mật khẩu, hãy đổi ngay.',
    ),
  },
  {
    id: 9,
    name: translations(
      'Blocked from C2C trading',
      'C2C 交易受限',
      'C2C 交易受限',
      'C2C取引の制限解除',
      'C2C 거래 제한 해제',
      'Bị chặn giao dịch C2C',
    ),
    answer: translations(
      'Thank you for writing. C2C trading is blocked after several cancelled orders. Please tell us why yours were cancelled, so that we can look into it.',
      '感谢您的来信。多次取消订单后，C2C 交易会受到限制。请告诉我们取消订单的原因，以便我们核实。',
      '感謝您的來信。多次取消訂單後，C2C 交易會受到限制。請告訴我們取消訂單的原因，以便我們核實。',
      'お問い合わせありがとうございます。注文の取り消しが重なると、C2C取引は制限されます。確認のため、取り消した理由をお知らせください。',
      '문의해 주셔서 감사합니다. 주문 취소가 반복되면 C2C 거래가 제한됩니다. 확인할 수 있도록 취소한 이유를 알려 주세요.',
      'Cảm ơn bạn đã liên hệ. Giao dịch C2C bị chặn sau nhiều lần hủy đơn. Hãy cho chúng tôi biết lý do hủy để chúng tôi xem xét.',
    ),
  },
  {
    id: 6,
    name: translations('Something else', '其他问题', '其他問題', 'その他', '기타', 'Vấn đề khác'),
    answer: translations(
      'Thank you for writing. We have your question. Is there anything else that we should know?',
      '感谢您的来信，我们已收到您的问题。请问还有其他需要补充的信息吗？',
      '感謝您的來信，我們已收到您的問題。請問還有其他需要補充的資訊嗎？',
      'お問い合わせありがとうございます。ご質問を受け付けました。ほかに補足はございますか？',
      '문의해 주셔서 감사합니다. 문의가 접수되었습니다. 추가로 알려 주실 내용이 있나요?',
      'Cảm ơn bạn đã liên hệ. Chúng tôi đã nhận được câu hỏi. Bạn có muốn bổ sung gì không?',
    ),
  },
]

export const laterAnswer = translations(
  'Thank you, we have added that. If your question is settled, you can close the ticket.',
  '感谢您的补充，我们已记录。如问题已解决，您可以关闭工单。',
  '感謝您的補充，我們已記錄。如問題已解決，您可以關閉工單。',
  'ありがとうございます。内容を追記しました。解決した場合は、お問い合わせを終了できます。',
  '감사합니다. 내용을 추가했습니다. 문제가 해결되었다면 문의를 종료하셔도 됩니다.',
  'Cảm ơn bạn, chúng tôi đã ghi nhận. Nếu vấn đề đã xong, bạn có thể đóng yêu cầu.',
)

export const noTicket = refuse(
  translations(
    'This ticket does not exist.',
    '工单不存在',
    '工單不存在',
    'このお問い合わせは見つかりません。',
    '존재하지 않는 문의입니다.',
    'Yêu cầu này không tồn tại.',
  ),
)
export const isClosed = refuse(
  translations(
    'This ticket is closed. Please open a new one.',
    '工单已关闭，请提交新的工单',
    '工單已關閉，請提交新的工單',
    'このお問い合わせは終了しています。新しくお問い合わせください。',
    '종료된 문의입니다. 새 문의를 등록해 주세요.',
    'Yêu cầu này đã đóng. Vui lòng gửi yêu cầu mới.',
  ),
)
export const isIncomplete = refuse(
  translations(
    'Please choose a type and describe your question.',
    '请选择类型并描述您的问题',
    '請選擇類型並描述您的問題',
    '種類を選び、内容をご記入ください。',
    '유형을 선택하고 내용을 입력해 주세요.',
    'Vui lòng chọn loại và mô tả câu hỏi của bạn.',
  ),
)

export const answerNotification = {
  title: translations(
    'Support has answered your ticket',
    '客服已回复您的工单',
    '客服已回覆您的工單',
    'お問い合わせに回答がありました',
    '고객센터가 문의에 답변했습니다',
    'Bộ phận hỗ trợ đã trả lời yêu cầu của bạn',
  ),
  content: translations(
    '<p>You’ll find the answer to ticket {code} under <b>My tickets</b>.</p>',
    '<p>工单 {code} 的回复请前往<b>我的工单</b>查看。</p>',
    '<p>工單 {code} 的回覆請前往<b>我的工單</b>查看。</p>',
    '<p>お問い合わせ{code}への回答は<b>お問い合わせ</b>でご覧ください。</p>',
    '<p>문의 {code}의 답변은 <b>문의 내역</b>에서 확인하세요.</p>',
    '<p>Câu trả lời cho yêu cầu {code} nằm trong mục <b>Yêu cầu hỗ trợ</b>.</p>',
  ),
}
