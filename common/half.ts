import type { Call } from './backend/endpoint'

/** What a screen that both halves show needs of the half that it stands in: `useBills({ call, toast })`. */
export interface Half {
  call: Call
  toast(text: string): void
}
