/*
 * Simplified Chinese wording for deposits, the shared picture of a deposit address, the address
 * book and transfers between members. Most entries are complete sentences or labels, but some are
 * fragments that need a number beside them.
 */
import type * as en from '../../en/web/transfers'

/**
 * Placeholders come in two styles: "${name}" in rechargeAddressTips and "{coin}" elsewhere. The
 * quotes are ordinary ones, so JavaScript fills in neither, and the style has to match what the
 * replacing code looks for. zuishao, zuiduo and zhanghukeyongyue end in a space because an amount
 * follows, as in "最少 10", while networkConfirmationTimes goes behind a number. rechargeArr and
 * rechargeUnlock explain two separate confirmation counts, one for crediting and trading and one
 * for withdrawing.
 */
export const transfers: typeof en.transfers = {
  // Deposit: the coin
  chongbi: '充币',
  depositCoin: '充币 {coin}',
  helpCenter: '帮助中心',
  plsInputKey: '搜索币种',
  searchHistory: '搜索历史',
  clearHistory: '确定清空搜索历史？',
  popularCoins: '热门币种',
  rechargeSelectTetworkErrorTips: '该币种暂不支持充币',

  // Network
  selectNetworkRechargeCoinTips: '请确保与转出平台使用同一网络，否则资产将无法找回。',
  suspendRecharge: '该网络暂停充币',
  doNotChargeMoney: '暂停充币',

  // Deposit: the address
  rechargeCoinNetwork: '充币网络',
  withdrawNetworkExplainTitle: '网络说明',
  rechargeNetwork: '资产转账所使用的链。转出的钱包或交易所必须与这里选择同一网络。',
  getRechargeAddress: '获取充币地址',
  getRechargeAddressFailed: '获取地址失败，请重试',
  rechargeAddressTips: '仅支持通过 ${name} 网络充币，使用其他网络转入的资产将无法找回。',
  rechargeMEMO:
    '该网络的所有用户共用一个地址，通过 MEMO 识别您的充币。请同时填写地址和 MEMO，否则资产将会丢失。',
  memoNeeded: '请务必填写 MEMO，否则资产将会丢失。',
  memoCode: 'MEMO 二维码',
  rechargeInfo: '充币信息',
  minimumRechargeCount: '最小充币数量',
  rechargeToAccount: '充币到账',
  networkConfirmationTimes: '次网络确认',
  rechargeArrTitle: '充币到账',
  rechargeArr: '达到该确认次数后，资产到账并可用于交易。',
  withdrawUnlock: '提币解锁',
  rechargeUnlockTitle: '提币解锁',
  rechargeUnlock: '达到该确认次数后，这笔资产即可提出。',
  contractAddress: '代币合约',
  rechargeEnd: '尾号',
  rechargeConfirmTip: '请确认您转入的是此合约的代币。其他合约的同名代币不会到账。',

  // Sharing the address as a picture
  rechargeShare: '分享地址',
  rechargeImgTitle: '充币',
  rechargeCoinConfirmTips: '转账前请核对币种和网络。',
  digitalCurrency: '币种',
  address: '地址',
  rechargeCoinConfirmAddressTips: '确认转账前，请核对钱包中的地址与此处一致。',

  // Address book
  edit: '编辑',
  delete: '删除',
  shancgg: '已删除',
  tianjiagg: '已保存',

  // Transfers between members
  internalTransfer: {
    title: '内部转账',
    explain: '内部转账说明',
    tip: '资产直接转入对方的现货账户，无需经过链上网络，几秒内到账。转账成功后无法撤回。',
    transferWay: '收款方',
    noReceiver: '请输入收款方',
    uidTip: '用户可在账号页面查看自己的 UID。',
    zuishao: '最少 ',
    zuiduo: '最多 ',
    feeTip: '每月可免费转出价值 {max} USDT 的资产，超出后每笔收取 {fee} USDT。',
    feeTip2: '您本月已转出 {amount}。',
    remark: '备注',
    remarkTip: '选填',
    remarkTip2: '对方可以看到该备注。',
    confirmOrder: '确认转账',
    spotAccount: '现货账户',
    t2: '请只向您认识的人转账。转账成功后无法撤回。',
    sent: '已向 {receiver} 转出 {amount}',
  },
  canNotBeEmpty: '请输入数量',
  zhanghukeyongyue: '最多可转 ',
  transfer: '转账',
  keyong: '可用',
  shouxufei: '手续费',
  shijdz: '对方到账',
  dao: '转给',
  jine: '数量',
  zhifufangshi: '付款账户',
  bezhux: '备注',
}
