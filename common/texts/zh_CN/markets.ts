/*
 * Chinese wording for the markets page, its rankings, the search and the favorites editor. Each
 * ranking has a title and a sentence that explains what it is sorted by.
 */
import type * as en from '../en/markets'

/**
 * The texts for gainers, losers and turnover promise a 24-hour window, which the ranked data has
 * to match. countdownTimeStart begins with "后", so the remaining time goes before it: "2 小时" and
 * "后开始交易". marketVolumn means market value, not traded volume.
 */
export const markets: typeof en.markets = {
  // Tabs of the markets page
  zixuan: '自选',
  rank: '榜单',

  // Lists of pairs
  name: '名称',
  volumeTransaction: '成交额',
  NewPrice: '最新价',
  today: '涨跌幅',
  pricesPaused: '连接已断开，行情暂停更新',

  // No favorites yet
  recommendCoin: '为您推荐',
  querentj: '添加到自选',
  qxzbizh: '请先选择币种',

  // Rankings
  hotRank: '热门榜',
  hotInfo: '当前最受关注的币种',
  gainersRank: '涨幅榜',
  gainerInfo: '近 24 小时涨幅最大的币种',
  losersRank: '跌幅榜',
  loserInfo: '近 24 小时跌幅最大的币种',
  newRank: '新币榜',
  newInfo: '最近上线和即将上线的币种',
  trendingRank: '飙升榜',
  trendingInfo: '关注度上升最快的币种',
  marketCap: '市值榜',
  marketCapInfo: '市值最高的币种',
  turnoverRank: '成交榜',
  turnoverRankInfo: '近 24 小时成交额最高的币种',
  marketVolumn: '市值',

  // New listings
  yishangbizhong: '上线币种',
  onlineTime: '上线时间',
  countdownTimeStart: '后开始交易',

  // Searches
  qingshuruchaxunbizhong: '搜索币种',
  USDM: 'U本位',
  searchHistory: '搜索历史',
  searchHot: '热门搜索',
  searchMore: '查看更多',
  yongxuheyue: '永续合约',

  // Favorites editor
  editChoice: '编辑自选',
  baocun: '保存',
  top: '置顶',
  drag: '拖动',
  selectAll: '全选',
  shanchu: '删除',
}
