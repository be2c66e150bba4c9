/*
 * Holds the Traditional Chinese texts of identity verification: its status, its result and the
 * recording of a face video.
 */
import type * as en from '../../en/web/identity'

/**
 * `recordInfo` must keep exactly two bars, with the action before the duration: `BLINK` and "5秒"
 * turn it into "請面對鏡頭眨眼並錄製約5秒的影片". A translation that needs the opposite order wouldn't fit.
 */
export const identity: typeof en.identity = {
  // Status
  verification: '身分認證',
  identity: '身分',
  uncertified: '未認證',
  certifiedReject: '未通過',
  nohyuany: '原因',
  idTxt: '完成認證後可提高提幣額度，並與其他用戶進行交易。',
  idVerifyOne: '請準備好身分證或護照，約需 3 分鐘。',
  authenticationStart: '開始認證',
  shimshenhe: '審核中',
  certificationInVerificationTipsText: '我們正在審核您的證件，通常在 1 天內完成。',
  shenfenzheng: '身分證',
  huzhao: '護照',

  // Result
  authSuccess: '認證成功',
  authSuccessInfo: '新的額度現已生效。',
  backPersonal: '完成',
  authFail: '認證失敗',

  // A video of the face
  recordVideo: '錄製一段短影片',
  /** The action replaces the first "|", the duration the second. */
  recordInfo: '請面對鏡頭|並錄製約|的影片',
  BLINK: '眨眼',
  MOUTH: '張嘴',
  NOD: '點頭',
  YAW: '左右轉頭',
  miao: '秒',
  dontHat: '不戴帽子',
  notGlasses: '不戴眼鏡',
  brightLight: '光線充足',
  startRecord: '開始錄製',
  authLoading: '正在驗證影片…',
  knowFail: '未能辨識您的臉部',
  reRecord: '重新錄製',
}
