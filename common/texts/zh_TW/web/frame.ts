/*
 * Holds general Traditional Chinese texts for buttons, uploads and missing pages.
 */
import type * as en from '../../en/web/frame'

/**
 * `videoMax` has its limit written out, whereas images and files take theirs from a slot.
 */
export const frame: typeof en.frame = {
  // Buttons and fields
  next: '下一步',
  fanhui: '返回',
  plsInput: '請輸入',
  qxuanzhe: '請選擇',

  // Toasts
  transferInFail: '複製失敗，請再試一次',

  // Uploads
  photo: '圖片',
  video: '影片',
  maxPhoto: '圖片大小不能超過 {maxSize}',
  videoMax: '影片大小不能超過 20 MB',
  maxLimitFile: '檔案大小不能超過 {max}',

  // Missing screens
  noScreen: '頁面不存在',
  noScreenInfo: '您目前版本的 App 中沒有此頁面。',
}
