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
}
