export const messages = {
  // The message centre
  messageCenter: 'Messages',
  'message-system': 'From the exchange',
  NewsInformation: 'News',
  zaixiankefu: 'Live support',
  clientTalk: 'Talk to our staff',
  infoNULL: 'Nothing yet',
  yesterday: 'Yesterday',
  zaixian: 'Online',

  // Follows "C2C" without a space
  xiaoxi: ' messages',
  messageDetails: 'Message',
  message: {
    detail: {
      toCheck: 'See my coupons',
    },
  },

  // Announcements and search
  chankanxiangqing: 'Read more',
  inputKey: 'Messages, chats and news',
}
