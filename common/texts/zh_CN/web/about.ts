/*
 * Chinese texts for the page about the app, with its links, update check and social networks.
 */
import type * as en from '../../en/web/about'

/**
 * aboutTip3 states that moving assets out always needs a code, so it must change if that rule
 * does. {version} takes the bare number.
 */
export const about: typeof en.about = {
  about: '关于我们',
  aboutTip1: 'Tarvello 是装在口袋里的交易所：看行情、做现货与合约交易，资产集中管理。',
  aboutTip2: '您可以向其他用户买币，也可以按固定价格快捷买币；闲置资产可以理财，还能转给朋友。',
  aboutTip3: '资产转出必须验证只有您能收到的验证码。币价有涨有跌，请仅使用您能够承受损失的资金进行交易。',
  installedVersion: '版本 {version}',

  // Links
  privacyPolicy: '隐私政策',
  checkUpdate: '检查更新',
  findNewVersion: '发现新版本',

  // Social networks
  CommunityCommunication: '社区',
  noCommunity: '平台暂未开通社交账号。',
}
