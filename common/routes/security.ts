import { native, oneOf, optional, text, web } from './route'

export const security = {
  home: native('/pages/personal/safe'),
  /** Binds a phone number (1) or a mail address (2). */
  bind: web('/bind', { pageType: optional(oneOf('1', '2')), from: optional(text) }),
  /** Shows the bound number or address. With the mode "view" it can be changed. */
  binding: web('/verify/:type/:mode?', { type: oneOf('phone', 'email'), mode: optional(text) }),
  authenticator: web('/google', { from: optional(text) }),
  changePassword: web('/reset'),
  setPassword: web('/setPassword'),
  transactionPassword: web('/tradPassword'),
  closeAccount: web('/logout'),
  closeAccountForm: web('/logout/form', { code: text }),

  identity: web('/kyc', { from: optional(text) }),
  identityDocument: web('/kycForm'),
  identitySteps: web('/kycForm/step', {
    step: text,
    twoCode: text,
    cardType: text,
    idCard: optional(text),
    name: optional(text),
    surname: optional(text),
    country: optional(text),
  }),
}
