/** What both halves say about money that comes, goes and has moved. */
export const money = {
  // Filters and names of facts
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

  // How far one is
  didNotArrive: 'Confirming',
  hasArrived: 'Credited',
  reject: 'Rejected',
  chulxinx: 'Under review',
  beingProcessed: 'Processing',
  success: 'Completed',
  yiquxiao: 'Cancelled',

  // One in detail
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

    // A deposit on its way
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

    // A withdrawal that can still be cancelled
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

  // Where coins go
  withdrawNetwork: 'Network',
  selectNetwork: 'Select a network',
  qianbdizhi: 'Address',
  pleaseEnterAddress: 'Enter an address',
  scanCode: 'Scan a QR code',
}
