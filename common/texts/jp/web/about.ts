/*
 * Supplies the Japanese texts for the about page, which shell.ts does not include.
 * installedVersion already contains the word for version, so it takes the bare number: 2.1 gives
 * バージョン2.1.
 */
import type * as en from '../../en/web/about'

export const about: typeof en.about = {
  about: 'Tarvelloについて',
  aboutTip1:
    'Tarvelloは、ポケットに入る取引所です。相場の確認から現物・先物の取引、資産の管理まで、これひとつで行えます。',
  aboutTip2:
    'コインは他の会員からも、固定価格でも購入できます。使わないコインは運用でき、友達に送ることもできます。',
  aboutTip3:
    '資産の送金には、ご本人だけに届くコードが必要です。価格は上がることも下がることもあります。余裕のある資金でお取引ください。',
  installedVersion: 'バージョン{version}',

  // Links
  privacyPolicy: 'プライバシーポリシー',
  checkUpdate: 'アップデートを確認',
  findNewVersion: '新しいバージョンがあります',

  // Social networks
  CommunityCommunication: 'コミュニティ',
  noCommunity: 'SNSの公式アカウントはまだありません。',
}
