import type * as en from '../../../en/web/activity/packets'

/** What is said of red packets. */
export const packets: typeof en.packets = {
  congratulation2: '恭喜您',
  arrivalAssets: '已入帳',
}
