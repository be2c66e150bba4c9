/*
 * Supplies the Japanese texts for the markets page: lists, rankings, new listings, searches and
 * the favorites editor. A ranking has a short title and a line that explains it.
 */
import type * as en from '../en/markets'

/**
 * marketVolumn reads as market capitalization, the same words as marketCap, while the trading
 * value is volumeTransaction. pricesPaused says that updates have stopped, so that nobody takes
 * old prices for current ones.
 */
export const markets: typeof en.markets = {
  // Tabs of the markets page
  zixuan: 'お気に入り',
  rank: 'ランキング',

  // Lists of pairs
  name: '名称',
  volumeTransaction: '売買代金',
  NewPrice: '価格',
  today: '24h変動',
  pricesPaused: '接続が切れました。価格の更新を停止しています',

  // No favorites yet
  recommendCoin: 'おすすめの銘柄',
  querentj: 'お気に入りに追加',
  qxzbizh: '銘柄を1つ以上選択してください',

  // Rankings
  hotRank: '人気',
  hotInfo: 'いま最も注目されている銘柄',
  gainersRank: '上昇率',
  gainerInfo: '24時間の上昇率が大きい銘柄',
  losersRank: '下落率',
  loserInfo: '24時間の下落率が大きい銘柄',
  newRank: '新規',
  newInfo: '上場したばかり・まもなく上場の銘柄',
  trendingRank: '急上昇',
  trendingInfo: '注目度が急上昇している銘柄',
  marketCap: '時価総額',
  marketCapInfo: '時価総額が大きい銘柄',
  turnoverRank: '売買代金',
  turnoverRankInfo: '24時間の売買代金が大きい銘柄',
  marketVolumn: '時価総額',

  // New listings
  yishangbizhong: '銘柄',
  onlineTime: '上場日',
  countdownTimeStart: '取引開始まで',

  // Searches
  qingshuruchaxunbizhong: '銘柄を検索',
  USDM: 'USDT建て',
  searchHistory: '検索履歴',
  searchHot: '人気の銘柄',
  searchMore: 'もっと見る',
  yongxuheyue: '無期限先物',

  // Favorites editor
  editChoice: 'お気に入りを編集',
  baocun: '保存',
  top: '一番上へ',
  drag: '移動',
  selectAll: 'すべて選択',
  shanchu: '削除',
}
