import type * as en from '../en/account'

export const account: typeof en.account = {
  // The user
  welcomeToTarvello: 'Tarvelloへようこそ',
  ExitTheCurrentAccount: 'ログアウト',
  AboutTarvello: 'Tarvelloについて',

  // Identity verification
  certified: '確認済み',
  audit: '審査中',
  failureAudit: '要再提出',
  uncertified: '未確認',

  // Security
  anquanshezhi: 'セキュリティ',
  denglumima: 'ログインパスワード',
  modify: '変更',
  unbound: '未登録',
  hasSetup: '設定済み',
  logoutName: 'アカウントの解約',

  // Records
  jiaoyijilu: '取引履歴',
  spotBill: '現物口座の履歴',
  contractBill: '先物口座の履歴',

  // Help
  messageCenter: 'メッセージ',

  // Footer of the C2C market
  c2cOrder: '注文',
  c2cMy: 'マイページ',

  // API addresses, called lines. A number follows.
  line: '接続先',

  // Introduction on the first start
  guid: {
    page1: '市場をその手に',
    page1Tip: '現物も先物も、リアルタイムの価格とチャートで',
    page1TipMini: '価格は上がることも下がることもあります',
    page2: 'あなたのアカウントを守ります',
    page2Tip: '出金のたびに、2つの方法で本人確認',
    page2TipMini: '当社がパスワードをお聞きすることはありません',
    page3: '眠っている資産を活かす',
    page3Tip: '取引しないコインは、フレキシブルまたは定期の運用へ',
    page3TipMini: '利回りは変わることがあります',
    page4: 'あなたの言葉でサポート',
    page4Tip: 'マイページから、調べることも相談することもできます',
    page4TipMini: '言語と通貨もそこで変更できます',
    go: 'はじめる',
    skip: 'スキップ',
  },
}
