import { native, oneOf, optional, text, web } from './route'

export const help = {
  tickets: web('/ticket/index'),
  /** `type` is the id of a ticket type. */
  ticketForm: web('/ticket/submit', { type: optional(text) }),
  ticketSent: web('/ticket/success', { id: text }),
  ticket: web('/ticket/detail', { id: text }),
  ticketChat: web('/ticket/reply', { id: text }),

  centre: native('/pages/exchange/help'),
  article: native('/pages/exchange/helpDetail', { articleId: text }),
  support: native('/pages/exchange/customer'),
  /** The same three for links to web pages. */
  centreOnWeb: web('/help'),
  articleOnWeb: web('/helpDetail/:articleId', { articleId: text }),
  supportOnWeb: web('/cs', { noNeedHeader: optional(oneOf('', '1')) }),

  about: web('/about'),
  community: web('/chat'),

  /** Shows an outside page inside the app. */
  outside: native('/pages/exchange/browser', {
    needHeader: optional(oneOf(0, 1)),
    title: optional(text),
    url: text,
  }),
}
