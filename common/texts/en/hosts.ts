export const hosts = {
  // Leaving the registration
  leaveRegister: {
    title: 'Leave without registering?',
    tip: 'New members can earn up to {amount}',
    registerBonus: 'Registration',
    kycBonus: 'Verification',
    rechargeBonus: 'First deposit',
    tradeBonus: 'First trades',
    leave: 'Leave',
    stay: 'Keep registering',
  },

  // Payment pages of partners
  shuaxin: 'Refresh',

  // New version of the app
  already_new: 'You have the latest version',
  update: {
    title: 'New version available',
    tip: "What's new",
    now: 'Update now',
    fail: 'The update failed. Please try again later.',
  },
}
