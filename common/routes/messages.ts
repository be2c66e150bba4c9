/*
 * Web pages here open through `webHost`, while `list` has its own native path; only `message`
 * takes a value.
 */
import { native, text, web } from './route'

export const messages = {
  centre: web('/message'),
  ofOrders: web('/message-ctc'),
  ofSystem: web('/message-system'),
  message: web('/message-detail/:id', { id: text }),
  news: web('/message-list'),
  search: web('/message-search'),
  /** The native list of system messages. */
  list: native('/pages/personal/message'),
}
