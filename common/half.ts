import type { Endpoint, Given, ReplyOf } from './backend/endpoint'

/** What a screen that both halves show needs of the half that it stands in: `useBills({ call, toast })`. */
export interface Half {
  call<E extends Endpoint<unknown>>(endpoint: E, ...fields: Given<E>): Promise<ReplyOf<E>>
  toast(text: string): void
}
