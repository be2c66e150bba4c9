/*
 * Supplies the Japanese titles for the shortcuts, their groups and their editor. shell.ts keeps
 * them as one group instead of spreading them: recharge, withdraw and finance are groups of texts
 * in other files, and the strings here would replace them.
 */
import type * as en from '../en/service'

/**
 * reset and default both offer to restore the initial shortcuts, but default also gives the reason
 * that at least one is required.
 */
export const service: typeof en.service = {
  // Titles of shortcuts
  transfer: '振替',
  recharge: '入金',
  withdraw: '出金',
  bill: '履歴',
  otc: 'かんたん購入',
  spot: '現物',
  futures: '先物',
  finance: '資産運用',
  invite: '友達を招待',
  reward: '特典',
  redPackage: 'レッドパケット',
  blind: '福袋',
  coupon: 'クーポン',
  rewardRecord: '特典履歴',
  p2p: 'C2C取引',
  quote: 'マーケット',
  spotEntrust: '現物注文',
  futuresEntrust: '先物注文',
  newCoin: '新規上場',
  notice: 'お知らせ',
  help: 'ヘルプ',
  community: 'コミュニティ',
  message: 'メッセージ',
  customer: 'チャット相談',
  ticket: 'お問い合わせ',
  kyc: '本人確認',
  setup: '表示設定',
  safe: 'セキュリティ',
  trading: '取引設定',
  network: '接続先の切替',
  edit: '編集',
  all: 'すべてのサービス',

  // Groups of the catalog
  common: 'よく使う',
  rewardService: '特典',
  tradeService: '取引',
  helpService: 'サポート',
  otherService: 'その他',

  // The user's page
  account: 'アカウント',
  accountSafe: 'セキュリティ',
  fastSetup: 'ショートカット',
  moreService: 'その他のサービス',

  // Editor
  service: 'ショートカット',
  customerEdit: 'マイショートカット',
  tapToSort: 'ドラッグして並べ替え',
  add: 'ホームに表示',
  reset: 'ショートカットを初期設定に戻しますか？',
  default: 'ショートカットは1つ以上必要です。初期設定に戻しますか？',
  save: '変更を保存しますか？',
}
