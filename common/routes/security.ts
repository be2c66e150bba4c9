import { native, oneOf, optional, text, web } from './way'

/** How an account is protected, and whose it is. */
export const security = {
  home: native('/pages/personal/safe'),
  /** Binds a phone (1) or a mail address (2). */
  bind: web('/bind', { pageType: optional(oneOf('1', '2')), from: optional(text) }),
  /** What is bound; "view" begins to change it. */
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
