/** What a log-in password has to have. The names are those of the texts that say so. */
export const passwordRules = [
  { text: 'passwordRule1', holds: (password: string) => password.length > 7 && password.length < 33 },
  { text: 'passwordRule2', holds: (password: string) => /[a-z]/.test(password) },
  { text: 'passwordRule3', holds: (password: string) => /[A-Z]/.test(password) },
  { text: 'passwordRule4', holds: (password: string) => /[0-9]/.test(password) },
] as const

/** The first rule that a password breaks. */
export const brokenPasswordRule = (password: string) => passwordRules.find(({ holds }) => !holds(password))
