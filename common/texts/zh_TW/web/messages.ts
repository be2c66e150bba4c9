import type * as en from '../../en/web/messages'

export const messages: typeof en.messages = {
  // The message centre
  messageCenter: '訊息中心',
  'message-system': '系統訊息',
  NewsInformation: '公告中心',
  zaixiankefu: '線上客服',
  clientTalk: '與客服即時溝通',
  infoNULL: '暫無訊息',
  yesterday: '昨天',
  zaixian: '線上',

  // Follows "C2C" without a space
  xiaoxi: ' 訊息',
  messageDetails: '訊息詳情',
  message: {
    detail: {
      toCheck: '查看優惠券',
    },
  },

  // Announcements and search
  chankanxiangqing: '查看詳情',
  inputKey: '搜尋訊息、聊天和公告',
}
