/**
 * Holds the wording for invitations and the gift after registration. regGiftTip starts in lower
 * case because it continues a sentence, so it makes no sense alone. The shell spreads these
 * entries last, so a name also used in shared or core would win over theirs.
 */
export const promotion = {
  // Invitation
  inviteGet: 'Get',
  inviteSend: 'Invitation to send',
  inviteSuccess: 'Invitation will be issued upon success',
  inviteNow: 'Join now',
  inviteRegister: 'Issued upon successful registration',
  inviteRegNow: 'Register now',

  // Registration
  regCongratulations: 'Congratulations~',
  regGift: 'Gift',
  regGiftTip: 'has arrived in your assets',
  inviteToCheck: 'To check',
}
