/*
 * Short Chinese labels for the tab bar and shortcuts, plus brief messages about the session,
 * payments and favorites.
 */
import type * as en from '../en/core'

/**
 * leftModel is the choice to leave without saving, whatever its name suggests.
 */
export const core: typeof en.core = {
  // Tab bar
  shouye: '首页',
  quotes: '行情',
  spot: '现货',
  contract: '合约',
  zichan: '资产',

  // Session
  loginMiss: '登录已失效，请重新登录',

  // Payment links
  loginToPay: '请登录后再支付',
  zhifsb: '支付失败',

  // Favorites
  addSuccess: '已添加自选',
  removeSuccess: '已移除自选',

  // Shortcuts
  noticeCenter: '公告中心',
  complete: '完成',
  leftModel: '不保存',
}
