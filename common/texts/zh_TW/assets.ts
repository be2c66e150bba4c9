import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
  cong: '從',
  dao: '到',
  spotAccount: '現貨帳戶',
  contractAccount: '合約帳戶',
  swapAccounts: '切換方向',
  allTransfer: '全部',
  maxCanOut: '可劃轉',
  inUse: '佔用中',
  occupyExplainTitle: '佔用中',
  occupyExplainContent: '目前委託和持倉佔用的資產。成交、撤單或平倉後即可劃轉。',
  canNotBeEmpty: '請輸入數量',
  huazhuanchenggong: '劃轉成功',
  transferFail: '劃轉失敗，請重試',
  'transfer-tips-for-contract-activity':
    '您正在參與體驗金活動。從合約帳戶轉出該數量後活動將結束，體驗金會被收回。是否繼續劃轉？',
}
