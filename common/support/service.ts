/**
 * The object that the script of the outside chat service reads. Commands given before the script has loaded wait in
 * `waiting`.
 */
export interface SupportChat {
  (...command: Command): void
  waiting?: Command[]
}

export type Command = { [Name in keyof ChatCommands]: [Name, ...ChatCommands[Name]] }[keyof ChatCommands]

interface ChatCommands {
  /** The account of the exchange there: 32 hex digits. */
  enterprise: [id: string]
  /** Without it the chat speaks simplified Chinese. */
  language: [code: string]
  visitor: [facts: VisitorFacts]
  /** Recognises a returning visitor. */
  client: [id: string]
  hideButton: []
  onVisibility: [listener: (state: string) => void]
  start: []
  onReady: [listener: () => void]
  show: []
}

interface VisitorFacts {
  name?: string
  uid?: string
  contact: string
  comment: string
}

declare global {
  interface Window {
    supportChat?: SupportChat
  }
}
