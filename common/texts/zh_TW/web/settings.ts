/*
 * Holds the Traditional Chinese labels of settings; `cont` and `coin` name units of quantity.
 */
import type * as en from '../../en/web/settings'

export const settings: typeof en.settings = {
  setup: '設定',
  KlineSetup: 'K線顏色',
  greenUp: '綠漲紅跌',
  redUp: '紅漲綠跌',
  swapSetup: '合約',
  unitType: '數量單位',
  cont: '張',
  coin: '幣',
  yuyin: '語言',
  currencyPrice: '計價貨幣',
}
