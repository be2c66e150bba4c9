/** A member's own ads. */
export const ads = {
  buyAds: 'Ads that buy',
  sellAds: 'Ads that sell',
  offline: 'Offline',
  paused: 'Paused',
  noEntrust: 'You have no ads yet',
  moreEntrust: 'Name your own price and let others come to you.',

  // What can be done with one
  modifyPayment: 'Change accounts',
  stopOrder: 'Pause',
  stopOrderTip: 'Nobody can place orders on it until you resume. Running orders go on.',
  stopOrderSuccess: 'Paused',
  resumeOrder: 'Resume',
  resumeOrderTip: 'Others can place orders on it again.',
  resumeOrderSuccess: 'Taking orders again',
  offlineEntrust: 'Take offline',
  offlineOrder: 'Take this ad off the market? Coins that it holds come back to you.',
  offlineSuccess: 'The ad is offline',
  onlineEntrust: 'Put online',
  onlineOrder: 'Put this ad back on the market?',
  onlineSuccess: 'The ad is online',
  delOrderTip: 'Delete this ad for good?',
  delOrderSuccess: 'The ad is deleted',
}
