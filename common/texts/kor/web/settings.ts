/*
 * Holds Korean labels for the settings: candle colours, futures quantity unit, language and
 * display currency.
 */
import type * as en from '../../en/web/settings'

export const settings: typeof en.settings = {
  setup: '설정',
  KlineSetup: '캔들 색상',
  greenUp: '상승 초록, 하락 빨강',
  redUp: '상승 빨강, 하락 초록',
  swapSetup: '선물',
  unitType: '수량 단위',
  cont: '계약',
  coin: '코인',
  yuyin: '언어',
  currencyPrice: '표시 통화',
}
