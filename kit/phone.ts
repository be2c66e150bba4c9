/**
 * What the app asks of the device. The browser build answers with `kit/browser`, a test with `kit/testing`;
 * a phone build brings its own. Nothing here says how a service is made.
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

/** Known before the first page is laid out, and read synchronously. */
export interface SystemFacts {
  readonly platform: 'ios' | 'android'
  readonly osName: string
  readonly osVersion: string
  /** The system's language as the system writes it, such as "zh-Hans-CN"; empty when it tells none. */
  readonly osLanguage: string
  readonly appLanguage: string
  readonly brand: string
  readonly model: string
  readonly userAgent: string
  readonly pixelRatio: number
  /** All in CSS pixels. The window is the screen less the tab bar while a tab page is shown. */
  readonly screenWidth: number
  readonly screenHeight: number
  readonly windowHeight: number
  readonly statusBarHeight: number
  readonly safeAreaBottom: number
}

export interface Runtime {
  readonly appId: string
  /** The installed version. It may never answer. */
  installedVersion(): Promise<string>
  /** The link or record that the app was opened with, until the app clears it. */
  launchArguments(): string
  clearLaunchArguments(): void
  lockPortrait(): void
  restart(): void
  /** Coming back to the foreground. The app is there when it starts. */
  onForeground(listener: () => void): () => void
  onBackground(listener: () => void): () => void
  /**
   * Fetches a newer package of the app and hands it to the system, which checks whose it is. `progress` goes from 0 to 1.
   */
  install(address: string, progress?: (share: number) => void): Promise<Installation>
}

interface Installation {
  isInstalled: boolean
  /** Why not. */
  reason?: string
}

/** Flat keys kept over restarts. A missing key reads as an empty text. */
export interface DeviceStorage {
  get(key: string): string
  set(key: string, value: string | number): void
  remove(key: string): void
  /** Another tab with the app has changed this value, or removed it. Phones know no tabs. */
  onElsewhere(key: string, listener: () => void): void
  /** Settles once every value written so far lies on the device. */
  settled(): Promise<void>
}

export interface HttpRequest {
  method: string
  url: string
  headers?: Record<string, string>
  /** Encoded by the `Content-Type` header: JSON text, or name=value pairs. */
  body?: Record<string, unknown> | string
  answerAs?: 'text' | 'bytes'
  /** Two requests with one key are one order. */
  key?: string
  /** Changes nothing, whatever its method says: a caller needs no answer that it no longer waits for. */
  isReadOnly?: boolean
  /** Goes out even while many others wait for their answers. */
  overtakes?: boolean
}

export interface HttpAnswer {
  /** 0: the request never left the server, and won't any more. */
  status: number
  /** Names in lower case; several `set-cookie` headers are joined by ", " in their order. */
  headers: Record<string, string>
  text: string
  bytes?: ArrayBuffer
}

/**
 * `unknown`: another process may know it, or it has never come. `unanswered`: the back end has given no answer, and won't
 * any more.
 */
export type ChangeStatus = HttpAnswer | 'underWay' | 'unknown' | 'unanswered'

export interface HttpTask {
  /** Any status is an answer; no answer at all rejects. */
  answer: Promise<HttpAnswer>
  abort(): void
}

export interface FileUpload {
  url: string
  headers?: Record<string, string>
  /** They travel in this order, the file after them under the name "file". */
  fields?: Record<string, string>
  file: File
  /** From 0 to 1. */
  progress?(share: number): void
}

export interface Http {
  send(request: HttpRequest): HttpTask
  /**
   * What has become of the change with this key, maybe sent before the app was started anew. `url` tells to which back end
   * it went, `age` how many ms ago; without it, it may still be on its way. Rejects while there is no connection.
   */
  changeStatus(url: string, key: string, age?: number): Promise<ChangeStatus>
  /** Sends a file as part of a form. */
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
  /** False also when the type is "none". */
  connected: boolean
  type: string
}

export interface Network {
  /** "none" when there is no network. */
  type(): Promise<string>
  onChange(listener: (status: NetworkStatus) => void): () => void
}

export interface Clipboard {
  write(text: string): Promise<boolean>
  /** Nothing when it can't be read. */
  read(): Promise<string | undefined>
}

export interface Keyboard {
  hide(): void
  /** Height in pixels from the bottom of the screen; 0 once it is closed. */
  onHeight(listener: (height: number) => void): () => void
}

export interface Haptics {
  /** One medium impact where the system has them, else a short vibration. */
  impact(): void
}

/** Whatever is asked of the user answers nothing when he gives up. */
export interface Media {
  pickPicture(): Promise<File | undefined>
  /** From the album, or recorded now. */
  pickVideo(): Promise<File | undefined>
  /** Of the user himself. */
  recordVideo(): Promise<File | undefined>
  /** The picture as a JPEG; `quality` goes to 100. Rejects what can't be read as a picture. */
  compressPicture(picture: File, quality: number): Promise<File>
  /** Puts a picture, given as a data address, into the album. */
  savePicture(address: string, name: string): Promise<boolean>
  /** The text of a QR code that the user shows to the camera or picks as a picture. */
  scanCode(): Promise<string | undefined>
  /** May the app use the camera? True also where the user needn't be asked. */
  askForCamera(): Promise<boolean>
  /** Lets a short sound be heard, if the phone allows it at this moment. */
  play(sound: string): void
}

let current: Phone | undefined

/** Puts a phone in place. Called once, before anything else of the app runs; a test may call it again. */
export function usePhone(phone: Phone): void {
  current = phone
}

/** The phone the app runs on. */
export const phone: Phone = {
  get system() {
    return present().system
  },
  get runtime() {
    return present().runtime
  },
  get storage() {
    return present().storage
  },
  get http() {
    return present().http
  },
  get sockets() {
    return present().sockets
  },
  get network() {
    return present().network
  },
  get clipboard() {
    return present().clipboard
  },
  get keyboard() {
    return present().keyboard
  },
  get haptics() {
    return present().haptics
  },
  get media() {
    return present().media
  },
  openOutside: (address) => present().openOutside(address),
}

function present(): Phone {
  if (!current) throw new Error('no phone is in place yet')
  return current
}
