/*
 * Chinese wording for the page of a single trading pair: prices, the countdown to its opening,
 * chart settings, order book and facts about the coin.
 */
import type * as en from '../en/pair'

/**
 * The countdown units are separate so that each follows its own number: 93784 seconds read 1 天 2 时
 * 3 分 4 秒. MarketCap counts circulating coins and mcams the full supply: at a price of 2, with 30
 * of 100 coins circulating, they are 60 and 200, and circulationRate is 30%. save labels the
 * favorites button.
 */
export const pair: typeof en.pair = {
  // Tabs of a pair's page
  pairPrices: '行情',
  bihzhongjianjie: '币种简介',

  // Price
  high24h: '24h 最高',
  low24hour: '24h 最低',
  vol24hour: '24h 量',
  turnover24h: '24h 额',
  markPriceInfo:
    '标记价格反映合约的合理价值，用于计算未实现盈亏和强制平仓，避免因最新价短时剧烈波动而触发不必要的强平。',

  // Before trading opens
  openCountdown: '距离开盘',
  dateCount: '天',
  hourCount: '时',
  minCount: '分',
  secondCount: '秒',
  openTime: '开盘时间',

  // Chart
  gengduo: '更多',
  zhibiao: '指标',
  selectInterval: '选择周期',
  editInterval: '编辑',
  minIntervals: '至少保留 {count} 个周期',
  maxIntervals: '最多选择 {count} 个周期',
  mainStudy: '主图',
  subStudy: '副图',

  // Order book, depth and trades
  orderBook: '盘口',
  depth: '深度',
  zuixinjiaoyi: '最新成交',
  price: '价格',
  number: '数量',
  fangxiang: '方向',

  // Footer
  save: '自选',
  sportTrade: '现货交易',
  contractTrade: '合约交易',

  // Coin details
  MarketCap: '流通市值',
  zongliuliang: '流通总量',
  allTimeHigh: '历史最高价',
  allTimeLow: '历史最低价',
  icoDate: '发行日期',
  icoPrice: '发行价格',
  MaxSupply: '最大供应量',
  mcams: '完全稀释市值',
  circulationRate: '流通率',
  Distribution: '供应情况',
  about: '关于',
  LearnMore: '了解更多',
  guanwang: '官方网站',
  baipishu: '白皮书',
  blockExplorer: '区块浏览器',
}
