/*
 * Japanese texts for candle colours, futures units, language and display currency.
 */
import type * as en from '../../en/web/settings'

/**
 * cont and coin name the choices under unitType.
 */
export const settings: typeof en.settings = {
  setup: '設定',
  KlineSetup: 'ローソク足の色',
  greenUp: '上昇は緑、下落は赤',
  redUp: '上昇は赤、下落は緑',
  swapSetup: '先物',
  unitType: '数量の単位',
  cont: '枚',
  coin: 'コイン',
  yuyin: '言語',
  currencyPrice: '表示通貨',
}
