/**
 * Contains the wording of the markets page: its lists, rankings, new listings, search and the
 * favorites editor. Most rankings pair a short title with a sentence that explains it, but the
 * names don't follow one pattern: gainersRank goes with gainerInfo and turnoverRank with
 * turnoverRankInfo. The second name therefore can't be built from the first. Two entries name the
 * same figure at different lengths, marketCap as "Mkt cap" and marketVolumn as "Market cap".
 * countdownTimeStart starts in lower case because it continues a remaining time.
 */
export const markets = {
  // Tabs of the markets page
  zixuan: 'Favorites',
  rank: 'Rankings',

  // Lists of pairs
  name: 'Name',
  volumeTransaction: 'Turnover',
  NewPrice: 'Price',
  today: '24h chg',
  pricesPaused: 'Connection lost. Prices are on hold.',

  // No favorites yet
  recommendCoin: 'Popular pairs to start with',
  querentj: 'Add to favorites',
  qxzbizh: 'Choose at least one pair',

  // Rankings
  hotRank: 'Hot',
  hotInfo: 'Most popular pairs right now',
  gainersRank: 'Gainers',
  gainerInfo: 'Biggest price rises in the last 24 hours',
  losersRank: 'Losers',
  loserInfo: 'Biggest price drops in the last 24 hours',
  newRank: 'New',
  newInfo: 'Just listed and coming soon',
  trendingRank: 'Trending',
  trendingInfo: 'Interest in these pairs is growing fastest',
  marketCap: 'Mkt cap',
  marketCapInfo: 'Largest coins by market capitalization',
  turnoverRank: 'Turnover',
  turnoverRankInfo: 'Highest turnover in the last 24 hours',
  marketVolumn: 'Market cap',

  // New listings
  yishangbizhong: 'Coin',
  onlineTime: 'Listing date',
  countdownTimeStart: 'until trading opens',

  // Searches
  qingshuruchaxunbizhong: 'Search coins',
  USDM: 'USDT-M',
  searchHistory: 'Recent searches',
  searchHot: 'Popular',
  searchMore: 'Show more',
  yongxuheyue: 'Perpetual futures',

  // Favorites editor
  editChoice: 'Edit favorites',
  baocun: 'Save',
  top: 'To top',
  drag: 'Drag',
  selectAll: 'Select all',
  shanchu: 'Delete',
}
