import { native, oneOf, optional, text, web } from './way'

export const auth = {
  login: web(
    '/login',
    {
      type: optional(oneOf('', 'phone', 'mail')),
      /** 2: by code. */
      loginType: optional(oneOf('', '2')),
      showLoginTip: optional(text),
      promotionCode: optional(text),
      fromSteps: optional(oneOf('', '1')),
    },
    '/pages/exchange/login',
  ),
  register: web('/register', { promotionCode: optional(text) }, '/pages/exchange/register'),
  /** The code that was sent: for what, and how. */
  code: web('/regCode', {
    type: oneOf('tel', 'mail'),
    fromType: oneOf(1, 2, 3, 4, 5),
    st: optional(text),
    needNativeHeader: optional(oneOf(0, 1)),
  }),
  password: web('/password', { fromType: optional(text) }),
  forgotten: web('/forget', { pageType: optional(text), needNativeHeader: optional(oneOf(0, 1)) }),
  /** Above the tabs; the app starts on it as long as the user hasn't passed it. */
  guide: native('/pages/start/guide'),
}
