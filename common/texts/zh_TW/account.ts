import type * as en from '../en/account'

export const account: typeof en.account = {
  // The user
  welcomeToTarvello: '歡迎來到 Tarvello',
  ExitTheCurrentAccount: '登出',
  AboutTarvello: '關於 Tarvello',

  // Identity verification
  certified: '已認證',
  audit: '審核中',
  failureAudit: '未通過',
  uncertified: '未認證',

  // Security
  anquanshezhi: '安全設定',
  denglumima: '登入密碼',
  modify: '修改',
  unbound: '未綁定',
  hasSetup: '已開啟',
  logoutName: '註銷帳號',

  // Records
  jiaoyijilu: '交易紀錄',
  spotBill: '現貨帳單',
  contractBill: '合約帳單',

  // Help
  messageCenter: '訊息中心',

  // Footer of the C2C market
  c2cOrder: '訂單',
  c2cMy: '我的',

  // API addresses, called lines. A number follows.
  line: '線路',

  // Introduction on the first start
  guid: {
    page1: '掌上交易，快人一步',
    page1Tip: '現貨與合約，即時行情盡在眼前',
    page1TipMini: '價格有漲有跌，請謹慎交易',
    page2: '帳號安全，層層守護',
    page2Tip: '每次提幣均需兩種方式確認',
    page2TipMini: '我們絕不會向您索取密碼',
    page3: '閒置資產，持續增值',
    page3Tip: '活期、定期理財，靈活選擇',
    page3TipMini: '收益率可能有所變動',
    page4: '用您的語言，為您服務',
    page4Tip: '在個人頁面尋找答案或聯絡我們',
    page4TipMini: '語言和幣別也可在那裡變更',
    go: '開始使用',
    skip: '略過',
  },
}
