import type * as en from '../../../en/web/activity/packets'

/** What is said of red packets. */
export const packets: typeof en.packets = {
  congratulation2: '축하합니다',
  arrivalAssets: '자산에 입금되었습니다',
}
