/*
 * Traditional Chinese wording for the page of a trading pair: prices, chart, order book and coin
 * details.
 */
import type * as en from '../en/pair'

/**
 * dateCount, hourCount, minCount and secondCount are bare units for the countdown before trading
 * opens, so each goes behind its number, as in "2 天 5 時". minIntervals and maxIntervals take
 * {count}, which keeps the limits out of the translation. MarketCap stands for the circulating
 * value and mcams for the fully diluted one.
 */
export const pair: typeof en.pair = {
  // Tabs of a pair's page
  pairPrices: '行情',
  bihzhongjianjie: '幣種簡介',

  // Price
  high24h: '24h 最高',
  low24hour: '24h 最低',
  vol24hour: '24h 量',
  turnover24h: '24h 額',
  markPriceInfo:
    '標記價格反映合約的合理價值，用於計算未實現盈虧與強制平倉，避免因最新價短時間劇烈波動而觸發不必要的強平。',

  // Before trading opens
  openCountdown: '距離開盤',
  dateCount: '天',
  hourCount: '時',
  minCount: '分',
  secondCount: '秒',
  openTime: '開盤時間',

  // Chart
  gengduo: '更多',
  zhibiao: '指標',
  selectInterval: '選擇週期',
  editInterval: '編輯',
  minIntervals: '至少保留 {count} 個週期',
  maxIntervals: '最多選擇 {count} 個週期',
  mainStudy: '主圖',
  subStudy: '副圖',

  // Order book, depth and trades
  orderBook: '委託簿',
  depth: '深度',
  zuixinjiaoyi: '最新成交',
  price: '價格',
  number: '數量',
  fangxiang: '方向',

  // Footer
  save: '自選',
  sportTrade: '現貨交易',
  contractTrade: '合約交易',

  // Coin details
  MarketCap: '流通市值',
  zongliuliang: '流通總量',
  allTimeHigh: '歷史最高價',
  allTimeLow: '歷史最低價',
  icoDate: '發行日期',
  icoPrice: '發行價格',
  MaxSupply: '最大供應量',
  mcams: '完全稀釋市值',
  circulationRate: '流通率',
  Distribution: '供應情況',
  about: '關於',
  LearnMore: '了解更多',
  guanwang: '官方網站',
  baipishu: '白皮書',
  blockExplorer: '區塊鏈瀏覽器',
}
