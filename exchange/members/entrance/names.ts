/** A phone number without its dialling code. */
export const isPhone = (text: string | undefined): text is string => /^\d{5,12}$/.test(text ?? '')

/** Nobody is called more than that, so no more is kept of what somebody claims to be called. */
export const longestName = 100

export const isMail = (text: string | undefined): text is string =>
  (text ?? '').length <= longestName && /^[^\s@]+@[^\s@]+\.[^\s@.]+$/.test(text ?? '')

/** Phones are also written "<dialling code>-<number>"; the number alone names the account. */
export const numberOf = (phone: string) => phone.slice(phone.indexOf('-') + 1)
