import type * as en from '../en/account'

export const account: typeof en.account = {
  // The user
  welcomeToTarvello: '欢迎来到 Tarvello',
  ExitTheCurrentAccount: '退出登录',
  AboutTarvello: '关于 Tarvello',

  // Identity verification
  certified: '已认证',
  audit: '审核中',
  failureAudit: '未通过',
  uncertified: '未认证',

  // Security
  anquanshezhi: '安全设置',
  denglumima: '登录密码',
  modify: '修改',
  unbound: '未绑定',
  hasSetup: '已开启',
  logoutName: '注销账号',

  // Records
  jiaoyijilu: '交易记录',
  spotBill: '现货账单',
  contractBill: '合约账单',

  // Help
  messageCenter: '消息中心',

  // Footer of the C2C market
  c2cOrder: '订单',
  c2cMy: '我的',

  // API addresses, called lines. A number follows.
  line: '线路',

  // Introduction on the first start
  guid: {
    page1: '掌上交易，快人一步',
    page1Tip: '现货与合约，实时行情尽在眼前',
    page1TipMini: '价格有涨有跌，请谨慎交易',
    page2: '账号安全，层层守护',
    page2Tip: '每次提币均需两种方式确认',
    page2TipMini: '我们绝不会向您索要密码',
    page3: '闲置资产，持续增值',
    page3Tip: '活期、定期理财，灵活选择',
    page3TipMini: '收益率可能发生变化',
    page4: '用您的语言，为您服务',
    page4Tip: '在个人页面查找答案或联系我们',
    page4TipMini: '语言和币种也可在那里更改',
    go: '开始使用',
    skip: '跳过',
  },
}
