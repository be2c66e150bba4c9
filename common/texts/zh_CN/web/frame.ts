/*
 * Chinese texts shared by the web screens: basic buttons, field prompts, upload limits and the
 * notice for a missing page.
 */
import type * as en from '../../en/web/frame'

/**
 * {maxSize} and {max} need their unit, as in "5 MB". videoMax has its limit written out, so a new
 * limit means editing the text.
 */
export const frame: typeof en.frame = {
  // Buttons and fields
  next: '下一步',
  fanhui: '返回',
  plsInput: '请输入',
  qxuanzhe: '请选择',

  // Toasts
  transferInFail: '复制失败，请重试',

  // Uploads
  photo: '图片',
  video: '视频',
  maxPhoto: '图片大小不能超过 {maxSize}',
  videoMax: '视频大小不能超过 20 MB',
  maxLimitFile: '文件大小不能超过 {max}',

  // Missing screens
  noScreen: '页面不存在',
  noScreenInfo: '您当前版本的应用中没有此页面。',
}
