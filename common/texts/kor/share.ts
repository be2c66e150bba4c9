import type * as en from '../en/share'

export const share: typeof en.share = {
  name: '공유',
}
