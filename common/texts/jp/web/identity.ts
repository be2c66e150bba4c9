/*
 * Japanese texts for identity verification: its status, its result and the short video of the
 * face.
 */
import type * as en from '../../en/web/identity'

/**
 * With BLINK and 5秒, recordInfo reads まばたきをしながら5秒ほど. The action texts are therefore nouns that fit
 * before をしながら, and a new wording must keep the action ahead of the duration.
 */
export const identity: typeof en.identity = {
  // Status
  verification: '本人確認',
  identity: '本人確認',
  uncertified: '未確認',
  certifiedReject: '承認されませんでした',
  nohyuany: '理由',
  idTxt: '本人確認が済むと、出金上限が上がり、他の会員との取引もできます。',
  idVerifyOne: '身分証明書またはパスポートをご用意ください。3分ほどで完了します。',
  authenticationStart: '始める',
  shimshenhe: '審査中',
  certificationInVerificationTipsText: '書類を確認しています。通常は1日以内に完了します。',
  shenfenzheng: '身分証明書',
  huzhao: 'パスポート',

  // Result
  authSuccess: '本人確認が完了しました',
  authSuccessInfo: '新しい上限が適用されました。',
  backPersonal: '完了',
  authFail: '本人確認できませんでした',

  // A video of the face
  recordVideo: '短い動画を撮影',
  /** The action replaces the first "|", the duration the second. */
  recordInfo: 'カメラに顔を向け、|をしながら|ほど撮影してください。',
  BLINK: 'まばたき',
  MOUTH: '口の開け閉め',
  NOD: 'うなずき',
  YAW: '首を左右に振る動作',
  miao: '秒',
  dontHat: '帽子なし',
  notGlasses: '眼鏡なし',
  brightLight: '明るい場所',
  startRecord: '撮影する',
  authLoading: '動画を確認中…',
  knowFail: 'お顔を確認できませんでした',
  reRecord: 'もう一度撮影',
}
