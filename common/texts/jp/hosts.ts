import type * as en from '../en/hosts'

export const hosts: typeof en.hosts = {
  // Leaving the registration
  leaveRegister: {
    title: '登録せずに終了しますか？',
    tip: '新規登録で最大{amount}の特典があります',
    registerBonus: '新規登録',
    kycBonus: '本人確認',
    rechargeBonus: '初回入金',
    tradeBonus: '初回取引',
    leave: '終了する',
    stay: '登録を続ける',
  },

  // Payment pages of partners
  shuaxin: '更新',

  // New version of the app
  already_new: '最新バージョンです',
  update: {
    title: '新しいバージョンがあります',
    tip: '更新内容',
    now: '今すぐ更新',
    fail: '更新できませんでした。しばらくしてからもう一度お試しください。',
  },
}
