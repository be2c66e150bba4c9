/**
 * The chat with the exchange's staff is an outside service. Its script finds `supportChat` on the page: commands that
 * have come before it wait in `waiting`, are run in their order, and each later call runs at once.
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
  /** By this a returning visitor is known again. */
  client: [id: string]
  /** The service's own floating button. */
  hideButton: []
  onVisibility: [listener: (state: string) => void]
  start: []
  onReady: [listener: () => void]
  /** Opens the chat. */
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
