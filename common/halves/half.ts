import type { Call } from '../backend/endpoint'
import type { OutboxEntry } from '../backend/outbox'
import { seenIn } from '../texts/seen'

/** The page that a component belongs to, as either half knows it. */
export interface Page {
  /** Is it in front? A pop-up above it doesn't count. Can be watched. */
  isShown(): boolean
  /** Is it in front, and the app as well, so that the user can see it? Can be watched. */
  isSeen(): boolean
  /**
   * The user sees it again: it has been covered, or the app was in the background. What has just been opened asks for
   * everything by itself.
   */
  onReturn(listener: () => void): void
}

/** Where a half keeps what outlives it. A missing key reads as an empty text. */
export interface Storage {
  get(key: string): string
  set(key: string, text: string): void
  remove(key: string): void
}

/** Something that the member has sent, and that has got no answer yet. */
export type Underway = Pick<OutboxEntry, 'path' | 'at'>

/** What each half of the app gives to the parts that both have. */
export interface Half {
  storage: Storage
  call: Call
  /** Says it in passing; no text says nothing. */
  toast(text: string | undefined): void
  usePage(): Page
  memberId(): string | undefined
  /** Calls when another way leads to the exchange: the network is back, or another line is used. */
  onNewWay(listener: () => void): () => void
  underway(): Promise<readonly Underway[]>
  openPage(path: string): void
  /** Into the album of the phone, from its data address. Did it get there? Nothing when the app says so itself. */
  savePicture(picture: string): Promise<boolean | undefined>
  copyText(text: string): Promise<boolean>
  /** What the user has copied last, if it is to be had. */
  pasteText(): Promise<string | undefined>
}

let installed: Half | undefined

/** Each half does this once, at its start. */
export const installHalf = (half: Half): void => void (installed = half)

function half(): Half {
  if (!installed) throw new Error('no half has started (installHalf)')
  return installed
}

/** `kept` says what lies there. */
export const storage = (): Storage => half().storage

/** Asks the exchange. */
export const call: Call = (endpoint, ...fields) => half().call(endpoint, ...fields)

export const toast: Half['toast'] = (text) => half().toast(text)

/** Called in the setup of a page or one of its parts. Native pages also have the `usePage` of the kit, which tells more. */
export const usePage: Half['usePage'] = () => half().usePage()

/** Who is logged in; nothing for a guest, and once a session has ended. Can be watched. */
export const memberId: Half['memberId'] = () => half().memberId()

export const onNewWay: Half['onNewWay'] = (listener) => half().onNewWay(listener)

/** What this member has sent, and nobody knows yet what has become of it. */
export const underway: Half['underway'] = () => half().underway()

/** Opens a native page above this one. */
export const openPage: Half['openPage'] = (path) => half().openPage(path)

export const savePicture: Half['savePicture'] = (picture) => half().savePicture(picture)

/** Onto the clipboard. Did it get there? */
export const copyText: Half['copyText'] = (text) => half().copyText(text)

/** What the user has copied last, as he has seen it. */
export async function pasteText(): Promise<string | undefined> {
  const text = await half().pasteText()
  return text && seenIn(text)
}
