/*
 * Traditional Chinese wording for the markets page: favorites and their editor, rankings, new
 * listings and the search.
 */
import type * as en from '../en/markets'

/**
 * Rankings come as a title and an explanation, whose keys don't follow one pattern, such as
 * gainersRank with gainerInfo. marketCap is the title of a ranking, while marketVolumn is the
 * plain label for market value. countdownTimeStart needs a remaining time in front of it.
 */
export const markets: typeof en.markets = {
  // Tabs of the markets page
  zixuan: '自選',
  rank: '排行榜',

  // Lists of pairs
  name: '名稱',
  volumeTransaction: '成交額',
  NewPrice: '最新價',
  today: '漲跌幅',
  pricesPaused: '連線已中斷，行情暫停更新',

  // No favorites yet
  recommendCoin: '為您推薦',
  querentj: '加入自選',
  qxzbizh: '請先選擇幣種',

  // Rankings
  hotRank: '熱門榜',
  hotInfo: '目前最受關注的幣種',
  gainersRank: '漲幅榜',
  gainerInfo: '近 24 小時漲幅最大的幣種',
  losersRank: '跌幅榜',
  loserInfo: '近 24 小時跌幅最大的幣種',
  newRank: '新幣榜',
  newInfo: '近期上線與即將上線的幣種',
  trendingRank: '飆升榜',
  trendingInfo: '關注度上升最快的幣種',
  marketCap: '市值榜',
  marketCapInfo: '市值最高的幣種',
  turnoverRank: '成交榜',
  turnoverRankInfo: '近 24 小時成交額最高的幣種',
  marketVolumn: '市值',

  // New listings
  yishangbizhong: '上線幣種',
  onlineTime: '上線時間',
  countdownTimeStart: '後開始交易',

  // Searches
  qingshuruchaxunbizhong: '搜尋幣種',
  USDM: 'U 本位',
  searchHistory: '搜尋紀錄',
  searchHot: '熱門搜尋',
  searchMore: '查看更多',
  yongxuheyue: '永續合約',

  // Favorites editor
  editChoice: '編輯自選',
  baocun: '儲存',
  top: '置頂',
  drag: '拖曳',
  selectAll: '全選',
  shanchu: '刪除',
}
