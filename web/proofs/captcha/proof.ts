/** What a captcha is solved for. A proof counts for nothing else. */
export type Purpose = 'REGISTER' | 'LOGIN1' | 'LOGIN_VERIFY' | 'RESET' | 'BIND' | 'CHANGE' | 'CLOSURE'

/** Says that a person is there. The exchange takes it once. */
export interface Proof {
  text: string
  /** From the exchange's own puzzle, not from the outside captcha service. */
  isPuzzle: boolean
}

/** Has the user solve a captcha for an account; nothing when he doesn't. */
export type Solve = (purpose: Purpose, account: string) => Promise<Proof | undefined>
