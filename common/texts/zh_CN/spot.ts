import type * as en from '../en/spot'

export const spot: typeof en.spot = {
  // The order form
  jine: '金额',
  guzhi: '估值',
  tradlogin: '请登录',
  canBuy: '可买',
  canSell: '可卖',
  minOrderPrice: '最小下单额',

  // Errors. An amount follows.
  minc2cOrderNum: '最小下单数量为',
  maxc2cOrderNum: '最大下单数量为',
  xiadanjiaoyiexiaoyuzuixiao: '最小下单金额为',
  orderSuccess: '下单成功',

  // Coins below the form
  currenSpotAssets: '当前交易对资产',
  otherSpotAssets: '其他资产',
  Capital: '总额',
}
