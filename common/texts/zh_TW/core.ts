/*
 * Traditional Chinese wording for the tab bar and the app's general notices.
 */
import type * as en from '../en/core'

/**
 * leftModel is the choice to leave without saving, the counterpart of complete.
 */
export const core: typeof en.core = {
  // Tab bar
  shouye: '首頁',
  quotes: '行情',
  spot: '現貨',
  contract: '合約',
  zichan: '資產',

  // Session
  loginMiss: '登入已失效，請重新登入',

  // Payment links
  loginToPay: '請登入後再付款',
  zhifsb: '付款失敗',

  // Favorites
  addSuccess: '已加入自選',
  removeSuccess: '已移除自選',

  // Shortcuts
  noticeCenter: '公告中心',
  complete: '完成',
  leftModel: '不儲存',
}
