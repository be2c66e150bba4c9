/*
 * Korean wording for logging in, registering, choosing a country code and entering a verification
 * code.
 */
import type * as en from '../../en/web/entrance'

/**
 * The consent line is assembled from pieces: registerTipsText, termsOfService, and,
 * privacyPolicyAndStatement give "가입하면 다음 내용에 동의하게 됩니다: 이용약관, 개인정보 처리방침". The spaces at the ends
 * of the first and third pieces keep the parts from running together.
 */
export const entrance: typeof en.entrance = {
  // Log in and register
  phone: '휴대폰',
  shurshoujhm: '휴대폰 번호 입력',
  please_write_email: '이메일 주소 입력',
  password: '비밀번호',
  please_write_pwd: '비밀번호 입력',
  showPassword: '비밀번호 표시',
  forgotpassword: '비밀번호를 잊으셨나요',
  notHaveAnAccount: '아직 계정이 없으신가요?',
  haveAnAccount: '이미 계정이 있으신가요?',
  verifyCodeLogin: '인증 코드로 로그인',
  passwordLogin: '비밀번호로 로그인',
  yaoqingma: '초대 코드',
  xuantian: '선택',
  registerTipsText: '가입하면 다음 내용에 동의하게 됩니다: ',
  termsOfService: '이용약관',
  and: ', ',
  privacyPolicyAndStatement: '개인정보 처리방침',
  needLoginTip: '계속하려면 로그인해 주세요',
  shoujhaomashur: '휴대폰 번호를 입력해 주세요',
  emailisnull: '이메일 주소를 입력해 주세요',
  shurzhengqyoux: '올바른 이메일 주소를 입력해 주세요',
  loginpwd_no_null: '비밀번호를 입력해 주세요',
  haveRegister: '이미 가입된 {type}입니다. 로그인할까요?',

  // Country or region of a phone number
  chooseCountry: '국가 또는 지역 선택',
  searchCountry: '이름 또는 국가번호로 검색',
  noCountry: '해당하는 국가 또는 지역이 없습니다',

  // Verification code
  sendRegCodeTo: '보낸 곳: ',
  receiveReg: '코드를 받지 못하셨나요?',
  delayGetRegCode: '잠시 후에 코드를 다시 요청해 주세요',
}
