/*
 * Holds the Traditional Chinese texts of an about page, with its shape checked against the English
 * ones.
 */
import type * as en from '../../en/web/about'

/**
 * Keep `{version}` as it is: it marks where the number goes.
 */
export const about: typeof en.about = {
  about: '關於我們',
  aboutTip1: 'Tarvello 是裝在口袋裡的交易所：看行情、做現貨與合約交易，資產集中管理。',
  aboutTip2: '您可以向其他用戶買幣，也可以按固定價格快捷買幣；閒置資產可以理財，還能轉給朋友。',
  aboutTip3: '資產轉出必須驗證只有您能收到的驗證碼。幣價有漲有跌，請僅使用您能夠承受損失的資金進行交易。',
  installedVersion: '版本 {version}',

  // Links
  privacyPolicy: '隱私權政策',
  checkUpdate: '檢查更新',
  findNewVersion: '發現新版本',

  // Social networks
  CommunityCommunication: '社群',
  noCommunity: '平台暫未開通社群帳號。',
}
