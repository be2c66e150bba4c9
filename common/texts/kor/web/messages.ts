import type * as en from '../../en/web/messages'

export const messages: typeof en.messages = {
  // The message centre
  messageCenter: '알림',
  'message-system': '거래소 알림',
  NewsInformation: '공지사항',
  zaixiankefu: '실시간 상담',
  clientTalk: '상담원과 바로 대화하세요',
  infoNULL: '아직 없습니다',
  yesterday: '어제',
  zaixian: '온라인',

  // Follows "C2C" without a space
  xiaoxi: ' 메시지',
  messageDetails: '알림 내용',
  message: {
    detail: {
      toCheck: '쿠폰 보기',
    },
  },

  // Announcements and search
  chankanxiangqing: '자세히 보기',
  inputKey: '알림, 채팅, 공지 검색',
}
