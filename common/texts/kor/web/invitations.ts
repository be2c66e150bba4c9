/*
 * Korean wording for inviting friends, the rules and rewards of doing so, and the lists of rewards
 * and coupons.
 */
import type * as en from '../../en/web/invitations'

/**
 * inviteFee has no percent sign, so {num} must bring one, as in "20%". The 30 DOGE gift is written
 * out in both posterGift and inviteRule2 and has to change in both. The rule texts contain
 * paragraph tags as part of the string, so they need to be shown as HTML.
 */
export const invitations: typeof en.invitations = {
  // Invitations
  inviteTitle: '친구 초대',
  detailRule: '규칙',
  inviteFee: '친구 거래 수수료의 {num} 받기',
  inviteMethod: '초대 방법',
  link: '링크',
  inviteCode: '코드',
  inviteMore: '다른 초대 방법',
  inviteFace2Face: '직접 초대',
  invitePicture: '공유 이미지',
  posterTitle: '저와 함께 거래해요',
  posterGift: '가입하면 미스터리 박스와 30 DOGE를 드려요',
  ScanCode: '스캔하여 가입',
  plsInvite: '친구에게 이 코드를 스캔하게 하세요',
  inviteRecord: '친구',
  inviteReward: '받은 보상',
  Invitees: '친구',
  rewordsTotal: '누적 보상',
  inviteRewardValue: '보상',
  noFriendsYet: '아직 초대에 응한 친구가 없습니다',
  inviteSuccessSend: '친구 한 명이 가입할 때마다',
  inviteRewardTip: '보상은 언제 받나요?',
  inviteRewardTipInfo: '친구가 회원님의 코드로 가입하면 바로 현물 계정에 지급됩니다.',
  ISee: '확인',
  inviteTotal: '누적 보상 (USDT)',
  inviteTotalCount: '초대한 친구 수',
  inviteFriRule: '초대 규칙',
  inviteRule: '초대 조건',
  invitePush: '보상 안내',
  inviteRuleContent:
    '<p>회원님의 링크나 코드로 가입한 사람이 친구로 인정됩니다. 같은 사람을 두 번 초대할 수는 없습니다.</p>',
  invitePushContent:
    '<p>친구가 수수료를 내면 같은 코인으로 바로 지급됩니다. 쿠폰으로 낸 수수료는 제외됩니다.</p>',
  inviteRule1: '<p>친구가 회원님의 링크나 코드로 처음 가입해야 합니다.</p>',
  inviteRule2: '<p>회원님은 30 DOGE와 미스터리 박스를, 친구도 30 DOGE와 미스터리 박스를 받습니다.</p>',

  // Rewards and coupons
  jinxingzhong: '사용 가능',
  jiangli: '보상',
  dailingqu: '수령 대기',
  yijieshu: '종료',
  shijian: '기간',
  noAwards: '아직 받은 보상이 없습니다',
  noCoupons: '쿠폰이 없습니다',
}
