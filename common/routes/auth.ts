import { native, oneOf, optional, text, web } from './route'

export const auth = {
  login: web(
    '/login',
    {
      type: optional(oneOf('', 'phone', 'mail')),
      /** 2: login by code. */
      loginType: optional(oneOf('', '2')),
      showLoginTip: optional(text),
      promotionCode: optional(text),
      fromSteps: optional(oneOf('', '1')),
    },
    '/pages/exchange/login',
  ),
  register: web('/register', { promotionCode: optional(text) }, '/pages/exchange/register'),
  /** Asks for the code that was sent. */
  code: web('/regCode', {
    type: oneOf('tel', 'mail'),
    fromType: oneOf(1, 2, 3, 4, 5),
    st: optional(text),
    needNativeHeader: optional(oneOf(0, 1)),
  }),
  password: web('/password', { fromType: optional(text) }),
  forgotten: web('/forget', { pageType: optional(text), needNativeHeader: optional(oneOf(0, 1)) }),
  /** Shown at the start until the user has finished it. */
  guide: native('/pages/start/guide'),
}
