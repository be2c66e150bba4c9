/*
 * Holds the wording of messages about a member's account, such as a passed identity check, a sent
 * withdrawal or a changed password, each as a plain title and a content in HTML paragraphs. The
 * position of an argument decides its language: English, simplified Chinese, traditional Chinese,
 * Japanese, Korean, Vietnamese. Names in braces such as {sum} stay in the texts here, so whoever
 * sends a message has to supply the values. Nothing depends on a member; the table is built once
 * when the module loads.
 */
import { translations } from './core/wording'

/**
 * Shared by the notices about a new password and about new security settings, so an edit here
 * changes both. The text therefore doesn't name what was changed and leaves that to the title.
 * This constant locks nothing itself: the 24 hours are mere wording, repeated in all six
 * languages, and have to agree with the rule that holds withdrawals back.
 */
const withdrawalsLocked = translations(
  '<p>Nothing can leave your account for 24 hours. If it wasn’t you who changed it, write to support at once.</p>',
  '<p>24 小时内账户资产无法转出。如非本人操作，请立即联系客服。</p>',
  '<p>24 小時內帳戶資產無法轉出。如非本人操作，請立即聯絡客服。</p>',
  '<p>今後24時間は資産を外部へ送れません。心当たりがない場合は、すぐにサポートへご連絡ください。</p>',
  '<p>앞으로 24시간 동안 자산을 외부로 보낼 수 없습니다. 본인이 변경하지 않았다면 즉시 고객센터에 문의하세요.</p>',
  '<p>Trong 24 giờ tới, bạn không thể chuyển tài sản đi. Nếu không phải bạn đổi, hãy liên hệ hỗ trợ ngay.</p>',
)

/**
 * The braces tell which values a notice needs: papersRefused takes reason, withdrawalSent takes
 * sum and address, purchaseToPay takes sum, money and order, and the other four take none. A
 * placeholder must be spelled the same in all six languages, but may stand anywhere: the Japanese
 * title of withdrawalSent begins with {sum}, the English one has it in the middle.
 */
export const accountNotifications = {
  papersPassed: {
    title: translations(
      'Your identity is verified',
      '您的身份认证已通过',
      '您的身分認證已通過',
      '本人確認が完了しました',
      '본인 인증이 완료되었습니다',
      'Danh tính của bạn đã được xác minh',
    ),
    content: translations(
      '<p>Your documents have been checked. The limits for unverified members no longer apply to you.</p>',
      '<p>您的证件已审核通过，未认证用户的限额已解除。</p>',
      '<p>您的證件已審核通過，未認證用戶的限額已解除。</p>',
      '<p>書類の審査が完了し、未確認の方に適用される上限が解除されました。</p>',
      '<p>서류 심사가 완료되어 미인증 회원에게 적용되던 한도가 해제되었습니다.</p>',
      '<p>Giấy tờ của bạn đã được duyệt. Các hạn mức dành cho tài khoản chưa xác minh đã được gỡ bỏ.</p>',
    ),
  },
  papersRefused: {
    title: translations(
      'Your documents were not accepted',
      '您的身份认证未通过',
      '您的身分認證未通過',
      '本人確認を完了できませんでした',
      '본인 인증이 반려되었습니다',
      'Giấy tờ của bạn chưa được chấp nhận',
    ),
    content: translations(
      '<p>{reason}</p><p>You can send new pictures at any time.</p>',
      '<p>{reason}</p><p>您可以随时重新提交照片。</p>',
      '<p>{reason}</p><p>您可以隨時重新提交照片。</p>',
      '<p>{reason}</p><p>画像はいつでも再提出できます。</p>',
      '<p>{reason}</p><p>사진은 언제든지 다시 제출할 수 있습니다.</p>',
      '<p>{reason}</p><p>Bạn có thể gửi lại ảnh bất cứ lúc nào.</p>',
    ),
  },
  withdrawalSent: {
    title: translations(
      'Your withdrawal of {sum} was sent',
      '您的 {sum} 提币已转出',
      '您的 {sum} 提幣已轉出',
      '{sum}の出金を送信しました',
      '{sum} 출금이 전송되었습니다',
      'Lệnh rút {sum} đã được gửi đi',
    ),
    content: translations(
      '<p>The coins are on their way to {address}. The withdrawal’s own page leads to the transaction.</p>',
      '<p>资产正在转往 {address}，可在提币详情中查看链上交易。</p>',
      '<p>資產正在轉往 {address}，可在提幣詳情中查看鏈上交易。</p>',
      '<p>{address}へ送金中です。取引は出金の詳細から確認できます。</p>',
      '<p>{address} 주소로 전송 중입니다. 거래는 출금 상세에서 확인할 수 있습니다.</p>',
      '<p>Coin đang được gửi đến {address}. Xem giao dịch trong chi tiết lệnh rút.</p>',
    ),
  },
  secondPhone: {
    title: translations(
      'A new device has logged in',
      '新设备登录提醒',
      '新裝置登入提醒',
      '新しい端末でログインがありました',
      '새 기기에서 로그인했습니다',
      'Có thiết bị mới đăng nhập',
    ),
    content: translations(
      '<p>Somebody has logged in to your account on another device. If that wasn’t you, change your password at once: it logs all devices out.</p>',
      '<p>您的账号已在另一台设备上登录。如非本人操作，请立即修改密码，所有设备将自动退出登录。</p>',
      '<p>您的帳號已在另一台裝置上登入。如非本人操作，請立即修改密碼，所有裝置將自動登出。</p>',
      '<p>別の端末からアカウントにログインがありました。心当たりがない場合は、すぐにパスワードを変更してください。すべての端末がログアウトされます。</p>',
      '<p>다른 기기에서 계정에 로그인했습니다. 본인이 아니라면 즉시 비밀번호를 변경하세요. 모든 기기에서 로그아웃됩니다.</p>',
      '<p>Tài khoản của bạn vừa đăng nhập trên thiết bị khác. Nếu không phải bạn, hãy đổi mật khẩu ngay: mọi thiết bị sẽ bị đăng xuất.</p>',
    ),
  },
  newPassword: {
    title: translations(
      'Your password was changed',
      '您的登录密码已修改',
      '您的登入密碼已修改',
      'パスワードが変更されました',
      '비밀번호가 변경되었습니다',
      'Mật khẩu của bạn đã được thay đổi',
    ),
    content: withdrawalsLocked,
  },
  newSecuritySettings: {
    title: translations(
      'Your security settings were changed',
      '您的安全设置已修改',
      '您的安全設定已變更',
      'セキュリティ設定が変更されました',
      '보안 설정이 변경되었습니다',
      'Cài đặt bảo mật của bạn đã được thay đổi',
    ),
    content: withdrawalsLocked,
  },
  purchaseToPay: {
    title: translations(
      'Your purchase of {sum} is waiting for your payment',
      '您购买的 {sum} 待付款',
      '您購買的 {sum} 待付款',
      '{sum}の購入：お支払い待ちです',
      '{sum} 구매: 결제를 기다리고 있습니다',
      'Đơn mua {sum} đang chờ bạn thanh toán',
    ),
    content: translations(
      '<p>Pay {money} for order {order}. You’ll find it among your orders. An order that isn’t paid in time is cancelled.</p>',
      '<p>订单 {order} 应付 {money}，请在订单记录中完成付款，逾期将自动取消。</p>',
      '<p>訂單 {order} 應付 {money}，請在訂單紀錄中完成付款，逾期將自動取消。</p>',
      '<p>注文{order}のお支払い額は{money}です。注文履歴からお支払いください。期限を過ぎるとキャンセルされます。</p>',
      '<p>주문 {order}의 결제 금액은 {money}입니다. 주문 내역에서 결제해 주세요. 기한이 지나면 자동 취소됩니다.</p>',
      '<p>Đơn {order} cần thanh toán {money}. Hãy thanh toán trong lịch sử đơn; đơn quá hạn sẽ bị hủy.</p>',
    ),
  },
}
