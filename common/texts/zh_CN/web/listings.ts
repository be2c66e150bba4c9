/*
 * Simplified Chinese labels for the specification of a contract and for the area that announces
 * new coins.
 */
import type * as en from '../../en/web/listings'

/**
 * countdownTimeStart opens with "后" (after), so it reads correctly only behind a remaining time,
 * whereas newCoinDowntime goes before one. dateCount is the bare unit for days.
 */
export const listings: typeof en.listings = {
  // Terms of a contract
  contractInfo: '合约信息',
  jiesuanhuobi: '结算货币',
  heyuemianzhi: '合约面值',
  heyuechengshu: '合约乘数',
  ggbeishu: '杠杆倍数',
  zijinfeilvjeisuanshijian: '资金费率结算时间',
  everyday: '每天',
  biaodezhishu: '标的指数',
  postionNumber: '持仓量',
  hoursTurnover: '24 小时成交额',
  riskReserve: '风险准备金',
  levelPositon: '仓位档位',
  levelName: '档位',
  levelMax: '仓位（张）',
  maintenanceMarginRate: '维持保证金率',
  levelItem: '最高杠杆',

  // New coins
  newCoinArea: '新币专区',
  newCoinAnnounce: '上新预告',
  newCoinStart: '开盘时间',
  newCoinTip: '已开放交易',
  newCoinDowntime: '距离开盘',
  newCoinEvery: '最新上线',
  newCoinUp: '币种',
  onlineTime: '上线时间',
  countdownTimeStart: '后开始交易',
  today: '今日',
  NewPrice: '最新价',
  dateCount: '天',
}
