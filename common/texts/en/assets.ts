export const assets = {
  // From one account to the other
  cong: 'From',
  dao: 'To',
  spotAccount: 'Spot',
  contractAccount: 'Futures',
  swapAccounts: 'Swap direction',
  allTransfer: 'All',
  maxCanOut: 'Transferable',
  inUse: 'In use',
  occupyExplainTitle: 'In use',
  occupyExplainContent:
    'What your open orders and positions hold. It can be transferred again once they are filled, cancelled or closed.',
  canNotBeEmpty: 'Enter an amount',
  huazhuanchenggong: 'Transferred',
  transferFail: "The transfer didn't go through. Please try again.",
  'transfer-tips-for-contract-activity':
    'You are taking part in a trial promotion. Transferring this amount out of your futures account ends it, and its bonus is taken back. Transfer anyway?',

  // Coins that are on their way out
  requestSubmitted: 'Request submitted',
  checkWithdrawalDetail: 'View withdrawal',
  returnToAccountOverview: 'Back to your assets',

  // The assets tab
  zonglan: 'Overview',
  valuationTotalAssets: 'Total value',
  chongbi: 'Deposit',
  tibi: 'Withdraw',
  huazhuan: 'Transfer',
  capital2: 'Balance',
  yincangxiaoebizhong: 'Hide less than {min} USDT',

  // The last deposit
  rechargeFinish: 'Your deposit of {money} {unit} has arrived',
  rechargeProcess: 'Your deposit of {money} {unit} is on its way',
  rechargeFailed: "Your deposit of {money} {unit} wasn't credited",

  // The contract account
  keyongbaozhengjin: 'Available margin',
  occupyMargin: 'Margin in use',
  noProfitOrLossWasRealized: 'Unrealized PnL',
  positionMargin: 'Position margin',
  futuesBonus: 'Bonus',

  // Earn
  finance: {
    finance: 'Earn',
    flexible: 'Flexible',
    fixed: 'Fixed',
    earning: 'Earning',
    redemption: 'Redeemed',
    yearRate: 'Annual rate',
    term: '{days} days',
    income: 'Income',
    incomeTotal: 'Total income',
    incomeYesterday: "Yesterday's income",
    start: 'Start earning',
  },

  // What a withdrawal needs
  needSetPassword: 'Set a login password before you withdraw.',
  toSetting: 'Set it now',
  withdrawMinutesAfter: 'Withdrawals open in ${minutes} min',
  withdrawHourAfter: 'Withdrawals open in ${hour} h',
  withdrawHourAndMinutesAfter: 'Withdrawals open in ${hour} h ${minutes} min',
  withdrawSelectTetworkErrorTips: "This coin can't be withdrawn at the moment",
}
