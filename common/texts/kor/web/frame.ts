/*
 * Korean wording for the frame around screens: navigation, field prompts, upload limits and
 * missing pages.
 */
import type * as en from '../../en/web/frame'

/**
 * plsInput ends with a colon so that any field name can follow without choosing a particle.
 * videoMax states its 20MB directly, unlike maxPhoto.
 */
export const frame: typeof en.frame = {
  // Buttons and fields
  next: '다음',
  fanhui: '뒤로',
  plsInput: '다음을 입력해 주세요: ',
  qxuanzhe: '다음을 선택해 주세요: ',

  // Toasts
  transferInFail: '복사하지 못했습니다. 다시 시도해 주세요.',

  // Uploads
  photo: '사진',
  video: '동영상',
  maxPhoto: '사진은 최대 {maxSize}까지 올릴 수 있습니다',
  videoMax: '동영상은 최대 20MB까지 올릴 수 있습니다',
  maxLimitFile: '파일은 최대 {max}까지 올릴 수 있습니다',

  // Missing screens
  noScreen: '페이지를 찾을 수 없습니다',
  noScreenInfo: '현재 사용 중인 앱 버전에 없는 페이지입니다.',
}
