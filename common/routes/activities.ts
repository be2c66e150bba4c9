import { oneOf, optional, text, web } from './route'

export const activities = {
  /** `id` and `password` belong to a shared red packet. */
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
  /** Invitations with a gift for each friend. */
  invite: web('/invite/polite'),
  /** Invitations with a share of the friends' fees. */
  inviteForFees: web('/invite'),
}
