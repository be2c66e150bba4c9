/*
 * Maps the message screens to their paths: all are web pages except `list`.
 */
import { native, web } from './way'

export const messages = {
  centre: web('/message'),
  ofOrders: web('/message-ctc'),
  ofSystem: web('/message-system'),
  news: web('/message-list'),
  search: web('/message-search'),
  /** The native list. */
  list: native('/pages/personal/message'),
}
