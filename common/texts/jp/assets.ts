/*
 * Supplies the Japanese texts for transfers, the assets tab, earning and withdrawals. shell.ts
 * spreads these keys into the top level of one object, while finance and internalTransfer stay
 * groups that are read through their own names. The English file is imported only as a type, so
 * this import loads none of its texts at run time.
 */
import type * as en from '../en/assets'

/**
 * The type demands the English keys but can't see placeholders, so a renamed {money} compiles and
 * then stays in the sentence, because interpolate leaves a place whose name has no value. With
 * money 5 and unit BTC, rechargeFinish starts with "5 BTC". yincangxiaoebizhong already contains
 * USDT, so its min is a bare number. The limits have no place for their amount: given danbizuixiao
 * and 10, interpolateOrAppend yields "最小出金額： 10", with a space, because the colon belongs to none
 * of the scripts it joins without one.
 */
export const assets: typeof en.assets = {
  // Transfers between accounts
  cong: '振替元',
  dao: '振替先',
  spotAccount: '現物口座',
  contractAccount: '先物口座',
  swapAccounts: '方向を入れ替える',
  allTransfer: '全額',
  maxCanOut: '振替可能',
  inUse: '使用中',
  occupyExplainTitle: '使用中',
  occupyExplainContent:
    '注文中およびポジションで使われている資産です。約定、取消、または決済のあとに振替できます。',
  canNotBeEmpty: '数量を入力してください',
  huazhuanchenggong: '振替が完了しました',
  transferFail: '振替できませんでした。もう一度お試しください。',
  'transfer-tips-for-contract-activity':
    '先物キャンペーンに参加中です。この数量を先物口座から振り替えると、これまでの入金は対象外になります。続けますか？',

  // The assets tab
  zonglan: '概要',
  valuationTotalAssets: '資産評価額',
  chongbi: '入金',
  withdrawCoin: '{coin}の出金',
  huazhuan: '振替',
  capital2: '残高',
  yincangxiaoebizhong: '{min} USDT未満を非表示',

  // The last deposit
  rechargeFinish: '{money} {unit}の入金が完了しました',
  rechargeProcess: '{money} {unit}の入金を確認しています',
  rechargeFailed: '{money} {unit}の入金は反映されませんでした',

  // The contract account
  keyongbaozhengjin: '利用可能な証拠金',
  occupyMargin: '使用中の証拠金',
  noProfitOrLossWasRealized: '未実現損益',
  positionMargin: 'ポジション証拠金',
  futuesBonus: '先物ボーナス',

  // Earn
  finance: {
    finance: '資産運用',
    flexible: 'フレキシブル',
    fixed: '定期',
    earning: '運用中',
    redemption: '払い戻し済み',
    yearRate: '年利',
    term: '{days}日',
    income: '収益',
    incomeTotal: '累計収益',
    incomeYesterday: '昨日の収益',
    start: '運用を始める',
  },

  // Withdrawals
  withdrawSelectTetworkErrorTips: 'このコインは現在出金できません',

  // Withdrawal methods
  woyaotibi: '出金',
  selectWithdrawType: '出金方法を選択',
  lianshangWithdrawDescription: 'ネットワーク経由で外部アドレスへ',
  internalTransfer: {
    transfer: '会員に送金',
    t3: '電話・メール・UIDで、数秒で着金',
  },
  sellVirtualCoin: '売却して現金化',
  sellVirtualCoinDescription: 'ほかの会員に売却し、銀行口座で受取',

  // On-chain withdrawals
  xiangjiquanxian: 'カメラの使用を許可してください',
  withdrawNetworkTip:
    '送金に使うネットワークです。受取側のウォレットや取引所と同じネットワークでないと、資産は失われます。',
  withdrawNetworkSelect: '受取側と同じネットワークを選択',
  withdrawMemo:
    '一部のネットワークでは、アドレスのほかに受取人を示すMEMOが必要です。受取側に表示される場合は正確に入力してください。誤ると資産は失われます。',
  withdrawInputMemo: 'MEMOがある場合は入力',
  withdrawAmount: '出金数量',
  withdrawMin: '最小',
  withdrawMax: '最大',
  allWithdraw: '全額',
  drawableCurrencyCount: '出金可能',
  withdrawNetworkFee: 'ネットワーク手数料',
  withdrawArrAmount: '受取数量',
  suspendWithdraw: 'このネットワークの出金は停止中です',

  // Errors. An amount may follow.
  actualCurrencyZero: '手数料が出金数量を上回っています',
  danrizuida: '最大出金額：',
  danbizuixiao: '最小出金額：',
  dayMaxWithdraw: '本人確認前の1回の出金上限：',

  // Unknown addresses
  withdrawRiskWarnTitle: 'このアドレスをご存じですか？',
  withdrawRiskWarnContent: '保存済みのアドレスにありません。送金後の取り消しはできません。',
  withdrawRiskWarnFraudPrevention: '詐欺にご注意ください',
  withdrawRiskWarnFraudPreventionContent:
    '当社スタッフが送金をお願いすることはありません。高い利益を約束したり送金を急かしたりする相手は、詐欺の可能性があります。',
  withdrawRiskWarnIAgreeAddress: 'アドレスを確認しました',

  // Confirmation and result
  withdrawConfirm: '出金の確認',
  withdrawReconfirmTips: 'アドレスとネットワークをもう一度ご確認ください。送金後の取り消しはできません。',
  requestSubmitted: '申請を受け付けました',
  checkWithdrawalDetail: '出金の状況を見る',
  returnToAccountOverview: '資産に戻る',
}
