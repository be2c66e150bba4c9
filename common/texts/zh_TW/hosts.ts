import type * as en from '../en/hosts'

export const hosts: typeof en.hosts = {
  // Leaving the registration
  leaveRegister: {
    title: '確定要放棄註冊嗎？',
    tip: '新用戶最高可得 {amount} 獎勵',
    registerBonus: '註冊獎勵',
    kycBonus: '認證獎勵',
    rechargeBonus: '首次充幣獎勵',
    tradeBonus: '首次交易獎勵',
    leave: '放棄',
    stay: '繼續註冊',
  },

  // Payment pages of partners
  shuaxin: '重新整理',

  // New version of the app
  already_new: '目前已是最新版本',
  update: {
    title: '發現新版本',
    tip: '更新內容',
    now: '立即更新',
    fail: '更新失敗，請稍後再試',
  },
}
