/*
 * Holds the Traditional Chinese labels for contract terms and for newly listed coins.
 */
import type * as en from '../../en/web/listings'

/**
 * `countdownTimeStart` begins with "後", so the remaining time has to stand before it, as in
 * "05:00後開始交易". `dateCount` is likewise a unit that follows its number.
 */
export const listings: typeof en.listings = {
  // Terms of a contract
  contractInfo: '合約資訊',
  jiesuanhuobi: '結算貨幣',
  heyuemianzhi: '合約面值',
  heyuechengshu: '合約乘數',
  ggbeishu: '槓桿倍數',
  zijinfeilvjeisuanshijian: '資金費率結算時間',
  everyday: '每天',
  biaodezhishu: '標的指數',
  postionNumber: '持倉量',
  hoursTurnover: '24 小時成交額',
  riskReserve: '風險準備金',
  levelPositon: '倉位檔位',
  levelName: '檔位',
  levelMax: '倉位（張）',
  maintenanceMarginRate: '維持保證金率',
  levelItem: '最高槓桿',

  // New coins
  newCoinArea: '新幣專區',
  newCoinAnnounce: '上新預告',
  newCoinStart: '開盤時間',
  newCoinTip: '已開放交易',
  newCoinDowntime: '距離開盤',
  newCoinEvery: '最新上線',
  newCoinUp: '幣種',
  onlineTime: '上線時間',
  countdownTimeStart: '後開始交易',
  today: '今日',
  NewPrice: '最新價',
  dateCount: '天',
}
