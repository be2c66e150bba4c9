/*
 * Traditional Chinese wording for the help center and its sections.
 */
import type * as en from '../en/help'

/**
 * noChat covers the case that no support staff can be reached, and points to the help center
 * instead.
 */
export const help: typeof en.help = {
  // Title of an article
  detail: '詳情',

  // Support staff
  customer: '線上客服',
  noChat: '此處暫無線上客服，常見問題可在幫助中心找到答案。',

  HelpCenter: '幫助中心',
  HelpCenterTitle: '您好，有什麼可以幫您？',
  pleaseEnterYourQuestion: '請輸入您的問題',

  // Sections
  c2cTrade: 'C2C 交易',
  xinshouzhinan: '新手指南',
  jiaoyizhinan: '交易指南',
  bizhongziliao: '幣種資料',
  defiHelp: 'DeFi 指南',
}
