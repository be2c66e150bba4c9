import type * as en from '../en/assets'

export const assets: typeof en.assets = {
  // From one account to the other
  cong: '从',
  dao: '到',
  spotAccount: '现货账户',
  contractAccount: '合约账户',
  swapAccounts: '切换方向',
  allTransfer: '全部',
  maxCanOut: '可划转',
  inUse: '占用中',
  occupyExplainTitle: '占用中',
  occupyExplainContent: '当前委托和持仓占用的资产。成交、撤单或平仓后即可划转。',
  canNotBeEmpty: '请输入数量',
  huazhuanchenggong: '划转成功',
  transferFail: '划转失败，请重试',
  'transfer-tips-for-contract-activity':
    '您正在参与体验金活动。从合约账户转出该数量后活动将结束，体验金会被收回。是否继续划转？',
}
