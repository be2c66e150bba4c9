import type * as en from '../../../en/web/activity/packets'

/** What is said of red packets. */
export const packets: typeof en.packets = {
  congratulation2: 'Chúc mừng bạn',
  arrivalAssets: 'đã vào tài sản của bạn',
}
