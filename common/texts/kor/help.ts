/*
 * Korean texts for the help center, its sections and live support.
 */
import type * as en from '../en/help'

/**
 * noChat points to the help center, so its wording should match HelpCenter.
 */
export const help: typeof en.help = {
  // Title of an article
  detail: '상세',

  // Support staff
  customer: '실시간 상담',
  noChat: '여기서는 실시간 상담을 이용할 수 없습니다. 자주 묻는 질문은 도움말 센터에서 확인해 주세요.',

  HelpCenter: '도움말 센터',
  HelpCenterTitle: '무엇을 도와드릴까요?',
  pleaseEnterYourQuestion: '질문을 입력하세요',

  // Sections
  c2cTrade: 'C2C 거래',
  xinshouzhinan: '시작하기',
  jiaoyizhinan: '거래 가이드',
  bizhongziliao: '코인 정보',
  defiHelp: 'DeFi',
}
