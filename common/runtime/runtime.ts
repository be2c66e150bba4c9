import type { Call } from '../backend/endpoint'
import type { OutboxEntry } from '../backend/outboxEntries'
import { cleanText } from '../texts/cleanInput'

/** `isShown` and `isSeen` are reactive. */
export interface PageVisibility {
  /** Whether no other page covers it. Pop-ups don't count. */
  isShown(): boolean
  /** Whether it is shown and the app is in the foreground. */
  isSeen(): boolean
  /** Calls the listener when the user sees the page again, but not when it opens. */
  onReturn(listener: () => void): void
}

/** Persistent storage. A missing key reads as an empty text. */
export interface Storage {
  get(key: string): string
  set(key: string, text: string): void
  remove(key: string): void
}

export type PendingRequest = Pick<OutboxEntry, 'path' | 'at'>

/** What the shell and the web app each provide to the shared code. */
export interface AppRuntime {
  storage: Storage
  call: Call
  /** Shows nothing without a text. */
  toast(text: string | undefined): void
  usePageVisibility(): PageVisibility
  memberId(): string | undefined
  /** Calls the listener when the network is back or the line has changed. */
  onReconnect(listener: () => void): () => void
  pendingRequests(): Promise<readonly PendingRequest[]>
  openPage(path: string): void
  /** Saves a data URL to the photo album. Resolves with whether it has succeeded, or with nothing if the app shows that itself. */
  savePicture(dataUrl: string): Promise<boolean | undefined>
  copyText(text: string): Promise<boolean>
  /** Resolves with nothing if the clipboard can't be read. */
  pasteText(): Promise<string | undefined>
}

let installed: AppRuntime | undefined

export const installRuntime = (runtime: AppRuntime): void => void (installed = runtime)

function runtime(): AppRuntime {
  if (!installed) throw new Error('no runtime is installed')
  return installed
}

/** Prefer `deviceStorage`, which knows each value's type. */
export const storage = (): Storage => runtime().storage

export const call: Call = (endpoint, ...fields) => runtime().call(endpoint, ...fields)

export const toast: AppRuntime['toast'] = (text) => runtime().toast(text)

/** Call it in the setup of a page or one of its components. */
export const usePageVisibility: AppRuntime['usePageVisibility'] = () => runtime().usePageVisibility()

/** Returns nothing for a guest or after the session has ended. Reactive. */
export const memberId: AppRuntime['memberId'] = () => runtime().memberId()

export const onReconnect: AppRuntime['onReconnect'] = (listener) => runtime().onReconnect(listener)

export const pendingRequests: AppRuntime['pendingRequests'] = () => runtime().pendingRequests()

export const openPage: AppRuntime['openPage'] = (path) => runtime().openPage(path)

export const savePicture: AppRuntime['savePicture'] = (dataUrl) => runtime().savePicture(dataUrl)

export const copyText: AppRuntime['copyText'] = (text) => runtime().copyText(text)

export async function pasteText(): Promise<string | undefined> {
  const text = await runtime().pasteText()
  return text && cleanText(text)
}
