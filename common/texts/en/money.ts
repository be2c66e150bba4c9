/** Deposits, withdrawals and account history, in the shell and the web app. */
export const money = {
  // Filters and labels
  quanbu: 'All',
  bizhong: 'Coin',
  date: 'Date',
  state: 'Status',
  leixing: 'Type',
  shuliang: 'Amount',
  time: 'Time',
  Perp: 'Perp',

  // Deposits and withdrawals
  exchangeRecordRecharge: 'Deposits',
  exchangeRecordWithdraw: 'Withdrawals',
  depositOnChain: 'On-chain deposit',
  lianshangWithdraw: 'On-chain withdrawal',

  // Status
  didNotArrive: 'Confirming',
  hasArrived: 'Credited',
  reject: 'Rejected',
  chulxinx: 'Under review',
  beingProcessed: 'Processing',
  success: 'Completed',
  yiquxiao: 'Cancelled',

  // Details
  rechargeDetail: 'Deposit details',
  withdrawDetail: 'Withdrawal details',
  rechargeSchedule: 'Progress',
  withdrawSchedule: 'Progress',
  rechargeApplication: 'Deposit detected',
  transferIn: 'Credited to your account',
  withdrawApplication: 'Withdrawal requested',
  transferOut: 'Coins sent',
  reason: 'Reason',
  wangluo: 'Network',
  rechargeCoinAddress: 'Deposit address',
  bizhanghu: 'Withdrawal address',
  traditionHash: 'Transaction hash',
  daozhangshuliang: 'You receive',
  exchangeDetailwithdrawSuccessTips:
    'The coins have left your account. When they show up depends on the receiving side.',
  exchangeDetailwithdrawSuccessTipsLinkText: 'Still missing? Show the receiving side the transaction hash.',
  viewOnBrowser: 'View in block explorer',
  recharge: {
    // Networks
    confirmCount: 'Confirmations: {count}',
    minRecharge: 'Min. {min}',
    arrivalTime: 'About {time}',

    // Pending deposits
    arrivalTimeCount: 'Expected within',
    arrivalTImeInter: ' min',
  },
  withdraw: {
    // Saved addresses
    selectAddress: 'Saved addresses',
    addAddress: 'Add address',
    editAddress: 'Edit address',
    confirmAddress: 'Delete this address?',
    errorAddress: "This isn't an address on the chosen network",
    walletRemark: 'Note',
    closed: 'Suspended',

    // Cancelling a withdrawal
    cancel: 'Cancel withdrawal',
    confirmCancel: 'Cancel this withdrawal?',
    'confirm-cancel-msg': 'The coins go back to your spot account at once.',
    considering: 'Keep it',
    'network-fee': 'Network fee',
    cancelled: 'Withdrawal cancelled',
  },

  // Bills
  zhangdan: 'History',
  showBills: 'View history',
  allBills: 'History',
  spotBills: 'Spot history',
  contractBills: 'Futures history',
  defiBills: 'DeFi history',
  shouxf: 'Fee',
  gasFee: 'Gas fee',
  yingkui: 'PnL',
  couponFee: 'Coupon',
  trailAmount: 'Trial funds',
  trailNo: 'nothing to pay',
  bouns: 'Bonus',
  futuesBonusDeduction: 'Paid by bonus',

  // Recipient of a withdrawal
  withdrawNetwork: 'Network',
  selectNetwork: 'Select a network',
  qianbdizhi: 'Address',
  pleaseEnterAddress: 'Enter an address',
  scanCode: 'Scan a QR code',
}
