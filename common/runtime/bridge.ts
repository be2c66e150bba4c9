/**
 * The messages between web pages and the native pages around them: `post({ action: 'browser', url } satisfies BridgeMessage)`.
 * The two may have different versions, so names and fields must not change.
 */
import type { Envelope } from '../backend/endpoint'
import type { PendingRequest } from './runtime'
import type { KeyFor } from './deviceStorage'

export interface BridgeMessages {
  /** The page has loaded. The answer is `toPage` if a route is waiting. */
  ready: object
  login: LoginResult
  register: LoginResult
  /** The page has ended the session at the exchange. */
  logout: object
  /** Opens another step of the login in the same web view. */
  replace: {
    page: 'regCode' | 'password'
    type?: 'tel' | 'mail'
    fromType?: number | string
    needNativeHeader?: number
  }

  setStorage: { key: KeyFor<'write'>; content: string | number }
  /** The answer is `methodName(text)`; an empty text for no value. */
  getStorage: { key: KeyFor<'read'>; methodName: keyof PageFunctions }
  getClipboard: { methodName: keyof PageFunctions }
  sendEvent: { eventName: string; params?: Record<string, string | number> }

  /** The exchange doesn't respond. The answer is `lineChecked`, after a `lineChange` if another line works. */
  lineFails: object

  /** `url` is URL-encoded once. */
  browser: { url: string }
  /**
   * Sends a change that must outlive the page. The answer is `moneySent` with the same `id`. An older version of the app doesn't
   * answer; the page then sends the change itself. Only that version reads `kind` and `done`.
   */
  sendMoney: { id: string; endpoint: object; fields: object; kind: ''; done: '' }
  /** Asks for the member's pending changes. The answer is `ordersUnderway`. */
  underway: object
  /** Pairs such as "BTC/USDT". */
  spot: { coin: string }
  contract: { coin: string; couponNo?: string }
  coinCode: { code: string; coinCode: string }
  /** Only sent by outside pages. */
  article: { id: number | string }
  switch: { symbol: string }

  // Files: `idx` comes back with `filePicked` as soon as the user has chosen one, and at the end of the answer.

  /** The answer is `setPhoto` or `photoFail`. */
  photo: { idx: number; callback?: 'setPhoto'; maxLimit?: number }
  /** The answer is `videoUniChange`. */
  camera: object
  /** The answer is `videoUniSuccess` or `videoUniFail`. */
  videoUpload: { maxLimit?: number; type?: string; idx?: number }
  /** `success`, `fail` and `oversize` name the page functions that receive the answer. */
  uploadFile: {
    type: 'image' | 'video'
    maxLimit?: number
    success?: string
    fail?: string
    oversize?: string
    idx?: number
  }
  /** The answer is `acceptCode`; none when the user cancels. */
  scan: object
  /** `src` is the data URL of a PNG. */
  saveImg: { src: string }
  /** `methodName()` is called once the user has granted the permission. */
  requirePermission: { permissionCode: string; methodName: keyof PageFunctions }

  setLanguage: { langCode: string }
  setCurrency: { currency: string }
  setOtcFirst: { value: number }
  checkDodu: object
}

export type BridgeMessage = {
  [Action in keyof BridgeMessages]: { action: Action } & BridgeMessages[Action]
}[keyof BridgeMessages]

export interface LoginResult {
  token: string
  id?: number | string
  key?: string
  /** The `Gift` of a red packet that was paid out at the login, as JSON. */
  redPacketData?: string
  needDirect?: boolean
  /** The web route to open next. */
  toUrl?: string
}

export interface Gift {
  amount: number | string
  coin: string
}

/** Functions on the window of a web page that the native page calls, with their parameters. */
export interface PageFunctions {
  toPage: [route: string, token: string]
  setCookie: [name: string, value: string, days?: number]
  onShow: []
  /** The status of a C2C order has changed. */
  orderMoved: []
  /** 1: connected, 0: no network. */
  networkChange: [state: 0 | 1]
  lineChange: []
  lineChecked: []

  /** `picture` is a data URL. */
  setPhoto: [picture: string, idx: number]
  photoFail: [reason: string, idx?: number]
  /** The user has chosen a file, which is still being read or uploaded. */
  filePicked: [idx: number]
  setUpload: [address: string, type: number]
  videoUniSuccess: [address: string, idx?: number]
  videoUniFail: [reason: string, idx?: number]
  /** A URL that the page can fetch, and the file extension with its dot. */
  videoUniChange: [address: string, extension: string]
  appUploadSuccess: [address: string, idx?: number]
  appUploadFail: [reason: string, idx?: number]
  oversize: [idx?: number]
  acceptCode: [text: string]
  moneySent: [response?: Envelope, id?: string]
  ordersUnderway: [orders: readonly PendingRequest[]]
  startCamera: []
  selectSymbol: [symbol: { symbol: string; code: string }]

  checkVersion: [stored: string]
  getUidKey: [stored: string]
  setLoginInfo: [stored: string]
  initSessionInfo: [stored: string]
  getSearchCoin: [stored: string]
  setUnitType: [stored: string]
  setKlineSetup: [stored: string]
  setOrderConfirm: [stored: string]
  setMarketPing: [stored: string]
  pasterGoogleCode: [copied: string]
  pasterBindGoogleCode: [copied: string]
  pasterCancelGoogleCode: [copied: string]
}

/** The `reason` when a file exceeds `maxLimit`. */
export const maxSizeLimit = 'MaxSizeLimit'
