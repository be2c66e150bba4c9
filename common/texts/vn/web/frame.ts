import type * as en from '../../en/web/frame'

export const frame: typeof en.frame = {
  // Page frame
  fanhui: 'Quay lại',
}
