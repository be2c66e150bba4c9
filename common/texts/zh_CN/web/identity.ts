/*
 * Chinese wording for identity verification, from the choice of document through the face video to
 * the review and its result.
 */
import type * as en from '../../en/web/identity'

/**
 * recordInfo must keep both bars, which mark where the action and the duration go: with BLINK and
 * 5 seconds it reads "请面对镜头眨眼并录制约5秒的视频". authFail is the result of the verification, while
 * knowFail concerns a face that wasn't recognized and goes with reRecord.
 */
export const identity: typeof en.identity = {
  // Status
  verification: '身份认证',
  identity: '身份',
  uncertified: '未认证',
  certifiedReject: '未通过',
  nohyuany: '原因',
  idTxt: '完成认证后可提高提币额度，并与其他用户进行交易。',
  idVerifyOne: '请准备好身份证或护照，约需 3 分钟。',
  authenticationStart: '开始认证',
  shimshenhe: '审核中',
  certificationInVerificationTipsText: '我们正在审核您的证件，通常在 1 天内完成。',
  shenfenzheng: '身份证',
  huzhao: '护照',

  // Result
  authSuccess: '认证成功',
  authSuccessInfo: '新的额度现已生效。',
  backPersonal: '完成',
  authFail: '认证失败',

  // A video of the face
  recordVideo: '录制一段短视频',
  /** The action replaces the first "|", the duration the second. */
  recordInfo: '请面对镜头|并录制约|的视频',
  BLINK: '眨眼',
  MOUTH: '张嘴',
  NOD: '点头',
  YAW: '左右转头',
  miao: '秒',
  dontHat: '不戴帽子',
  notGlasses: '不戴眼镜',
  brightLight: '光线充足',
  startRecord: '开始录制',
  authLoading: '正在验证视频…',
  knowFail: '未能识别您的面部',
  reRecord: '重新录制',
}
