export const share = {
  name: 'Share',

  // Before the picture is made
  profitType: 'What should the picture show?',
  onlyProfit: 'ROI only',
  profitAndRate: 'ROI and PnL',

  // What becomes of it
  shareTo: 'Share',
  saveTheImage: 'Save picture',
  fuzhi: 'Copy link',
  imageSavedSuccessfully: 'Picture saved',
  imageFailed: "The picture couldn't be made. Please try again.",

  // On the picture
  fenxiang: 'Shared on',
  shouyi: 'ROI',
  yipingcang: 'closed position',
  weipingcang: 'open position',
  profit: 'PnL',
  pingcangjiage: 'Close price',
  inviteCode: 'Invitation code',
  saoma: 'Scan to join me',
  trade: 'Trade wherever you are',
  download: 'Get',
}
