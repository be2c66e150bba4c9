export const account = {
  // Who is logged in
  welcomeToTarvello: 'Welcome to Tarvello',
  ExitTheCurrentAccount: 'Log out',
  AboutTarvello: 'About Tarvello',

  // What has become of his papers
  certified: 'Verified',
  audit: 'In review',
  failureAudit: 'Not accepted',
  uncertified: 'Not verified',

  // What secures the account
  anquanshezhi: 'Security',
  denglumima: 'Login password',
  modify: 'Change',
  unbound: 'Not linked',
  hasSetup: 'On',
  logoutName: 'Close account',

  // Records of a market
  jiaoyijilu: 'Trading records',
  spotBill: 'Spot account history',
  contractBill: 'Futures account history',

  // Help
  messageCenter: 'Messages',

  // Footer of the market between people
  c2cOrder: 'Orders',
  c2cMy: 'Profile',

  // The ways to the exchange
  // Its number follows
  line: 'Line ',

  // First start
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
