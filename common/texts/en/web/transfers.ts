/**
 * Holds the texts for deposits, the address book and sending coins to a member.
 * networkConfirmationTimes gives a word without its number: 1 picks "confirmation", 12 picks
 * "confirmations". A deposit has two thresholds, first for trading and later for withdrawing; each
 * has a row label and a title with the same words, so change them in pairs. zuishao, zuiduo and
 * zhanghukeyongyue end in a space because an amount follows: "At least 10". With {max} as 1000 and
 * {fee} as 1, feeTip promises free transfers worth 1000 USDT a month, then 1 USDT each.
 */
export const transfers = {
  // Deposit: the coin
  chongbi: 'Deposit',
  depositCoin: 'Deposit {coin}',
  helpCenter: 'Help Center',
  plsInputKey: 'Search coins',
  searchHistory: 'Recent searches',
  clearHistory: 'Clear your recent searches?',
  popularCoins: 'Popular',
  rechargeSelectTetworkErrorTips: "This coin can't be deposited at the moment",

  // Network
  selectNetworkRechargeCoinTips:
    "Choose the network you're sending over. Coins sent over another one are lost.",
  suspendRecharge: 'Deposits over this network are suspended',
  doNotChargeMoney: 'Suspended',

  // Deposit: the address
  rechargeCoinNetwork: 'Network',
  withdrawNetworkExplainTitle: 'Network',
  rechargeNetwork:
    'The network that carries your coins. It has to be the same here and in the wallet or exchange that you send from.',
  getRechargeAddress: 'Get an address',
  getRechargeAddressFailed: "Couldn't get an address. Please try again.",
  rechargeAddressTips: 'Send over ${name} only. Coins that are sent over another network are lost.',
  rechargeMEMO:
    'All members share one address on this network. The memo says that a deposit is yours. Enter both, or the coins are lost.',
  memoNeeded: 'Enter the MEMO as well. Without it the coins are lost.',
  memoCode: 'Memo as a QR code',
  rechargeInfo: 'Good to know',
  minimumRechargeCount: 'Smallest deposit',
  rechargeToAccount: 'Credited after',
  networkConfirmationTimes: '{count|confirmation|confirmations}',
  rechargeArrTitle: 'Credited after',
  rechargeArr: 'Once the network has confirmed your deposit this many times, you can trade with it.',
  withdrawUnlock: 'Withdrawable after',
  rechargeUnlockTitle: 'Withdrawable after',
  rechargeUnlock: 'Once the network has confirmed your deposit this many times, you can withdraw it again.',
  contractAddress: 'Token contract',
  rechargeEnd: 'ends in',
  rechargeConfirmTip:
    "Make sure you send the token of exactly this contract. Others aren't credited, whatever their name is.",

  // Sharing the address as a picture
  rechargeShare: 'Share address',
  rechargeImgTitle: 'Deposit',
  rechargeCoinConfirmTips: 'Check coin and network before you send.',
  digitalCurrency: 'Coin',
  address: 'Address',
  rechargeCoinConfirmAddressTips: 'Compare the address in your wallet with this one before you confirm.',

  // Address book
  edit: 'Edit',
  delete: 'Delete',
  shancgg: 'Deleted',
  tianjiagg: 'Saved',

  // Transfers between members
  internalTransfer: {
    title: 'Send to a member',
    explain: 'Sending to a member',
    tip: 'The coins reach the spot account of another member within seconds, without a network in between. A transfer cannot be taken back.',
    transferWay: 'Receiver',
    noReceiver: 'Enter who it goes to',
    uidTip: 'Members find their UID on their account page.',
    zuishao: 'At least ',
    zuiduo: 'At most ',
    feeTip:
      'Each month you can send coins worth {max} USDT for free. After that a transfer costs {fee} USDT.',
    feeTip2: 'This month you have sent {amount}.',
    remark: 'Note',
    remarkTip: 'Optional',
    remarkTip2: 'The receiver can read it.',
    confirmOrder: 'Check your transfer',
    spotAccount: 'Spot account',
    t2: 'Only send to people you know. A transfer cannot be taken back.',
    sent: '{amount} sent to {receiver}',
  },
  canNotBeEmpty: 'Enter an amount',
  zhanghukeyongyue: 'You can send at most ',
  transfer: 'Send',
  keyong: 'Available',
  shouxufei: 'Fee',
  shijdz: 'Receiver gets',
  dao: 'To',
  jine: 'Amount',
  zhifufangshi: 'From',
  bezhux: 'Note',
}
