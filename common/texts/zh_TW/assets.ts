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

  // Coins that are on their way out
  requestSubmitted: '申請已提交',
  checkWithdrawalDetail: '查看提幣詳情',
  returnToAccountOverview: '返回資產總覽',

  // The assets tab
  zonglan: '總覽',
  valuationTotalAssets: '資產估值',
  chongbi: '充幣',
  tibi: '提幣',
  huazhuan: '劃轉',
  capital2: '資產',
  yincangxiaoebizhong: '隱藏小於 {min} USDT 的幣種',

  // The last deposit
  rechargeFinish: '您充入的 {money} {unit} 已到帳',
  rechargeProcess: '您充入的 {money} {unit} 正在確認中',
  rechargeFailed: '您充入的 {money} {unit} 未能入帳',

  // The contract account
  keyongbaozhengjin: '可用保證金',
  occupyMargin: '佔用保證金',
  noProfitOrLossWasRealized: '未實現盈虧',
  positionMargin: '倉位保證金',
  futuesBonus: '合約贈金',

  // Earn
  finance: {
    finance: '理財',
    flexible: '活期',
    fixed: '定期',
    earning: '收益中',
    redemption: '已贖回',
    yearRate: '年化收益率',
    term: '{days}天',
    income: '收益',
    incomeTotal: '累計收益',
    incomeYesterday: '昨日收益',
    start: '去理財',
  },

  // What a withdrawal needs
  needSetPassword: '提幣前請先設定登入密碼',
  toSetting: '去設定',
  withdrawMinutesAfter: '${minutes}分鐘後可提幣',
  withdrawHourAfter: '${hour}小時後可提幣',
  withdrawHourAndMinutesAfter: '${hour}小時${minutes}分鐘後可提幣',
  withdrawSelectTetworkErrorTips: '該幣種暫不支援提幣',
}
