/**
 * Holds the wording for transfers, balances, Earn and the steps of a withdrawal. Words in braces
 * are part of the strings and have to be filled in before display; the three messages about the
 * last deposit share {money} and {unit}. In term, the number comes first and a word chosen by it
 * second, so 1 should read "1 day" and 7 "7 days". The limit messages danrizuida, danbizuixiao and
 * dayMaxWithdraw stop without a full stop because an amount goes behind them, so they can't be
 * reworded freely. The name with hyphens has to be read with brackets and quotes.
 */
export const assets = {
  // Transfers between accounts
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
    'You are taking part in a futures promotion. If you transfer this amount out of your futures account, your deposits no longer count towards it. Transfer anyway?',

  // The assets tab
  zonglan: 'Overview',
  valuationTotalAssets: 'Total value',
  chongbi: 'Deposit',
  withdrawCoin: 'Withdraw {coin}',
  huazhuan: 'Transfer',
  capital2: 'Balance',
  yincangxiaoebizhong: 'Hide balances below {min} USDT',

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
    term: '{days} {days|day|days}',
    income: 'Income',
    incomeTotal: 'Total income',
    incomeYesterday: "Yesterday's income",
    start: 'Start earning',
  },

  // Withdrawals
  withdrawSelectTetworkErrorTips: "This coin can't be withdrawn at the moment",

  // Withdrawal methods
  woyaotibi: 'Withdraw',
  selectWithdrawType: 'How do you want to withdraw?',
  lianshangWithdrawDescription: 'To an address outside, over a network',
  internalTransfer: {
    transfer: 'Send to a member',
    t3: 'By phone, email or UID, within seconds',
  },
  sellVirtualCoin: 'Sell for cash',
  sellVirtualCoinDescription: 'To other members, into your bank account',

  // On-chain withdrawals
  xiangjiquanxian: 'Allow the app to use the camera first',
  withdrawNetworkTip:
    'The network that carries your coins. It has to be the same here and at the wallet or exchange that receives them. Otherwise the coins are lost.',
  withdrawNetworkSelect: 'Choose the network that the receiving side uses.',
  withdrawMemo:
    'Some networks need a memo besides the address. It says who the coins are for. If the receiving side shows one, enter it exactly, or the coins are lost.',
  withdrawInputMemo: 'Enter the memo, if there is one',
  withdrawAmount: 'Amount',
  withdrawMin: 'Min.',
  withdrawMax: 'Max.',
  allWithdraw: 'All',
  drawableCurrencyCount: 'Available',
  withdrawNetworkFee: 'Network fee',
  withdrawArrAmount: 'You receive',
  suspendWithdraw: 'Withdrawals on this network are suspended',

  // Errors. An amount may follow.
  actualCurrencyZero: 'The network fee is larger than the amount',
  danrizuida: 'The largest withdrawal is',
  danbizuixiao: 'The smallest withdrawal is',
  dayMaxWithdraw: 'Without identity verification the most you can withdraw at once is',

  // Unknown addresses
  withdrawRiskWarnTitle: 'Do you know this address?',
  withdrawRiskWarnContent:
    'It is not among your saved addresses. A withdrawal cannot be taken back once it is sent.',
  withdrawRiskWarnFraudPrevention: 'Beware of scams',
  withdrawRiskWarnFraudPreventionContent:
    'Our staff never ask you to send coins. Anyone who promises high profits, or needs your money right away, is probably a scammer.',
  withdrawRiskWarnIAgreeAddress: 'I know this address',

  // Confirmation and result
  withdrawConfirm: 'Confirm withdrawal',
  withdrawReconfirmTips:
    'Compare address and network once more. A withdrawal cannot be taken back once it is sent.',
  requestSubmitted: 'Your request has been submitted',
  checkWithdrawalDetail: 'Follow the withdrawal',
  returnToAccountOverview: 'Back to Assets',
}
