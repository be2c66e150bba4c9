import type * as en from '../../en/web/messages'

export const messages: typeof en.messages = {
  // The message centre
  messageCenter: '消息中心',
  'message-system': '系统消息',
  NewsInformation: '公告中心',
  zaixiankefu: '在线客服',
  clientTalk: '与客服实时沟通',
  infoNULL: '暂无消息',
  yesterday: '昨天',
  zaixian: '在线',

  // Follows "C2C" without a space
  xiaoxi: ' 消息',
  messageDetails: '消息详情',
  message: {
    detail: {
      toCheck: '查看卡券',
    },
  },

  // Announcements and search
  chankanxiangqing: '查看详情',
  inputKey: '搜索消息、聊天和公告',
}
