import { native, text, web } from './way'

export const messages = {
  centre: web('/message'),
  ofOrders: web('/message-ctc'),
  ofSystem: web('/message-system'),
  /** One of them. */
  message: web('/message-detail/:id', { id: text }),
  news: web('/message-list'),
  search: web('/message-search'),
  /** The native list. */
  list: native('/pages/personal/message'),
}
