export const account = {
  // The user
  welcomeToTarvello: 'Welcome to Tarvello',
  ExitTheCurrentAccount: 'Log out',
  AboutTarvello: 'About Tarvello',

  // Identity verification
  certified: 'Verified',
  audit: 'In review',
  failureAudit: 'Not accepted',
  uncertified: 'Not verified',

  // Security
  anquanshezhi: 'Security',
  denglumima: 'Login password',
  modify: 'Change',
  unbound: 'Not linked',
  hasSetup: 'On',
  logoutName: 'Close account',

  // Records
  jiaoyijilu: 'Trading records',
  spotBill: 'Spot account history',
  contractBill: 'Futures account history',

  // Help
  messageCenter: 'Messages',

  // Footer of the C2C market
  c2cOrder: 'Orders',
  c2cMy: 'Profile',

  // API addresses, called lines. A number follows.
  line: 'Line ',

  // Introduction on the first start
  guid: {
    page1: 'The market in your hand',
    page1Tip: 'Spot and futures with live prices and charts',
    page1TipMini: 'Prices can fall as well as rise',
    page2: 'Your account stays yours',
    page2Tip: 'Every withdrawal is confirmed in two ways',
    page2TipMini: 'We never ask for your password',
    page3: 'Coins that earn more',
    page3Tip: "Put coins you aren't trading into a flexible or fixed product",
    page3TipMini: 'Returns may change',
    page4: 'Help in your language',
    page4Tip: 'Find answers or write to us from your own page',
    page4TipMini: 'Language and currency can be changed there too',
    go: 'Get started',
    skip: 'Skip',
  },
}
