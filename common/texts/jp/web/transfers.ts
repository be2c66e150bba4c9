/*
 * Japanese texts for depositing coins, from the choice of coin and network to the address and its
 * shared picture, and for the address book and transfers between members. The deposit texts repeat
 * the warning about the network because assets sent over a different one are lost. Transfers
 * between members bypass the network and cannot be undone, so their warnings concern the recipient
 * instead.
 */
import type * as en from '../../en/web/transfers'

/**
 * networkConfirmationTimes starts with a counter and needs a number in front: 12 gives 12回の承認後.
 * rechargeArr explains the count for crediting and rechargeUnlock the one for withdrawing.
 * zuishao, zuiduo and zhanghukeyongyue end in a space because an amount follows, so trimming them
 * would run the two together. With 1000 as {max} and 1 as {fee}, feeTip promises free transfers up
 * to 1000 USDT a month and 1 USDT for each one beyond that.
 */
export const transfers: typeof en.transfers = {
  // Deposit: the coin
  chongbi: '入金',
  depositCoin: '{coin}の入金',
  helpCenter: 'ヘルプ',
  plsInputKey: 'コインを検索',
  searchHistory: '検索履歴',
  clearHistory: '検索履歴を消去しますか？',
  popularCoins: '人気のコイン',
  rechargeSelectTetworkErrorTips: 'このコインは現在入金できません',

  // Network
  selectNetworkRechargeCoinTips:
    '送金元と同じネットワークを選んでください。異なるネットワークで送られた資産は失われます。',
  suspendRecharge: 'このネットワークの入金は停止中です',
  doNotChargeMoney: '停止中',

  // Deposit: the address
  rechargeCoinNetwork: 'ネットワーク',
  withdrawNetworkExplainTitle: 'ネットワーク',
  rechargeNetwork:
    '資産の送金に使われるブロックチェーンです。送金元のウォレットや取引所でも同じネットワークを選ぶ必要があります。',
  getRechargeAddress: 'アドレスを取得',
  getRechargeAddressFailed: 'アドレスを取得できませんでした。もう一度お試しください。',
  rechargeAddressTips: '必ず${name}で送金してください。ほかのネットワークで送られた資産は失われます。',
  rechargeMEMO:
    'このネットワークでは全員が同じアドレスを使い、MEMOでお客様の入金を識別します。アドレスとMEMOの両方を入力しないと資産は失われます。',
  memoNeeded: 'MEMOも必ず入力してください。入力しないと資産は失われます。',
  memoCode: 'MEMOのQRコード',
  rechargeInfo: '入金の詳細',
  minimumRechargeCount: '最小入金額',
  rechargeToAccount: '着金',
  networkConfirmationTimes: '回の承認後',
  rechargeArrTitle: '着金',
  rechargeArr: 'この回数の承認が完了すると着金し、取引に使えるようになります。',
  withdrawUnlock: '出金可能',
  rechargeUnlockTitle: '出金可能',
  rechargeUnlock: 'この回数の承認が完了すると、入金した資産を出金できるようになります。',
  contractAddress: 'トークンのコントラクト',
  rechargeEnd: '末尾',
  rechargeConfirmTip:
    'このコントラクトのトークンであることを確認してください。同じ名前でもほかのトークンは着金しません。',

  // Sharing the address as a picture
  rechargeShare: 'アドレスを共有',
  rechargeImgTitle: '入金',
  rechargeCoinConfirmTips: '送金前にコインとネットワークをご確認ください。',
  digitalCurrency: 'コイン',
  address: 'アドレス',
  rechargeCoinConfirmAddressTips: '確定する前に、ウォレットのアドレスと一致しているかご確認ください。',

  // Address book
  edit: '編集',
  delete: '削除',
  shancgg: '削除しました',
  tianjiagg: '保存しました',

  // Transfers between members
  internalTransfer: {
    title: '会員に送金',
    explain: '会員への送金について',
    tip: '資産はネットワークを経由せず、数秒で相手の現物口座に届きます。送金後の取り消しはできません。',
    transferWay: '送金先',
    noReceiver: '送金先を入力してください',
    uidTip: 'UIDは各会員のアカウントページで確認できます。',
    zuishao: '最小 ',
    zuiduo: '最大 ',
    feeTip: '毎月{max} USDT相当まで無料で送金できます。それを超えると1回につき{fee} USDTかかります。',
    feeTip2: '今月の送金額は{amount}です。',
    remark: 'メモ',
    remarkTip: '任意',
    remarkTip2: '受取人にも表示されます。',
    confirmOrder: '送金内容の確認',
    spotAccount: '現物口座',
    t2: '知っている相手にだけ送金してください。送金後の取り消しはできません。',
    sent: '{receiver}に{amount}を送金しました',
  },
  canNotBeEmpty: '数量を入力してください',
  zhanghukeyongyue: '送金できる上限は ',
  transfer: '送金する',
  keyong: '利用可能',
  shouxufei: '手数料',
  shijdz: '相手の受取額',
  dao: '宛先',
  jine: '数量',
  zhifufangshi: '送金元',
  bezhux: 'メモ',
}
