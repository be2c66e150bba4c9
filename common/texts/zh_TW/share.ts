/*
 * Traditional Chinese wording for sharing a trading result as a picture.
 */
import type * as en from '../en/share'

/**
 * shouyi labels the rate of return here and profit the amount, whereas shouyi among the position
 * texts is the plain word for profit.
 */
export const share: typeof en.share = {
  name: '分享',

  // Choices for the picture
  profitType: '選擇顯示內容',
  onlyProfit: '僅收益率',
  profitAndRate: '收益率和收益額',

  // Status

  // On the picture
  fenxiang: '分享於',
  shouyi: '收益率',
  yipingcang: '已平倉',
  weipingcang: '未平倉',
  profit: '收益額',
  kaicangjia: '開倉價',
  pingcangjiage: '平倉價格',
  inviteCode: '邀請碼',
  saoma: '掃碼註冊，與我同行',
  trade: '隨時隨地，輕鬆交易',
  download: '下載',
}
