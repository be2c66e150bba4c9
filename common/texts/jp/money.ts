/*
 * Supplies the Japanese texts for deposit and withdrawal records, their details, saved addresses
 * and bills. recharge and withdraw are groups here and stay groups in the assembled shell; the
 * strings of the same names in service.ts don't collide with them, because service is nested
 * there.
 */
import type * as en from '../en/money'

/**
 * didNotArrive means waiting for confirmations, not a failure. In recharge, arrivalTime takes a
 * time with its unit, whereas arrivalTImeInter is only the ending behind a number of minutes: 10
 * gives 10分以内. In withdraw, considering is the answer that keeps the withdrawal; it says so in
 * words, since a plain キャンセル could be read as either choice. Keys with hyphens, such as
 * 'network-fee', can be read only with brackets.
 */
export const money: typeof en.money = {
  // Filters and labels
  quanbu: 'すべて',
  bizhong: 'コイン',
  date: '日付',
  state: '状態',
  leixing: '種類',
  shuliang: '数量',
  time: '時刻',
  Perp: '無期限',

  // Deposits and withdrawals
  exchangeRecordRecharge: '入金履歴',
  exchangeRecordWithdraw: '出金履歴',
  depositOnChain: 'オンチェーン入金',
  lianshangWithdraw: 'オンチェーン出金',

  // Status
  didNotArrive: '承認待ち',
  hasArrived: '入金済み',
  reject: '却下',
  chulxinx: '審査中',
  beingProcessed: '処理中',
  success: '完了',
  yiquxiao: '取消済み',

  // Details
  rechargeDetail: '入金の詳細',
  withdrawDetail: '出金の詳細',
  rechargeSchedule: '入金の進行状況',
  withdrawSchedule: '出金の進行状況',
  rechargeApplication: '入金を検出',
  transferIn: '口座に反映',
  withdrawApplication: '出金の申請',
  transferOut: '送金',
  reason: '理由',
  wangluo: 'ネットワーク',
  rechargeCoinAddress: '入金アドレス',
  bizhanghu: '出金先アドレス',
  traditionHash: '取引ハッシュ',
  daozhangshuliang: '受取数量',
  exchangeDetailwithdrawSuccessTips: '資産は送金済みです。反映されるまでの時間は受取側によって異なります。',
  exchangeDetailwithdrawSuccessTipsLinkText: '届かない場合は、取引ハッシュを受取側にお知らせください。',
  viewOnBrowser: 'ブロックエクスプローラーで見る',
  recharge: {
    // Networks
    confirmCount: '承認{count}回',
    minRecharge: '最小{min}',
    arrivalTime: '約{time}',

    // Pending deposits
    arrivalTimeCount: '着金の目安',
    arrivalTImeInter: '分以内',
  },
  withdraw: {
    // Saved addresses
    selectAddress: '保存したアドレス',
    addAddress: 'アドレスを追加',
    editAddress: 'アドレスを編集',
    confirmAddress: 'このアドレスを削除しますか？',
    errorAddress: '選択したネットワークのアドレスではありません',
    walletRemark: 'メモ',
    closed: '停止中',

    // Cancelling a withdrawal
    cancel: '出金を取り消す',
    confirmCancel: '出金を取り消しますか？',
    'confirm-cancel-msg': '資産はすぐに現物口座へ戻ります。',
    considering: '取り消さない',
    'network-fee': 'ネットワーク手数料',
    cancelled: '出金を取り消しました',
  },

  // Bills
  zhangdan: '履歴',
  showBills: '履歴を見る',
  allBills: 'すべての履歴',
  spotBills: '現物口座の履歴',
  contractBills: '先物口座の履歴',
  defiBills: 'DeFiの履歴',
  shouxf: '手数料',
  gasFee: 'ガス代',
  yingkui: '損益',
  couponFee: 'クーポン利用',
  trailAmount: '体験資金',
  trailNo: '負担なし',
  bouns: 'ボーナス',
  futuesBonusDeduction: 'ボーナス利用',

  // Recipient of a withdrawal
  withdrawNetwork: 'ネットワーク',
  selectNetwork: 'ネットワークを選択',
  qianbdizhi: 'アドレス',
  pleaseEnterAddress: 'アドレスを入力',
  scanCode: 'QRコードを読み取る',
}
