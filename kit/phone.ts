/**
 * The device services that the app needs. `kit/browser` implements them for browsers and `kit/testing` for tests; a build for
 * the phone stores brings its own implementation.
 */
export interface Phone {
  readonly system: SystemFacts
  readonly runtime: Runtime
  readonly storage: DeviceStorage
  readonly http: Http
  readonly sockets: Sockets
  readonly network: Network
  readonly clipboard: Clipboard
  readonly keyboard: Keyboard
  readonly haptics: Haptics
  readonly media: Media
  /** Opens an address in the system's browser: `http` and `https` only, anything else does nothing. */
  openOutside(address: string): void
}

/** Read synchronously, from before the first page is rendered. */
export interface SystemFacts {
  readonly platform: 'ios' | 'android'
  readonly osName: string
  readonly osVersion: string
  /** The system's own language tag, such as "zh-Hans-CN"; empty when unknown. */
  readonly osLanguage: string
  readonly appLanguage: string
  readonly brand: string
  readonly model: string
  readonly userAgent: string
  readonly pixelRatio: number
  /** This and the sizes below are CSS pixels. While a tab page is shown, `windowHeight` excludes the tab bar. */
  readonly screenWidth: number
  readonly screenHeight: number
  readonly windowHeight: number
  readonly statusBarHeight: number
  readonly safeAreaBottom: number
}

export interface Runtime {
  readonly appId: string
  /** May never settle: callers need a time limit. */
  installedVersion(): Promise<string>
  /** The link or JSON text that the app was opened with, until the app clears it. */
  launchArguments(): string
  clearLaunchArguments(): void
  lockPortrait(): void
  restart(): void
  /** Called when the app returns to the foreground, not at its start. */
  onForeground(listener: () => void): () => void
  onBackground(listener: () => void): () => void
  /** Downloads a newer package of the app and lets the system verify and install it. `progress` goes from 0 to 1. */
  install(address: string, progress?: (progress: number) => void): Promise<Installation>
}

interface Installation {
  isInstalled: boolean
  reason?: string
}

/** Survives restarts. A missing key reads as an empty text. */
export interface DeviceStorage {
  get(key: string): string
  set(key: string, value: string | number): void
  remove(key: string): void
  /** Called when another browser tab with the app has changed or removed this value. Never called on phones. */
  onChangeInOtherTab(key: string, listener: () => void): void
  /** Resolves once all values set so far are written. */
  settled(): Promise<void>
}

export interface HttpRequest {
  method: string
  url: string
  headers?: Record<string, string>
  /** Encoded by the `Content-Type` header: JSON text, or name=value pairs. */
  body?: Record<string, unknown> | string
  /** Idempotency key: two requests with one key are carried out once. */
  key?: string
  /** Changes nothing on the back end, whatever its method: it may be repeated, and cancelled when aborted. */
  isReadOnly?: boolean
  /** Sent at once, even while many other requests are pending. */
  isUrgent?: boolean
}

export interface HttpResponse {
  /** 0: the request never reached the back end, and never will. */
  status: number
  /** Names in lower case; several `set-cookie` headers are joined by ", " in their order. */
  headers: Record<string, string>
  text: string
}

/**
 * The response to a change, or `underWay`: still being processed; `unknown`: never received, or received by another process;
 * `unanswered`: the back end has given no response and won't any more.
 */
export type ChangeStatus = HttpResponse | 'underWay' | 'unknown' | 'unanswered'

export interface HttpTask {
  /** Resolves with a response of any status. Rejects only without a response. */
  response: Promise<HttpResponse>
  abort(): void
}

export interface FileUpload {
  url: string
  headers?: Record<string, string>
  /** Form fields, sent in this order and followed by the file under the name "file". */
  fields?: Record<string, string>
  file: File
  /** From 0 to 1. */
  progress?(progress: number): void
}

export interface Http {
  send(request: HttpRequest): HttpTask
  /**
   * Returns the outcome of the change with this idempotency key, also of one sent before the app restarted. `url` names its
   * back end, `ageMs` how long ago it was sent; without `ageMs` it may still be in transit. Rejects without a connection.
   */
  changeStatus(url: string, key: string, ageMs?: number): Promise<ChangeStatus>
  upload(upload: FileUpload): HttpTask
}

export interface SocketHandlers {
  open?(): void
  message?(text: string): void
  /** An `error` is always followed by a `close`. */
  error?(): void
  close?(): void
}

export interface SocketConnection {
  readonly isOpen: boolean
  send(text: string): void
  close(): void
}

export interface Sockets {
  open(address: string, handlers: SocketHandlers): SocketConnection
}

export interface NetworkStatus {
  connected: boolean
  type: string
}

export interface Network {
  /** "none" without a network. */
  type(): Promise<string>
  onChange(listener: (status: NetworkStatus) => void): () => void
}

export interface Clipboard {
  write(text: string): Promise<boolean>
  /** Resolves with `undefined` when the clipboard can't be read. */
  read(): Promise<string | undefined>
}

export interface Keyboard {
  hide(): void
  /** Reports the keyboard's height in CSS pixels; 0 once it is closed. */
  onHeight(listener: (height: number) => void): () => void
}

export interface Haptics {
  /** One medium impact where the system supports it, otherwise a short vibration. */
  impact(): void
}

/** Pickers, recorders and the scanner resolve with `undefined` when the user cancels. */
export interface Media {
  pickPicture(): Promise<File | undefined>
  /** From the album or recorded now. */
  pickVideo(): Promise<File | undefined>
  /** With the front camera. */
  recordVideo(): Promise<File | undefined>
  /** Resolves with a JPEG; `quality` is 0 to 100. Rejects files that aren't pictures. */
  compressPicture(picture: File, quality: number): Promise<File>
  /** Saves a picture, given as a data URL, to the album. */
  savePicture(address: string, name: string): Promise<boolean>
  /** Resolves with the text of a QR code from the camera or a picked picture. */
  scanCode(): Promise<string | undefined>
  /** Asks for the permission to use the camera, if the system requires it. False only when it is denied. */
  askForCamera(): Promise<boolean>
  /** Plays a short sound, if the phone allows it at the moment. */
  play(sound: string): void
}

let installedPhone: Phone | undefined

/** Sets the phone that the app runs on. Called once, before any other code of the app; a test may call it again. */
export function usePhone(phone: Phone): void {
  installedPhone = phone
}

export const phone: Phone = {
  get system() {
    return requirePhone().system
  },
  get runtime() {
    return requirePhone().runtime
  },
  get storage() {
    return requirePhone().storage
  },
  get http() {
    return requirePhone().http
  },
  get sockets() {
    return requirePhone().sockets
  },
  get network() {
    return requirePhone().network
  },
  get clipboard() {
    return requirePhone().clipboard
  },
  get keyboard() {
    return requirePhone().keyboard
  },
  get haptics() {
    return requirePhone().haptics
  },
  get media() {
    return requirePhone().media
  },
  openOutside: (address) => requirePhone().openOutside(address),
}

function requirePhone(): Phone {
  if (!installedPhone) throw new Error('usePhone has not been called yet')
  return installedPhone
}
