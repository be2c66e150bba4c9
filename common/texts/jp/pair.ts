/*
 * Supplies the Japanese texts for the page of one pair: price, countdown, chart, order book and
 * coin details.
 */
import type * as en from '../en/pair'

/**
 * dateCount, hourCount, minCount and secondCount are units that follow a number: 2, 3, 4 and 5
 * read 2日3時間4分5秒. vol24hour is a quantity and turnover24h a value in money, so one can't stand in
 * for the other. save is the label for favorites, not for storing changes.
 */
export const pair: typeof en.pair = {
  // Tabs of a pair's page
  pairPrices: '価格',
  bihzhongjianjie: '銘柄情報',

  // Price
  high24h: '24h高値',
  low24hour: '24h安値',
  vol24hour: '24h取引量',
  turnover24h: '24h売買代金',
  markPriceInfo:
    'マーク価格は契約の適正価格を示します。未実現損益と清算の計算に使われ、直近価格の一時的な急変動によってポジションが清算されるのを防ぎます。',

  // Before trading opens
  openCountdown: '取引開始まで',
  dateCount: '日',
  hourCount: '時間',
  minCount: '分',
  secondCount: '秒',
  openTime: '取引開始日時',

  // Chart
  gengduo: 'もっと見る',
  zhibiao: '指標',
  selectInterval: '時間足を選択',
  editInterval: '編集',
  minIntervals: '時間足は{count}個以上必要です',
  maxIntervals: '時間足は{count}個まで選択できます',
  mainStudy: 'メインチャート',
  subStudy: 'サブチャート',

  // Order book, depth and trades
  orderBook: '板情報',
  depth: 'デプス',
  zuixinjiaoyi: '約定履歴',
  price: '価格',
  number: '数量',
  fangxiang: '売買',

  // Footer
  save: 'お気に入り',
  sportTrade: '現物取引',
  contractTrade: '先物取引',

  // Coin details
  MarketCap: '時価総額',
  zongliuliang: '循環供給量',
  allTimeHigh: '過去最高値',
  allTimeLow: '過去最安値',
  icoDate: '発行日',
  icoPrice: '発行価格',
  MaxSupply: '最大供給量',
  mcams: '完全希薄化時価総額',
  circulationRate: '流通率',
  Distribution: '供給量',
  about: '銘柄紹介',
  LearnMore: '詳しく見る',
  guanwang: '公式サイト',
  baipishu: 'ホワイトペーパー',
  blockExplorer: 'ブロックエクスプローラー',
}
