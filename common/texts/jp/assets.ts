import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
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
    '体験ボーナスのキャンペーンに参加中です。この数量を先物口座から振り替えるとキャンペーンは終了し、ボーナスは回収されます。続けますか？',

  // Coins that are on their way out
  requestSubmitted: '申請を受け付けました',
  checkWithdrawalDetail: '出金の詳細を見る',
  returnToAccountOverview: '資産一覧に戻る',

  // The assets tab
  zonglan: '概要',
  valuationTotalAssets: '資産評価額',
  chongbi: '入金',
  tibi: '出金',
  huazhuan: '振替',
  capital2: '残高',
  yincangxiaoebizhong: '{min} USDT未満を非表示',

  // The last deposit
  rechargeFinish: '{money} {unit} の入金が完了しました',
  rechargeProcess: '{money} {unit} の入金を確認しています',
  rechargeFailed: '{money} {unit} の入金は反映されませんでした',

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
    fixed: '固定',
    earning: '運用中',
    redemption: '払い戻し済み',
    yearRate: '年利率',
    term: '{days}日',
    income: '収益',
    incomeTotal: '累計収益',
    incomeYesterday: '昨日の収益',
    start: '運用を始める',
  },

  // What a withdrawal needs
  needSetPassword: '出金の前にログインパスワードを設定してください。',
  toSetting: '設定する',
  withdrawMinutesAfter: '出金は${minutes}分後に可能になります',
  withdrawHourAfter: '出金は${hour}時間後に可能になります',
  withdrawHourAndMinutesAfter: '出金は${hour}時間${minutes}分後に可能になります',
  withdrawSelectTetworkErrorTips: 'この銘柄は現在出金できません',
}
