/**
 * Supplies the English texts that introduce the app, its version and its links. The three tips are
 * separate paragraphs that read on from one another. Keep {version} as it is written, since the
 * number takes its place: 2.1 gives "Version 2.1".
 */
export const about = {
  about: 'About',
  aboutTip1:
    'Tarvello is an exchange for your pocket: follow the markets, trade spot and futures, and keep all your coins in one place.',
  aboutTip2:
    "Buy coins from other members or at a fixed price, let the ones you don't trade earn something, and send them to friends.",
  aboutTip3:
    'Your coins leave only with codes that you alone receive. Their prices can fall as well as rise: trade with what you can afford to lose.',
  installedVersion: 'Version {version}',

  // Links
  privacyPolicy: 'Privacy Policy',
  checkUpdate: 'Check for updates',
  findNewVersion: 'New version',

  // Social networks
  CommunityCommunication: 'Community',
  noCommunity: 'The exchange has no accounts on social networks yet.',
}
