/**
 * Covers the page of a single pair: its prices, the countdown to the opening, the chart, the order
 * book and the facts about the coin. The countdown units are single letters without a space, meant
 * to stand right behind their numbers, as in "2d 5h". Names of related values differ in form,
 * high24h beside low24hour, so they have to be looked up and not derived. minIntervals and
 * maxIntervals take their limit through {count}, which keeps the numbers out of the wording, so a
 * changed limit needs no new text.
 */
export const pair = {
  // Tabs of a pair's page
  pairPrices: 'Price',
  bihzhongjianjie: 'About',

  // Price
  high24h: '24h high',
  low24hour: '24h low',
  vol24hour: '24h vol',
  turnover24h: '24h turnover',
  markPriceInfo:
    'The mark price follows the fair value of the contract. Unrealized profit and liquidation are calculated with it, so that a short spike in the last price does not close your position.',

  // Before trading opens
  openCountdown: 'Trading opens in',
  dateCount: 'd',
  hourCount: 'h',
  minCount: 'm',
  secondCount: 's',
  openTime: 'Opening time',

  // Chart
  gengduo: 'More',
  zhibiao: 'Indicators',
  selectInterval: 'Choose interval',
  editInterval: 'Edit',
  minIntervals: 'Keep at least {count} intervals',
  maxIntervals: 'Choose up to {count} intervals',
  mainStudy: 'On the chart',
  subStudy: 'Below the chart',

  // Order book, depth and trades
  orderBook: 'Order book',
  depth: 'Depth',
  zuixinjiaoyi: 'Trades',
  price: 'Price',
  number: 'Amount',
  fangxiang: 'Side',

  // Footer
  save: 'Favorite',
  sportTrade: 'Trade spot',
  contractTrade: 'Trade futures',

  // Coin details
  MarketCap: 'Market cap',
  zongliuliang: 'Circulating supply',
  allTimeHigh: 'All-time high',
  allTimeLow: 'All-time low',
  icoDate: 'Issue date',
  icoPrice: 'Issue price',
  MaxSupply: 'Max supply',
  mcams: 'Fully diluted market cap',
  circulationRate: 'Circulating share',
  Distribution: 'Supply',
  about: 'About',
  LearnMore: 'Learn more',
  guanwang: 'Official website',
  baipishu: 'White paper',
  blockExplorer: 'Block explorer',
}
