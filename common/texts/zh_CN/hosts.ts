import type * as en from '../en/hosts'

export const hosts: typeof en.hosts = {
  // Leaving the registration
  leaveRegister: {
    title: '确定放弃注册吗？',
    tip: '新用户最高可得 {amount} 奖励',
    registerBonus: '注册奖励',
    kycBonus: '认证奖励',
    rechargeBonus: '首次充币奖励',
    tradeBonus: '首次交易奖励',
    leave: '放弃',
    stay: '继续注册',
  },

  // Payment pages of partners
  shuaxin: '刷新',

  // New version of the app
  already_new: '当前已是最新版本',
  update: {
    title: '发现新版本',
    tip: '更新内容',
    now: '立即更新',
    fail: '更新失败，请稍后重试',
  },
}
