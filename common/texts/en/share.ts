/**
 * Supplies the choices for a shared picture and the words printed on it. Here shouyi is the ROI
 * and profit the PnL, while shouyi among the position texts is the PnL, so the entries aren't
 * interchangeable. The words for open and closed positions are in lower case, as parts of a longer
 * line.
 */
export const share = {
  name: 'Share',

  // Choices for the picture
  profitType: 'What should the picture show?',
  onlyProfit: 'ROI only',
  profitAndRate: 'ROI and PnL',

  // On the picture
  fenxiang: 'Shared on',
  shouyi: 'ROI',
  yipingcang: 'closed position',
  weipingcang: 'open position',
  profit: 'PnL',
  kaicangjia: 'Entry price',
  pingcangjiage: 'Close price',
  inviteCode: 'Invite code',
  saoma: 'Scan to join me',
  trade: 'Trade wherever you are',
  download: 'Get',
}
