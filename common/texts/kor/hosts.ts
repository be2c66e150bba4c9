import type * as en from '../en/hosts'

export const hosts: typeof en.hosts = {
  // Leaving the registration
  leaveRegister: {
    title: '가입을 그만둘까요?',
    tip: '신규 회원은 최대 {amount}의 혜택을 받을 수 있습니다',
    registerBonus: '회원가입',
    kycBonus: '본인 인증',
    rechargeBonus: '첫 입금',
    tradeBonus: '첫 거래',
    leave: '나가기',
    stay: '계속 가입하기',
  },

  // Payment pages of partners
  shuaxin: '새로고침',

  // New version of the app
  already_new: '최신 버전을 사용 중입니다',
  update: {
    title: '새 버전이 나왔습니다',
    tip: '업데이트 내용',
    now: '지금 업데이트',
    fail: '업데이트하지 못했습니다. 잠시 후 다시 시도해 주세요.',
  },
}
