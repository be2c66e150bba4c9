import { oneOf, optional, text, web } from './way'

/** Rewards, red packets and invitations. */
export const activities = {
  /** The welfare centre; `id` and `password` name a red packet that somebody has shared. */
  home: web('/activity', {
    tab: optional(oneOf('', 'begin', 'contract', 'advance', 'invite', 'history')),
    id: optional(text),
    password: optional(text),
  }),
  redPackets: web('/activity/redPacket', { tab: optional(oneOf('send', 'receive')) }),
  sendRedPacket: web('/activity/redpacket/push'),
  redPacket: web('/activity/redpacket/detail/:id', { id: text }),
  redPacketRecords: web('/activity/account/redPacket', { tab: optional(oneOf('receive', 'send')) }),
  coupons: web('/activity/account/coupon'),
  boxes: web('/activity/account/mystery'),
  awards: web('/activity/account/record'),
  /** A gift for each friend. */
  invite: web('/invite/polite'),
  /** A part of what friends pay in fees. */
  inviteForFees: web('/invite'),
}
