/*
 * Holds the Traditional Chinese texts for deposits, the address book and transfers between
 * members. The deposit texts follow the path from coin to network to address, with warnings where
 * a wrong network, contract or missing MEMO would lose the assets. Transfers have their own nested
 * group, followed by flat labels for amounts and fees.
 */
import type * as en from '../../en/web/transfers'

/**
 * `rechargeAddressTips` contains `${name}` in plain quotes, so it is literal text to be replaced,
 * not interpolation. `networkConfirmationTimes` starts with a measure word and needs a number
 * before it: "12" gives "12次網路確認". `zuishao`, `zuiduo` and `zhanghukeyongyue` end in a space
 * because an amount follows. Deposits have two separate thresholds of confirmations, one for
 * crediting and trading (`rechargeArr`) and one for withdrawing (`rechargeUnlock`), so their texts
 * mustn't be merged.
 */
export const transfers: typeof en.transfers = {
  // Deposit: the coin
  chongbi: '充幣',
  depositCoin: '充幣 {coin}',
  helpCenter: '幫助中心',
  plsInputKey: '搜尋幣種',
  searchHistory: '搜尋紀錄',
  clearHistory: '確定清空搜尋紀錄？',
  popularCoins: '熱門幣種',
  rechargeSelectTetworkErrorTips: '該幣種暫不支援充幣',

  // Network
  selectNetworkRechargeCoinTips: '請確保與轉出平台使用同一網路，否則資產將無法找回。',
  suspendRecharge: '該網路暫停充幣',
  doNotChargeMoney: '暫停充幣',

  // Deposit: the address
  rechargeCoinNetwork: '充幣網路',
  withdrawNetworkExplainTitle: '網路說明',
  rechargeNetwork: '資產轉帳所使用的鏈。轉出的錢包或交易所必須與這裡選擇同一網路。',
  getRechargeAddress: '取得充幣地址',
  getRechargeAddressFailed: '取得地址失敗，請重試',
  rechargeAddressTips: '僅支援透過 ${name} 網路充幣，使用其他網路轉入的資產將無法找回。',
  rechargeMEMO:
    '該網路的所有用戶共用一個地址，透過 MEMO 識別您的充幣。請同時填寫地址和 MEMO，否則資產將會遺失。',
  memoNeeded: '請務必填寫 MEMO，否則資產將會遺失。',
  memoCode: 'MEMO QR 碼',
  rechargeInfo: '充幣資訊',
  minimumRechargeCount: '最小充幣數量',
  rechargeToAccount: '充幣到帳',
  networkConfirmationTimes: '次網路確認',
  rechargeArrTitle: '充幣到帳',
  rechargeArr: '達到該確認次數後，資產到帳並可用於交易。',
  withdrawUnlock: '提幣解鎖',
  rechargeUnlockTitle: '提幣解鎖',
  rechargeUnlock: '達到該確認次數後，這筆資產即可提出。',
  contractAddress: '代幣合約',
  rechargeEnd: '末碼',
  rechargeConfirmTip: '請確認您轉入的是此合約的代幣。其他合約的同名代幣不會到帳。',

  // Sharing the address as a picture
  rechargeShare: '分享地址',
  rechargeImgTitle: '充幣',
  rechargeCoinConfirmTips: '轉帳前請核對幣種和網路。',
  digitalCurrency: '幣種',
  address: '地址',
  rechargeCoinConfirmAddressTips: '確認轉帳前，請核對錢包中的地址與此處一致。',

  // Address book
  edit: '編輯',
  delete: '刪除',
  shancgg: '已刪除',
  tianjiagg: '已儲存',

  // Transfers between members
  internalTransfer: {
    title: '內部轉帳',
    explain: '內部轉帳說明',
    tip: '資產直接轉入對方的現貨帳戶，無需經過鏈上網路，幾秒內到帳。轉帳成功後無法撤回。',
    transferWay: '收款方',
    noReceiver: '請輸入收款方',
    uidTip: '用戶可在帳號頁面查看自己的 UID。',
    zuishao: '最少 ',
    zuiduo: '最多 ',
    feeTip: '每月可免費轉出價值 {max} USDT 的資產，超出後每筆收取 {fee} USDT。',
    feeTip2: '您本月已轉出 {amount}。',
    remark: '備註',
    remarkTip: '選填',
    remarkTip2: '對方可以看到該備註。',
    confirmOrder: '確認轉帳',
    spotAccount: '現貨帳戶',
    t2: '請只向您認識的人轉帳。轉帳成功後無法撤回。',
    sent: '已向 {receiver} 轉出 {amount}',
  },
  canNotBeEmpty: '請輸入數量',
  zhanghukeyongyue: '最多可轉 ',
  transfer: '轉帳',
  keyong: '可用',
  shouxufei: '手續費',
  shijdz: '對方到帳',
  dao: '轉給',
  jine: '數量',
  zhifufangshi: '付款帳戶',
  bezhux: '備註',
}
