/*
 * Chinese texts for sharing a trading result as a picture.
 */
import type * as en from '../en/share'

/**
 * shouyi is the rate and profit the amount: a gain of 50 on a margin of 200 shows as 25% and 50.
 * fenxiang ends in "于", so the time must follow it.
 */
export const share: typeof en.share = {
  name: '分享',

  // Choices for the picture
  profitType: '选择展示内容',
  onlyProfit: '仅收益率',
  profitAndRate: '收益率和收益额',

  // Status

  // On the picture
  fenxiang: '分享于',
  shouyi: '收益率',
  yipingcang: '已平仓',
  weipingcang: '未平仓',
  profit: '收益额',
  kaicangjia: '开仓价',
  pingcangjiage: '平仓价格',
  inviteCode: '邀请码',
  saoma: '扫码注册，与我同行',
  trade: '随时随地，轻松交易',
  download: '下载',
}
