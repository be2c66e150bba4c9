/*
 * Japanese texts for the terms of a contract, including its position tiers, and for newly listed
 * coins.
 */
import type * as en from '../../en/web/listings'

/**
 * levelMax is a quantity in contracts (枚), not in coins. dateCount is only the counter 日 and needs
 * a number in front, unlike today, which stands alone.
 */
export const listings: typeof en.listings = {
  // Terms of a contract
  contractInfo: '契約の詳細',
  jiesuanhuobi: '決済通貨',
  heyuemianzhi: '1枚あたり',
  heyuechengshu: '乗数',
  ggbeishu: 'レバレッジ',
  zijinfeilvjeisuanshijian: '資金調達料の決済',
  everyday: '毎日',
  biaodezhishu: '指数',
  postionNumber: '建玉',
  hoursTurnover: '24時間売買代金',
  riskReserve: '保険基金',
  levelPositon: 'ポジション階層',
  levelName: '階層',
  levelMax: '数量（枚）',
  maintenanceMarginRate: '維持証拠金率',
  levelItem: '最大レバレッジ',

  // New coins
  newCoinArea: '新規上場',
  newCoinAnnounce: '上場予定',
  newCoinStart: '取引開始',
  newCoinTip: '取引できます',
  newCoinDowntime: '開始まで',
  newCoinEvery: '最近の上場',
  newCoinUp: '銘柄',
  onlineTime: '上場日',
  countdownTimeStart: '取引開始まで',
  today: '本日',
  NewPrice: '価格',
  dateCount: '日',
}
