import type { Call } from '../backend/endpoint'
import type { OutboxEntry } from '../backend/outbox'
import { cleanText } from '../texts/cleanInput'

/** The page that a component belongs to, as either half knows it. */
export interface PageVisibility {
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
export type PendingRequest = Pick<OutboxEntry, 'path' | 'at'>

/** What each half of the app gives to the parts that both have. */
export interface AppRuntime {
  storage: Storage
  call: Call
  /** Says it in passing; no text says nothing. */
  toast(text: string | undefined): void
  usePageVisibility(): PageVisibility
  memberId(): string | undefined
  /** Calls when another way leads to the exchange: the network is back, or another line is used. */
  onReconnect(listener: () => void): () => void
  pendingRequests(): Promise<readonly PendingRequest[]>
  openPage(path: string): void
  /** Into the album of the phone, from its data address. Did it get there? Nothing when the app says so itself. */
  savePicture(picture: string): Promise<boolean | undefined>
  copyText(text: string): Promise<boolean>
  /** What the user has copied last, if it is to be had. */
  pasteText(): Promise<string | undefined>
}

let installed: AppRuntime | undefined

/** Each half does this once, at its start. */
export const installRuntime = (half: AppRuntime): void => void (installed = half)

function runtime(): AppRuntime {
  if (!installed) throw new Error('no runtime was installed')
  return installed
}

/** `deviceStorage` says what lies there. */
export const storage = (): Storage => runtime().storage

/** Asks the exchange. */
export const call: Call = (endpoint, ...fields) => runtime().call(endpoint, ...fields)

export const toast: AppRuntime['toast'] = (text) => runtime().toast(text)

/** Called in the setup of a page or one of its parts. Native pages also have the `usePageVisibility` of the kit, which tells more. */
export const usePageVisibility: AppRuntime['usePageVisibility'] = () => runtime().usePageVisibility()

/** Who is logged in; nothing for a guest, and once a session has ended. Can be watched. */
export const memberId: AppRuntime['memberId'] = () => runtime().memberId()

export const onReconnect: AppRuntime['onReconnect'] = (listener) => runtime().onReconnect(listener)

/** What this member has sent, and nobody knows yet what has become of it. */
export const pendingRequests: AppRuntime['pendingRequests'] = () => runtime().pendingRequests()

/** Opens a native page above this one. */
export const openPage: AppRuntime['openPage'] = (path) => runtime().openPage(path)

export const savePicture: AppRuntime['savePicture'] = (picture) => runtime().savePicture(picture)

/** Onto the clipboard. Did it get there? */
export const copyText: AppRuntime['copyText'] = (text) => runtime().copyText(text)

/** What the user has copied last, as he has seen it. */
export async function pasteText(): Promise<string | undefined> {
  const text = await runtime().pasteText()
  return text && cleanText(text)
}
