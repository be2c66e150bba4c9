/*
 * Korean wording for changing a phone number or email and for setting up or turning off an
 * authenticator app.
 */
import type * as en from '../../en/web/bindings'

/**
 * With emailAddress in place of {type}, modify reads "이메일 변경". saveValid is the label for turning
 * the authenticator off, whatever its name suggests.
 */
export const bindings: typeof en.bindings = {
  // Phone and email
  /** Replaces "{type}" in sentences. */
  emailAddress: '이메일',
  modify: '{type} 변경',
  shurshoujyanzm: 'SMS 인증 코드 입력',

  // Authenticator
  shezhigoogle: '인증 앱 설정',
  googleValidateText:
    '인증 앱은 오프라인에서도 30초마다 새 코드를 만듭니다. 비밀번호가 유출되어도 다른 사람이 로그인할 수 없습니다.',
  noHasGoogle: '인증 앱이 없으신가요?',
  downGoogle: '휴대폰의 앱 스토어에서 설치해 주세요.',
  googleStep1: '인증 앱을 열고 계정을 추가하세요.',
  googleStep2: '앱으로 이 QR 코드를 스캔하세요.',
  googleStep3: '앱이 이 휴대폰에 있다면 키를 복사해 붙여 넣으세요.',
  saveSecret: '키 보관',
  secretTxt: '휴대폰을 잃어버려도 이 키로 코드를 복구할 수 있습니다. 적어서 본인만 아는 곳에 보관해 주세요.',
  saved: '키를 보관했습니다',
  hasGoogleValid: '인증 앱이 켜져 있습니다',
  setupGoogle: '로그인하거나 출금할 때 코드를 확인합니다',
  saveValid: '인증 앱 끄기',
  denglumima: '로그인 비밀번호',
  authenticatorOff: '인증 앱을 껐습니다',
}
