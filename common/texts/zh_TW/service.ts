/*
 * Traditional Chinese titles for the shortcuts to the app's services, the groups of their catalog,
 * and the editor in which users choose and sort them.
 */
import type * as en from '../en/service'

/**
 * default is a reserved word: it works as a property name but has to be renamed when destructured.
 * Its text asks to restore the default shortcuts when none is left, while reset asks about the
 * same step without that condition.
 */
export const service: typeof en.service = {
  // Titles of shortcuts
  transfer: '劃轉',
  recharge: '充幣',
  withdraw: '提幣',
  bill: '帳單',
  otc: '快捷買幣',
  spot: '現貨',
  futures: '合約',
  finance: '理財',
  invite: '邀請好友',
  reward: '福利中心',
  redPackage: '紅包',
  blind: '盲盒',
  coupon: '優惠券',
  rewardRecord: '獎勵紀錄',
  p2p: 'C2C 交易',
  quote: '行情',
  spotEntrust: '現貨委託',
  futuresEntrust: '合約委託',
  newCoin: '新幣專區',
  notice: '公告中心',
  help: '幫助中心',
  community: '社群',
  message: '訊息中心',
  customer: '線上客服',
  ticket: '我的工單',
  kyc: '身分認證',
  setup: '偏好設定',
  safe: '安全中心',
  trading: '交易設定',
  network: '線路切換',
  edit: '編輯',
  all: '全部服務',

  // Groups of the catalog
  common: '常用',
  rewardService: '福利',
  tradeService: '交易',
  helpService: '幫助',
  otherService: '其他',

  // The user's page
  account: '帳號',
  accountSafe: '帳號安全',
  fastSetup: '快捷入口',
  moreService: '更多服務',

  // Editor
  service: '快捷服務',
  customerEdit: '我的快捷服務',
  tapToSort: '拖曳即可調整順序',
  add: '顯示於首頁',
  reset: '確定要恢復預設的快捷服務嗎？',
  default: '請至少保留一個快捷服務，要恢復預設嗎？',
  save: '要儲存變更嗎？',
}
