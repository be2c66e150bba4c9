/**
 * A page may neither set `Cookie` and `user-agent` nor read `Set-Cookie`, so its requests travel as data to the
 * process that serves the app. This is what the two say to each other.
 */
export interface RelayedRequest {
  method: string
  url: string
  headers: Record<string, string>
  body?: string
}

/** Comes as `relayHeader` of the relay's answer, whose body is the body of the answer itself. */
export interface RelayedAnswer {
  status: number
  headers: Record<string, string>
}

/** Missing when nobody answered. */
export const relayHeader = 'relayed-answer'

export const packAnswer = (answer: RelayedAnswer) => encodeURIComponent(JSON.stringify(answer))
export const unpackAnswer = (text: string) => JSON.parse(decodeURIComponent(text)) as RelayedAnswer
