/*
 * Simplified Chinese labels for the display preferences.
 */
import type * as en from '../../en/web/settings'

/**
 * cont and coin are the two choices under unitType.
 */
export const settings: typeof en.settings = {
  setup: '设置',
  KlineSetup: 'K线颜色',
  greenUp: '绿涨红跌',
  redUp: '红涨绿跌',
  swapSetup: '合约',
  unitType: '数量单位',
  cont: '张',
  coin: '币',
  yuyin: '语言',
  currencyPrice: '计价货币',
}
