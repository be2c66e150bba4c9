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
}
