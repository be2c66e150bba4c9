/*
 * Holds the Korean texts for closing an account: what is lost, what still prevents it, and the
 * identity check before the account is closed.
 */
import type * as en from '../../en/web/logout'

/**
 * givesUp must keep {coins}, because the test of the packs compares the placeholders of each text
 * with English. csUs ends with a space, so another text can stand right behind it.
 */
export const logout: typeof en.logout = {
  name: '회원 탈퇴',
  result: '되돌릴 수 없습니다.',
  aftermath1: '더 이상 로그인할 수 없으며 모든 기기에서 로그아웃됩니다.',
  aftermath2: '쿠폰, 보상, 소액 잔액은 사라집니다.',
  aftermath3: '거래 기록을 볼 수 없게 됩니다. 필요한 내용은 미리 저장해 주세요.',
  aftermath4: '휴대폰 번호와 이메일은 새 계정에 사용할 수 있습니다.',
  iknow: '내용을 모두 이해했습니다',

  // Requirements
  resultFail: '아직 탈퇴할 수 없습니다',
  reasonList: '먼저 아래 내용을 처리해 주세요.',
  positions: '보유 중인 포지션이 있습니다.',
  orders: '진행 중인 주문이나 출금이 있습니다.',
  awaited: '진행 중인 주문, 광고, 이의 제기가 있거나 아직 받지 못한 레드 패킷이 있습니다.',
  earnings: '예치 상품에 넣어 둔 자산이 있습니다.',
  assets: '계정에 자산이 남아 있습니다. 먼저 출금해 주세요.',
  locked: '최근 24시간 안에 보안 설정이 변경되었습니다.',
  auditing: '본인 인증 심사가 진행 중입니다.',
  ok: '확인',

  // Confirming the identity
  begin: '본인 확인',
  selectVerify: '코드를 받을 곳을 선택해 주세요',
  csUs: '모두 사용할 수 없나요? ',
  cs: '고객센터 문의',
  confirm: '계속',
  plsUsePhone: '휴대폰으로 코드를 보냅니다',
  plsUseMail: '이메일로 코드를 보냅니다',
  getCode: '코드 보내기',
  loginPassword: '로그인 비밀번호',
  givesUp: '계정에 남아 있는 자산({coins})을 포기하게 됩니다.',
  logoutSuccess: '회원 탈퇴가 완료되었습니다',
}
