/*
 * Chinese names for the shortcuts to the app's services, for the groups they are sorted into and
 * for the editor that arranges them. The same entries also serve the user's page.
 */
import type * as en from '../en/service'

/**
 * recharge and withdraw are plain strings here but objects in money, so merging the two flat would
 * lose one of them. reset, default and save are questions to confirm, not button labels; default
 * is for an editor left without a single shortcut. tapToSort tells the user to drag.
 */
export const service: typeof en.service = {
  // Titles of shortcuts
  transfer: '划转',
  recharge: '充币',
  withdraw: '提币',
  bill: '账单',
  otc: '快捷买币',
  spot: '现货',
  futures: '合约',
  finance: '理财',
  invite: '邀请好友',
  reward: '福利中心',
  redPackage: '红包',
  blind: '盲盒',
  coupon: '卡券',
  rewardRecord: '奖励记录',
  p2p: 'C2C 交易',
  quote: '行情',
  spotEntrust: '现货委托',
  futuresEntrust: '合约委托',
  newCoin: '新币专区',
  notice: '公告中心',
  help: '帮助中心',
  community: '社区',
  message: '消息中心',
  customer: '在线客服',
  ticket: '我的工单',
  kyc: '身份认证',
  setup: '偏好设置',
  safe: '安全中心',
  trading: '交易设置',
  network: '线路切换',
  edit: '编辑',
  all: '全部服务',

  // Groups of the catalog
  common: '常用',
  rewardService: '福利',
  tradeService: '交易',
  helpService: '帮助',
  otherService: '其他',

  // The user's page
  account: '账号',
  accountSafe: '账号安全',
  fastSetup: '快捷入口',
  moreService: '更多服务',

  // Editor
  service: '快捷服务',
  customerEdit: '我的快捷服务',
  tapToSort: '拖动可调整顺序',
  add: '添加到首页',
  reset: '确定恢复默认快捷服务吗？',
  default: '请至少保留一个快捷服务，是否恢复默认？',
  save: '是否保存修改？',
}
