/**
 * Gives the tab bar, the session, payment links, favorites and a few shortcuts their wording. The
 * shell spreads these entries into one flat object after the shared ones, so a name added here
 * that shared already has would silently replace the shared text there.
 */
export const core = {
  // Tab bar
  shouye: 'Home',
  quotes: 'Markets',
  spot: 'Spot',
  contract: 'Futures',
  zichan: 'Assets',

  // Session
  loginMiss: 'Your session has ended. Please log in again.',

  // Payment links
  loginToPay: 'Please log in to pay',
  zhifsb: 'Payment failed',

  // Favorites
  addSuccess: 'Added to favorites',
  removeSuccess: 'Removed from favorites',

  // Shortcuts
  noticeCenter: 'News',
  complete: 'Done',
  leftModel: "Don't save",
}
