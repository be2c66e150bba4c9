/*
 * Holds the Korean texts for choosing, resetting and changing the login password, and for the
 * separate transaction password. They only state the rules and check nothing, so a new limit must
 * be changed here as well as where it is enforced.
 */
import type * as en from '../../en/web/passwords'

/**
 * Two lengths apply: passwordRule1 names 8 to 32 characters, while passvail asks for 8 to 12
 * letters and digits. '24hourChecked' needs its quotes because a name can't begin with a digit.
 */
export const passwords: typeof en.passwords = {
  // Choose a password
  createPassword: '새 비밀번호 설정',
  newPassword: '다른 곳에서 쓰지 않는 비밀번호로 정해 주세요',
  zaicishuruxinmima: '새 비밀번호 다시 입력',
  passwordRule1: '8~32자',
  passwordRule2: '영문 소문자 1자 이상',
  passwordRule3: '영문 대문자 1자 이상',
  passwordRule4: '숫자 1자 이상',
  jiaoybuyizhi: '비밀번호가 일치하지 않습니다',

  // Forgotten password
  limit24Hour: '자산 보호를 위해 비밀번호를 재설정하면 24시간 동안 자산을 외부로 보낼 수 없습니다.',
  chongzhimima: '비밀번호 재설정',
  huoquyanzm: '인증 코드 받기',
  backLogin: '로그인으로 돌아가기',

  // Change the password
  changeLoginPwd: '로그인 비밀번호 변경',
  yuanshidenglumima: '현재 비밀번호',
  xindenglumima: '새 비밀번호',
  '24hourChecked': '변경 후 24시간 동안 자산을 외부로 보낼 수 없음을 확인했습니다',
  oldpwd_no_null: '현재 비밀번호를 입력해 주세요',
  newpwd_no_null: '새 비밀번호를 입력해 주세요',
  newandold_no_null: '현재 비밀번호와 다른 비밀번호를 입력해 주세요',
  twopwd_is_diff: '비밀번호가 일치하지 않습니다',
  plsInputCode: '인증 코드를 입력해 주세요',
  qingxuanzhe: '확인란을 선택해 주세요',
  mimxiuggg: '비밀번호가 변경되었습니다',
  setPassword: '로그인 비밀번호 설정',
  noPassword: '현재 인증 코드로 로그인하고 있으며 비밀번호가 없습니다. 계속하려면 비밀번호를 설정해 주세요.',

  // Transaction password
  setTransactionPassword: '거래 비밀번호 설정',
  resetTransactionPassword: '거래 비밀번호 변경',
  shezhizijinmimaTips: '거래 비밀번호는 자산을 보호합니다. 로그인 비밀번호와 다르게 설정해 주세요.',
  oldPassword: '현재 비밀번호',
  quermim: '비밀번호 확인',
  rememberPassword: '비밀번호가 기억났어요',
  passvail: '영문 대문자, 소문자, 숫자를 각각 1자 이상 포함해 8~12자의 영문과 숫자로 입력해 주세요',
  shezhichenggong: '설정되었습니다',
}
