/*
 * Names the display settings in Vietnamese; "HĐ" shortens "hợp đồng" as a unit beside coins.
 */
import type * as en from '../../en/web/settings'

export const settings: typeof en.settings = {
  setup: 'Cài đặt',
  KlineSetup: 'Màu nến',
  greenUp: 'Xanh tăng, đỏ giảm',
  redUp: 'Đỏ tăng, xanh giảm',
  swapSetup: 'Hợp đồng',
  unitType: 'Đơn vị số lượng',
  cont: 'HĐ',
  coin: 'Coin',
  yuyin: 'Ngôn ngữ',
  currencyPrice: 'Tiền tệ',
}
