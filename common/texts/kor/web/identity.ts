/*
 * Korean wording for identity verification: its status, the result and the recording of a face
 * video.
 */
import type * as en from '../../en/web/identity'

/**
 * recordInfo must keep exactly two bars, the action's place before the duration's. BLINK, MOUTH,
 * NOD and YAW are noun forms because the word for "motion" follows the first bar; miao is the unit
 * after a number of seconds.
 */
export const identity: typeof en.identity = {
  // Status
  verification: '본인 인증',
  identity: '본인 인증',
  uncertified: '미인증',
  certifiedReject: '승인되지 않음',
  nohyuany: '사유',
  idTxt: '인증을 마치면 출금 한도가 늘어나고 다른 회원과 거래할 수 있습니다.',
  idVerifyOne: '신분증이나 여권을 준비해 주세요. 약 3분이면 됩니다.',
  authenticationStart: '시작하기',
  shimshenhe: '심사 중',
  certificationInVerificationTipsText: '서류를 확인하고 있습니다. 보통 하루 안에 끝납니다.',
  shenfenzheng: '신분증',
  huzhao: '여권',

  // Result
  authSuccess: '본인 인증 완료',
  authSuccessInfo: '이제 새로운 한도가 적용됩니다.',
  backPersonal: '완료',
  authFail: '인증 실패',

  // A video of the face
  recordVideo: '짧은 영상 촬영',
  /** The action replaces the first "|", the duration the second. */
  recordInfo: '카메라를 보며|동작을 하면서|동안 촬영해 주세요.',
  BLINK: '눈 깜빡이기',
  MOUTH: '입 벌리기',
  NOD: '고개 끄덕이기',
  YAW: '고개 좌우로 돌리기',
  miao: '초',
  dontHat: '모자 벗기',
  notGlasses: '안경 벗기',
  brightLight: '밝은 곳',
  startRecord: '촬영하기',
  authLoading: '영상 확인 중…',
  knowFail: '얼굴을 확인하지 못했습니다',
  reRecord: '다시 촬영',
}
