import { refuse } from '../core/context'
import type { Member, Refusal } from '../core/context'

const locked = refuse({
  en: 'For 24 hours after a change of your security settings nothing can leave your account.',
  zh_CN: '修改安全设置后 24 小时内，账户资产不可转出',
  zh_TW: '變更安全設定後 24 小時內，帳戶資產無法轉出',
  jp: 'セキュリティ設定の変更後24時間は、資産を外部へ送れません。',
  kor: '보안 설정 변경 후 24시간 동안 계정에서 자산을 외부로 보낼 수 없습니다.',
  vn: 'Trong 24 giờ sau khi thay đổi cài đặt bảo mật, bạn không thể chuyển tài sản đi.',
})

/** A change of security settings may come from a thief, so the owner gets a day to notice. */
export const withdrawalLock = ({ security }: Member): Refusal | undefined =>
  security.allowWithdrawal ? undefined : locked
