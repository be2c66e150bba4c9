/*
 * Supplies the Japanese texts for the help pages and the support chat. None has a placeholder, so
 * they need no values.
 */
import type * as en from '../en/help'

export const help: typeof en.help = {
  // Title of an article
  detail: '詳細',

  // Support staff
  customer: 'チャット相談',
  noChat: 'こちらではチャットをご利用いただけません。よくあるご質問はヘルプをご覧ください。',

  HelpCenter: 'ヘルプ',
  HelpCenterTitle: '何かお困りですか？',
  pleaseEnterYourQuestion: '質問を入力',

  // Sections
  c2cTrade: 'C2C取引',
  xinshouzhinan: 'はじめての方へ',
  jiaoyizhinan: '取引ガイド',
  bizhongziliao: 'コインについて',
  defiHelp: 'DeFi',
}
