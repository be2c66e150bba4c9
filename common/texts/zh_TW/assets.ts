/*
 * Supplies the Traditional Chinese wording for the user's funds: transfers between the spot and
 * contract accounts, the assets tab, earn products and the steps of a withdrawal. Texts are looked
 * up by key, with finance and internalTransfer as nested groups. The English module gives the
 * object its type and adds nothing at run time.
 */
import type * as en from '../en/assets'

/**
 * The declared type makes a missing or misspelled key a compile error, but the placeholders inside
 * the strings go unchecked. The three recharge texts need both {money} and {unit}: with 5 and
 * USDT, rechargeFinish reads "您充入的 5 USDT 已到帳". The unit is already written out in
 * yincangxiaoebizhong and in finance.term, so {min} and {days} take bare numbers. The key with
 * hyphens must stay quoted and be read with brackets.
 */
export const assets: typeof en.assets = {
  // Transfers between accounts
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
    '您正在參與合約福利活動。從合約帳戶轉出該數量後，充幣任務將失效。是否繼續劃轉？',

  // The assets tab
  zonglan: '總覽',
  valuationTotalAssets: '資產估值',
  chongbi: '充幣',
  withdrawCoin: '提幣 {coin}',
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
    term: '{days} 天',
    income: '收益',
    incomeTotal: '累計收益',
    incomeYesterday: '昨日收益',
    start: '去理財',
  },

  // Withdrawals
  withdrawSelectTetworkErrorTips: '該幣種暫不支援提幣',

  // Withdrawal methods
  woyaotibi: '提幣',
  selectWithdrawType: '選擇提幣方式',
  lianshangWithdrawDescription: '透過區塊鏈網路轉到外部地址',
  internalTransfer: {
    transfer: '內部轉帳',
    t3: '透過手機號、信箱或 UID，秒到帳',
  },
  sellVirtualCoin: '出售換取法幣',
  sellVirtualCoinDescription: '賣給其他用戶，收款到銀行帳戶',

  // On-chain withdrawals
  xiangjiquanxian: '請先允許使用相機',
  withdrawNetworkTip: '承載轉帳的區塊鏈網路。必須與接收方錢包或交易所的網路一致，否則資產將遺失。',
  withdrawNetworkSelect: '請選擇與接收方一致的網路。',
  withdrawMemo:
    '部分網路除地址外還需要 MEMO，用於識別收款人。如果接收方提供了 MEMO，請準確填寫，否則資產將遺失。',
  withdrawInputMemo: '如有 MEMO 請填寫',
  withdrawAmount: '提幣數量',
  withdrawMin: '最小',
  withdrawMax: '最大',
  allWithdraw: '全部',
  drawableCurrencyCount: '可提數量',
  withdrawNetworkFee: '網路手續費',
  withdrawArrAmount: '到帳數量',
  suspendWithdraw: '該網路暫停提幣',

  // Errors. An amount may follow.
  actualCurrencyZero: '手續費大於提幣數量',
  danrizuida: '單筆最大提幣',
  danbizuixiao: '單筆最小提幣',
  dayMaxWithdraw: '未完成身分認證，單筆最多可提',

  // Unknown addresses
  withdrawRiskWarnTitle: '請確認提幣地址',
  withdrawRiskWarnContent: '該地址不在您的地址簿中。提幣發出後無法撤回。',
  withdrawRiskWarnFraudPrevention: '謹防詐騙',
  withdrawRiskWarnFraudPreventionContent:
    '工作人員不會要求您轉帳。凡是承諾高收益或催促立即轉帳的，很可能是詐騙。',
  withdrawRiskWarnIAgreeAddress: '我確認該地址無誤',

  // Confirmation and result
  withdrawConfirm: '確認提幣',
  withdrawReconfirmTips: '請再次核對地址和網路。提幣發出後無法撤回。',
  requestSubmitted: '申請已提交',
  checkWithdrawalDetail: '查看提幣詳情',
  returnToAccountOverview: '返回資產總覽',
}
