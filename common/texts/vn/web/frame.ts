/*
 * Provides general Vietnamese texts for buttons, prompts, uploads and screens that can't be found.
 */
import type * as en from '../../en/web/frame'

/**
 * The prompts plsInput and qxuanzhe end in a space because a field name follows. The 20 MB in
 * videoMax is part of the text, unlike {maxSize} and {max}, so a new video limit needs an edit
 * here.
 */
export const frame: typeof en.frame = {
  // Buttons and fields
  next: 'Tiếp tục',
  fanhui: 'Quay lại',
  plsInput: 'Vui lòng nhập ',
  qxuanzhe: 'Vui lòng chọn ',

  // Toasts
  transferInFail: 'Không sao chép được. Vui lòng thử lại.',

  // Uploads
  photo: 'Ảnh',
  video: 'Video',
  maxPhoto: 'Ảnh không được vượt quá {maxSize}',
  videoMax: 'Video không được vượt quá 20 MB',
  maxLimitFile: 'Tệp không được vượt quá {max}',

  // Missing screens
  noScreen: 'Không tìm thấy trang',
  noScreenInfo: 'Phiên bản ứng dụng bạn đang dùng không có trang này.',
}
