export const passwordRules = [
  { text: 'passwordRule1', holds: (password: string) => password.length > 7 && password.length < 33 },
  { text: 'passwordRule2', holds: (password: string) => /[a-z]/.test(password) },
  { text: 'passwordRule3', holds: (password: string) => /[A-Z]/.test(password) },
  { text: 'passwordRule4', holds: (password: string) => /[0-9]/.test(password) },
] as const

export const brokenPasswordRule = (password: string) => passwordRules.find(({ holds }) => !holds(password))

/** 8 to 12 letters and digits, with at least one upper-case letter, one lower-case letter and one digit. */
export const isTransactionPassword = (password: string): boolean =>
  /^(?=.*[A-Z])(?=.*[a-z])(?=.*\d)[A-Za-z\d]{8,12}$/.test(password)
