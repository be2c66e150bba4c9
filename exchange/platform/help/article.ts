/**
 * An article in one language: paragraphs, and lists of steps. Names of buttons and screens stand in braces, as the texts
 * of the app call them: "{zichan}". So they are always what somebody sees there.
 */
export interface Written {
  title: string
  text: readonly (string | readonly string[])[]
}
