/*
 * Holds the Korean texts for changing the phone number or email address of an account; most
 * sentences serve both through {type}.
 */
import type * as en from '../../en/web/verifyP'

/**
 * No particle that depends on the last sound of a word follows {type} directly, so any noun fits.
 */
export const verifyP: typeof en.verifyP = {
  toLogin: '로그인',

  // Changing the phone number or email address
  /** Replaces "{type}" in sentences. */
  phone: '휴대폰 번호',
  tip1: '로그인과 출금 인증 코드를 받는 {type}입니다.',
  tip2: '변경 후에는 새 {type} 정보로 로그인해 주세요.',
  tip3: '자산 보호를 위해 변경 후 24시간 동안 자산을 외부로 보낼 수 없습니다.',
  haveBind: '등록된 {type}',
  labelTip: '여기로 코드를 받을 수 있습니다',
  getCode: '인증 코드 받기',
  cantMobile: '이 번호로 코드를 받을 수 없나요?',
  cantMail: '이 이메일로 코드를 받을 수 없나요?',
  lbNewPhone: '새 휴대폰 번호',
  lbNewEmail: '새 이메일',
  updateTip: '{type} 변경이 완료되었습니다. 다시 로그인해 주세요.',

  cantGoogle: '인증 앱을 사용할 수 없나요?',
}
