/*
 * Japanese texts for inviting friends, the rewards this earns, and the lists of rewards and
 * coupons.
 */
import type * as en from '../../en/web/invitations'

/**
 * inviteRuleContent, invitePushContent, inviteRule1 and inviteRule2 carry paragraph tags and need
 * rendering as HTML, or the tags would show. The gift of 30 DOGE and a lucky bag is written out in
 * both posterGift and inviteRule2, so a changed gift means editing both. The share of the fees in
 * inviteFee comes in through {num} instead.
 */
export const invitations: typeof en.invitations = {
  // Invitations
  inviteTitle: '友達招待',
  detailRule: 'ルール',
  inviteFee: '友達の取引手数料の{num}を獲得',
  inviteMethod: '招待方法',
  link: 'リンク',
  inviteCode: 'コード',
  inviteMore: 'その他の招待方法',
  inviteFace2Face: '対面で招待',
  invitePicture: 'シェア画像',
  posterTitle: '一緒に始めよう',
  posterGift: '登録で福袋と30 DOGEをプレゼント',
  ScanCode: 'スキャンして登録',
  plsInvite: '友達にこのコードをスキャンしてもらってください',
  inviteRecord: '友達',
  inviteReward: '獲得した報酬',
  Invitees: '友達',
  rewordsTotal: '累計報酬',
  inviteRewardValue: '報酬',
  noFriendsYet: 'まだ招待に応じた友達はいません',
  inviteSuccessSend: '友達が1人登録するごとに',
  inviteRewardTip: 'プレゼントはいつもらえますか？',
  inviteRewardTipInfo: '友達があなたのコードで登録すると、すぐに現物口座に入ります。',
  ISee: '了解',
  inviteTotal: '累計報酬（USDT）',
  inviteTotalCount: '招待した人数',
  inviteFriRule: '招待のルール',
  inviteRule: '対象となる友達',
  invitePush: 'もらえるもの',
  inviteRuleContent:
    '<p>あなたのリンクまたはコードで登録した人が対象です。同じ人を二度招待することはできません。</p>',
  invitePushContent:
    '<p>友達が手数料を支払うと、同じコインですぐに還元されます。クーポンで支払われた手数料は対象外です。</p>',
  inviteRule1: '<p>友達があなたのリンクまたはコードで、初めて登録することが条件です。</p>',
  inviteRule2: '<p>あなたには30 DOGEと福袋を1個、友達にも30 DOGEと福袋を1個差し上げます。</p>',

  // Rewards and coupons
  jinxingzhong: '利用可能',
  jiangli: '報酬',
  dailingqu: '受取待ち',
  yijieshu: '終了',
  shijian: '期間',
  noAwards: '報酬はまだありません',
  noCoupons: 'クーポンはありません',
}
