/** A phone number without its dialling code. */
export const isPhone = (text: string | undefined): text is string => /^\d{5,12}$/.test(text ?? '')

export const isMail = (text: string | undefined): text is string =>
  (text ?? '').length <= 100 && /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text ?? '')

/** Phones are also written "<dialling code>-<number>"; the number alone names the account. */
export const numberOf = (phone: string) => phone.slice(phone.indexOf('-') + 1)
