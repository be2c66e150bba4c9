/*
 * Holds the Vietnamese wording for inviting friends, the rules of the programme, and the lists of
 * rewards and coupons. The rules promise a share of the friends' trading fees and a gift for
 * registration, so they must agree with the shorter promises on the poster.
 */
import type * as en from '../../en/web/invitations'

/**
 * The gift of 30 DOGE and a box is written out in both posterGift and inviteRule2, and a new
 * amount has to be entered in both. The four long rule texts carry their own paragraph tags, which
 * have to stay balanced. In inviteFee, {num} is the share, so "20%" gives "Nhận 20% phí giao dịch
 * của bạn bè".
 */
export const invitations: typeof en.invitations = {
  // Invitations
  inviteTitle: 'Mời bạn nhận quà',
  detailRule: 'Thể lệ',
  inviteFee: 'Nhận {num} phí giao dịch của bạn bè',
  inviteMethod: 'Lời mời của bạn',
  link: 'Liên kết',
  inviteCode: 'Mã mời',
  inviteMore: 'Cách mời khác',
  inviteFace2Face: 'Mời trực tiếp',
  invitePicture: 'Ảnh để chia sẻ',
  posterTitle: 'Cùng tôi giao dịch',
  posterGift: 'Đăng ký nhận hộp bí ẩn và 30 DOGE',
  ScanCode: 'Quét để đăng ký',
  plsInvite: 'Hãy để bạn bè quét mã này',
  inviteRecord: 'Bạn bè',
  inviteReward: 'Đã nhận',
  Invitees: 'Bạn bè',
  rewordsTotal: 'Tổng thưởng',
  inviteRewardValue: 'Thưởng',
  noFriendsYet: 'Chưa có ai nhận lời mời của bạn',
  inviteSuccessSend: 'Mỗi bạn bè đăng ký, bạn nhận',
  inviteRewardTip: 'Khi nào tôi nhận được quà?',
  inviteRewardTipInfo: 'Quà vào ví giao ngay của bạn ngay khi bạn bè đăng ký bằng mã của bạn.',
  ISee: 'Đã hiểu',
  inviteTotal: 'Đã nhận (USDT)',
  inviteTotalCount: 'Số bạn đã mời',
  inviteFriRule: 'Thể lệ mời bạn',
  inviteRule: 'Ai được tính',
  invitePush: 'Bạn nhận được gì',
  inviteRuleContent:
    '<p>Mọi người đăng ký bằng liên kết hoặc mã của bạn đều được tính. Mỗi người chỉ được mời một lần.</p>',
  invitePushContent:
    '<p>Bạn nhận phần của mình ngay khi phí được trả, bằng chính coin đó. Phí được trừ bằng phiếu ưu đãi không được tính.</p>',
  inviteRule1: '<p>Bạn bè đăng ký bằng liên kết hoặc mã của bạn và chưa từng có tài khoản tại đây.</p>',
  inviteRule2: '<p>Bạn nhận 30 DOGE và một hộp bí ẩn. Bạn bè của bạn cũng nhận 30 DOGE và một hộp.</p>',

  // Rewards and coupons
  jinxingzhong: 'Hiện có',
  jiangli: 'Phần thưởng',
  dailingqu: 'Chờ nhận',
  yijieshu: 'Đã kết thúc',
  shijian: 'Thời gian',
  noAwards: 'Chưa nhận phần thưởng nào',
  noCoupons: 'Không có phiếu ưu đãi',
}
