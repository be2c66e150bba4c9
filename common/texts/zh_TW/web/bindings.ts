/*
 * Holds the Traditional Chinese texts for changing a phone number or email address and for setting
 * up an authenticator.
 */
import type * as en from '../../en/web/bindings'

/**
 * `{type}` in `modify` takes a noun such as `emailAddress`, which gives "變更信箱", so both must read
 * well together.
 */
export const bindings: typeof en.bindings = {
  // Phone and email
  /** Replaces "{type}" in sentences. */
  emailAddress: '信箱',
  modify: '變更{type}',
  shurshoujyanzm: '請輸入簡訊驗證碼',

  // Authenticator
  shezhigoogle: '設定驗證器',
  googleValidateText:
    '驗證器 App 每 30 秒產生一組新驗證碼，離線也能使用。即使密碼外洩，他人也無法登入您的帳號。',
  noHasGoogle: '還沒有驗證器？',
  downGoogle: '請至手機的應用程式商店下載。',
  googleStep1: '開啟驗證器 App，新增帳號。',
  googleStep2: '用該 App 掃描此 QR 碼。',
  googleStep3: 'App 就在這支手機上？複製金鑰並貼到 App 中。',
  saveSecret: '保存金鑰',
  secretTxt: '手機遺失時，可用此金鑰找回驗證碼。請抄寫下來，並存放在只有您知道的地方。',
  saved: '我已保存金鑰',
  hasGoogleValid: '驗證器已開啟',
  setupGoogle: '登入或提幣時需要輸入驗證碼',
  saveValid: '關閉驗證器',
  denglumima: '登入密碼',
  authenticatorOff: '驗證器已關閉',
}
