/** The market of members: its tabs, other people's ads, and the way into an order. */
export const market = {
  c2cTrade: 'C2C trading',
  order: 'Orders',
  entrust: 'My ads',
  my: 'Me',

  // Filters
  limitBalance: 'Amount',
  payment: 'Payment',
  verifyMechant: 'Verified',
  plsMoney: 'How much do you want to trade?',
  anyWay: 'All payment methods',

  // An ad
  tradeCount: '{count} trades',
  tradeNoEnabled: 'Closed',
  online: 'Online',
  emptyBusiness: 'No ad fits',
  emptyC2c: 'Try another amount or payment method.',
  noFilters: 'Show all ads',
  product: 'How C2C works',
  riskWarning:
    'Your account has been flagged for C2C trades. Buying from the exchange itself is safer for you.',
  buyFast: 'Buy from the exchange',

  // First visit
  buyCoinGuid: {
    t: 'Buy and sell with other people',
    d: 'The exchange holds the coins until both sides have kept their word.',
    t1: 'Choose an ad',
    d1: 'Compare prices, limits and payment methods.',
    t2: 'Pay the seller',
    d2: 'From your own account, outside the app. Then tell him so.',
    t3: 'Receive the coins',
    d3: 'The seller checks his account and releases them, usually within minutes.',
  },
  c2cListGuid: {
    t1: 'Buy or sell',
    d1: 'Here you say what you want to do.',
    t2: 'The coin',
    d2: 'This is what changes hands.',
    t3: 'Filters',
    d3: 'Say how much and how you pay, and only ads that fit remain.',
    t4: 'An ad',
    d4: 'Tap one to trade. The best price stands on top.',
  },

  // The member himself
  publish: 'Place an ad',
  publishTip: 'You can place ads of your own here.',
  noAccount: 'Where should people pay you?',
  addPayment: 'An ad names an account that you are paid to. Add one first.',
  toAdd: 'Add account',
  accounts: 'Accounts you are paid to',
  partnerOrders: 'Orders with partners',
  nickname: 'Nickname',
  newName: 'New nickname',
  nameRule: 'Up to {number} characters. We look at it before others see it.',
  nameSent: 'We are looking at your new nickname',
  nameUnderReview: 'Under review',
  nameRefused: 'Your new nickname was refused. See why',
  completedTrades: 'Completed trades',
  completionRate: 'Completion rate',

  // Lists of orders
  placed: 'Placed by me',
  onOwnAds: 'On my ads',
  running: 'Running',
  ended: 'Ended',
  inProgress: 'In progress',
  payNow: 'Pay now',
  releaseNow: 'Check and release',
}
