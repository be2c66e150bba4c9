/**
 * What pages of the web half and the native pages around them say to each other. Both ends take names and fields from
 * here: `post({ action: 'browser', url } satisfies BridgeMessage)`.
 */
import type { Envelope } from '../backend/endpoint'
import type { PendingRequest } from './runtime'
import type { KeyFor } from './deviceStorage'

/** From a page to the native page around it, by `action`. */
export interface BridgeMessages {
  /** A route that waits can be opened now; the answer is `toPage`. */
  ready: object
  /** A log-in or registration has succeeded. */
  login: LoginResult
  register: LoginResult
  /** The page has ended the session at the exchange. */
  logout: object
  /** Opens another step of the same log-in in the same web view. */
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

  /** The exchange doesn't answer. The answer is `lineChecked`, and before it `lineChange` if another line does. */
  lineFails: object

  /** The address is encoded once. */
  browser: { url: string }
  /**
   * A change that outlives the page. The answer is `moneySent` with the same `id`; without an answer, it comes from an app that
   * was opened before the last update, and the page sends it by itself. `kind` and `done` are for that one.
   */
  sendMoney: { id: string; endpoint: object; fields: object; kind: ''; done: '' }
  /** What has the member sent that has got no answer yet? The answer is `ordersUnderway`. */
  underway: object
  /** Pairs such as "BTC/USDT". */
  spot: { coin: string }
  contract: { coin: string; couponNo?: string }
  coinCode: { code: string; coinCode: string }
  /** Sent by outside pages alone. */
  article: { id: number | string }
  switch: { symbol: string }

  // A page that asks for a file under a number hears `filePicked` with it as soon as there is one, and finds it at the
  // end of the answer.

  /** The answer is `setPhoto` or `photoFail`. */
  photo: { idx: number; callback?: 'setPhoto'; maxLimit?: number }
  /** The answer is `videoUniChange`. */
  camera: object
  /** The answer is `videoUniSuccess` or `videoUniFail`. */
  videoUpload: { maxLimit?: number; type?: string; idx?: number }
  /** The page names the functions that take the answer. */
  uploadFile: {
    type: 'image' | 'video'
    maxLimit?: number
    success?: string
    fail?: string
    oversize?: string
    idx?: number
  }
  /** The answer is `acceptCode`; none when the user gives up. */
  scan: object
  /** A PNG picture as a data address. */
  saveImg: { src: string }
  /** `methodName()` is called once the permission is given. */
  requirePermission: { permissionCode: string; methodName: keyof PageFunctions }

  setLanguage: { langCode: string }
  setCurrency: { currency: string }
  setOtcFirst: { value: number }
  checkDodu: object
}

export type BridgeMessage = {
  [Action in keyof BridgeMessages]: { action: Action } & BridgeMessages[Action]
}[keyof BridgeMessages]

/** The session of a member who has just logged in, and where he wants to go. */
export interface LoginResult {
  token: string
  id?: number | string
  key?: string
  /** What a red packet has brought at the log-in, as JSON text of a `Gift`. */
  redPacketData?: string
  needDirect?: boolean
  /** A web route, opened next. */
  toUrl?: string
}

export interface Gift {
  amount: number | string
  coin: string
}

/** Functions that a page puts on its window for the app to call, with what they are given. */
export interface PageFunctions {
  toPage: [route: string, token: string]
  setCookie: [name: string, value: string, days?: number]
  onShow: []
  /** Something has happened in an order between members. */
  orderMoved: []
  /** 1 connected, 0 without a network. */
  networkChange: [state: 0 | 1]
  /** Requests go out over another line from now on. */
  lineChange: []
  lineChecked: []

  /** A picture as a data address. */
  setPhoto: [picture: string, idx: number]
  photoFail: [reason: string, idx?: number]
  /** The member has chosen one. It may take its time until it is here. */
  filePicked: [idx: number]
  setUpload: [address: string, type: number]
  videoUniSuccess: [address: string, idx?: number]
  videoUniFail: [reason: string, idx?: number]
  /** An address that the page can fetch, and the file's extension with its dot. */
  videoUniChange: [address: string, extension: string]
  appUploadSuccess: [address: string, idx?: number]
  appUploadFail: [reason: string, idx?: number]
  oversize: [idx?: number]
  acceptCode: [text: string]
  moneySent: [answer?: Envelope, id?: string]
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

/** The reason of a failed upload whose file was larger than the page allows. */
export const maxSizeLimit = 'MaxSizeLimit'
