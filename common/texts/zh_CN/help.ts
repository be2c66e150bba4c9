/*
 * Chinese texts of the help center, covering its search prompt, section names, article heading and
 * support notices.
 */
import type * as en from '../en/help'

/**
 * noChat sends readers to the help center by the name held in HelpCenter, so rename both together.
 */
export const help: typeof en.help = {
  // Title of an article
  detail: '详情',

  // Support staff
  customer: '在线客服',
  noChat: '此处暂无在线客服，常见问题可在帮助中心找到答案。',

  HelpCenter: '帮助中心',
  HelpCenterTitle: '您好，有什么可以帮您？',
  pleaseEnterYourQuestion: '请输入您的问题',

  // Sections
  c2cTrade: 'C2C 交易',
  xinshouzhinan: '新手指南',
  jiaoyizhinan: '交易指南',
  bizhongziliao: '币种资料',
  defiHelp: 'DeFi 指南',
}
