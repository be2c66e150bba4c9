import type * as en from '../../en/web/messages'

export const messages: typeof en.messages = {
  // The message centre
  messageCenter: 'メッセージ',
  'message-system': '取引所からのメッセージ',
  NewsInformation: 'お知らせ',
  zaixiankefu: 'チャット相談',
  clientTalk: '担当者に直接相談できます',
  infoNULL: 'まだありません',
  yesterday: '昨日',
  zaixian: 'オンライン',

  // Follows "C2C" without a space
  xiaoxi: 'メッセージ',
  messageDetails: 'メッセージ',
  message: {
    detail: {
      toCheck: 'クーポンを見る',
    },
  },

  // Announcements and search
  chankanxiangqing: '詳しく見る',
  inputKey: 'メッセージ、チャット、お知らせ',
}
