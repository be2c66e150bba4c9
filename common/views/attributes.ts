/**
 * Describes the attributes and listeners that a page can set on a field, all optional, with most
 * values narrowed to fixed choices.
 */
export interface FieldAttributes {
  type?: 'text' | 'tel' | 'email' | 'password'
  inputmode?: 'numeric' | 'tel' | 'email'
  autocomplete?: string
  enterkeyhint?: 'go' | 'next' | 'search'
  maxlength?: number | string
  autocapitalize?: 'off'
  autocorrect?: 'off'
  spellcheck?: 'false'
  pattern?: string
  /** See `TextField`. */
  isWrong?: boolean
  onFocus?: () => void
  onBlur?: () => void
}
