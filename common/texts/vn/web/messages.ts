/*
 * Provides Vietnamese texts for the message centre, its conversations, announcements and search.
 */
import type * as en from '../../en/web/messages'

/**
 * The leading space in xiaoxi makes the joined title read "C2C – tin nhắn". The nesting of
 * message.detail is part of the key and must be kept.
 */
export const messages: typeof en.messages = {
  // The message centre
  messageCenter: 'Tin nhắn',
  'message-system': 'Từ sàn giao dịch',
  NewsInformation: 'Thông báo',
  zaixiankefu: 'Hỗ trợ trực tuyến',
  clientTalk: 'Trò chuyện với nhân viên',
  infoNULL: 'Chưa có gì',
  yesterday: 'Hôm qua',
  zaixian: 'Online',

  // Follows "C2C" without a space
  xiaoxi: ' – tin nhắn',
  messageDetails: 'Tin nhắn',
  message: {
    detail: {
      toCheck: 'Xem phiếu ưu đãi',
    },
  },

  // Announcements and search
  chankanxiangqing: 'Xem chi tiết',
  inputKey: 'Tin nhắn, trò chuyện, thông báo',
}
