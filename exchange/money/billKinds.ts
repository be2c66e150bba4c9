/*
 * Two constant tables describe the entries of a member's money history: broad groups, and the
 * kinds inside them. A kind points to its group by key and lists the accounts it is offered for,
 * and both levels carry a number for the app and a name in six languages. The bill endpoints read
 * them to build the filter menus, to turn requested numbers back into kinds and to label bills.
 * Account closure uses the kind names too, through the list of purchases.
 */
import { translations } from '../core/wording'
import type { Translated } from '../core/wording'
import { accounts } from './ledgerAccounts'
import type { AccountKind } from './ledgerAccounts'

/**
 * The order of these entries is the order of the groups in the app's menu, because bills.ts walks
 * them with `Object.entries`. The numbers jump from 4 to 7, so they can't be taken from a
 * position. A group is left out of the answer when none of its kinds fits the requested account:
 * asking for spot drops `liquidations`, whose only kind lists contract alone.
 */
export const billGroups = {
  funds: { code: 1, name: translations('Funds', '资金', '資金', '資金', '자금', 'Vốn') },
  trades: { code: 2, name: translations('Trades', '交易', '交易', '取引', '거래', 'Giao dịch') },
  chain: { code: 3, name: translations('On chain', '链上', '鏈上', 'オンチェーン', '온체인', 'On-chain') },
  earn: {
    code: 4,
    name: translations(
      'Earn and gifts',
      '理财与礼品',
      '理財與禮品',
      '運用とギフト',
      '재테크 및 혜택',
      'Sinh lời và quà tặng',
    ),
  },
  liquidations: {
    code: 7,
    name: translations('Liquidations', '强平', '強平', '清算', '강제 청산', 'Thanh lý'),
  },
} as const

/**
 * Shape required of each entry in `billKinds`. The table is checked with `satisfies` instead of
 * being typed as a record, so its keys stay known and `BillKind` can be derived from them.
 */
interface BillKindDetails {
  /**
   * Has to be unique among the kinds: the bill list compares it as text, so one filter would find
   * both kinds that share a number. Groups are numbered separately, so 1 means deposits here but
   * all of funds as a group.
   */
  code: number
  /**
   * Key in `billGroups`, not its number; `liquidation` reaches 7 through it. A misspelt key fails
   * to compile, so the lookups in bills.ts need no check for a missing group.
   */
  group: keyof typeof billGroups
  /**
   * Steers which kinds the menu offers for an account. The bill list goes by the account stored in
   * the bill itself, so leaving an account out here hides the kind from the menu, not its bills.
   * The tuple type demands at least one entry, since a kind with none would match no account.
   */
  accounts: readonly [AccountKind, ...AccountKind[]]
  /**
   * Holds all languages; `inLanguage` picks one for each request.
   */
  name: Translated
}

/**
 * Taken out before the table because its entries read them while the module loads. The account
 * `earn` and the group `'earn'` are different things: `taskReward` is in that group but lists
 * spot, while `transferOut` lists that account and belongs to funds.
 */
const { spot, contract, defi, earn } = accounts

/** Some codes are fixed: screens display them in a special way. */
export const billKinds = {
  deposit: {
    code: 1,
    group: 'funds',
    accounts: [spot],
    name: translations('Deposit', '充币', '充幣', '入金', '입금', 'Nạp'),
  },
  withdrawal: {
    code: 8,
    group: 'funds',
    accounts: [spot],
    name: translations('Withdrawal', '提币', '提幣', '出金', '출금', 'Rút'),
  },
  withdrawalReturned: {
    code: 9,
    group: 'funds',
    accounts: [spot],
    name: translations(
      'Withdrawal returned',
      '提币退回',
      '提幣退回',
      '出金の返還',
      '출금 반환',
      'Hoàn lại lệnh rút',
    ),
  },
  transferIn: {
    code: 5,
    group: 'funds',
    accounts: [spot, contract],
    name: translations('Transfer in', '划转转入', '劃轉轉入', '振替（入）', '이체 입금', 'Chuyển vào'),
  },
  transferOut: {
    code: 6,
    group: 'funds',
    accounts: [spot, contract, earn],
    name: translations('Transfer out', '划转转出', '劃轉轉出', '振替（出）', '이체 출금', 'Chuyển ra'),
  },
  payment: {
    code: 10,
    group: 'funds',
    accounts: [spot],
    name: translations('Payment', '支付', '支付', '支払い', '결제', 'Thanh toán'),
  },
  funding: {
    code: 20,
    group: 'funds',
    accounts: [contract],
    name: translations('Funding fee', '资金费用', '資金費用', '資金調達料', '펀딩비', 'Phí funding'),
  },
  sentToMember: {
    code: 55,
    group: 'funds',
    accounts: [spot],
    name: translations(
      'Sent to a member',
      '内部转出',
      '內部轉出',
      '会員への送金',
      '회원에게 송금',
      'Gửi cho thành viên',
    ),
  },
  receivedFromMember: {
    code: 56,
    group: 'funds',
    accounts: [spot],
    name: translations(
      'Received from a member',
      '内部转入',
      '內部轉入',
      '会員からの受取',
      '회원에게서 받음',
      'Nhận từ thành viên',
    ),
  },

  buy: {
    code: 11,
    group: 'trades',
    accounts: [spot],
    name: translations('Buy', '买入', '買入', '購入', '매수', 'Mua'),
  },
  sell: {
    code: 12,
    group: 'trades',
    accounts: [spot],
    name: translations('Sell', '卖出', '賣出', '売却', '매도', 'Bán'),
  },
  boughtFromMember: {
    code: 13,
    group: 'trades',
    accounts: [spot],
    name: translations('C2C purchase', 'C2C买入', 'C2C買入', 'C2C購入', 'C2C 구매', 'Mua C2C'),
  },
  soldToMember: {
    code: 14,
    group: 'trades',
    accounts: [spot],
    name: translations('C2C sale', 'C2C卖出', 'C2C賣出', 'C2C売却', 'C2C 판매', 'Bán C2C'),
  },
  boughtDirectly: {
    code: 22,
    group: 'trades',
    accounts: [spot],
    name: translations(
      'Direct purchase',
      '平台直购',
      '平台直購',
      '取引所から購入',
      '거래소 직접 구매',
      'Mua trực tiếp từ sàn',
    ),
  },
  soldDirectly: {
    code: 23,
    group: 'trades',
    accounts: [spot],
    name: translations(
      'Direct sale',
      '平台回购',
      '平台回購',
      '取引所へ売却',
      '거래소 직접 판매',
      'Bán trực tiếp cho sàn',
    ),
  },
  boughtFromPartner: {
    code: 24,
    group: 'trades',
    accounts: [spot],
    name: translations('OTC purchase', 'OTC买入', 'OTC買入', 'OTC購入', 'OTC 구매', 'Mua OTC'),
  },
  soldToPartner: {
    code: 25,
    group: 'trades',
    accounts: [spot],
    name: translations('OTC sale', 'OTC卖出', 'OTC賣出', 'OTC売却', 'OTC 판매', 'Bán OTC'),
  },
  openLong: {
    code: 16,
    group: 'trades',
    accounts: [contract],
    name: translations('Open long', '开多', '開多', 'ロング新規', '롱 진입', 'Mở Long'),
  },
  openShort: {
    code: 17,
    group: 'trades',
    accounts: [contract],
    name: translations('Open short', '开空', '開空', 'ショート新規', '숏 진입', 'Mở Short'),
  },
  closeLong: {
    code: 18,
    group: 'trades',
    accounts: [contract],
    name: translations('Close long', '平多', '平多', 'ロング決済', '롱 종료', 'Đóng Long'),
  },
  closeShort: {
    code: 19,
    group: 'trades',
    accounts: [contract],
    name: translations('Close short', '平空', '平空', 'ショート決済', '숏 종료', 'Đóng Short'),
  },
  bonusGranted: {
    code: 64,
    group: 'trades',
    accounts: [contract],
    name: translations(
      'Bonus granted',
      '赠金发放',
      '贈金發放',
      'ボーナス付与',
      '보너스 지급',
      'Nhận tiền thưởng',
    ),
  },
  bonusUsed: {
    code: 65,
    group: 'trades',
    accounts: [contract],
    name: translations(
      'Bonus used',
      '赠金抵扣',
      '贈金抵扣',
      'ボーナス利用',
      '보너스 사용',
      'Dùng tiền thưởng',
    ),
  },
  liquidation: {
    code: 21,
    group: 'liquidations',
    accounts: [contract],
    name: translations('Liquidation', '强制平仓', '強制平倉', '清算', '강제 청산', 'Thanh lý'),
  },

  gas: {
    code: 33,
    group: 'chain',
    accounts: [defi],
    name: translations(
      'Network fee',
      '矿工费',
      '礦工費',
      'ネットワーク手数料',
      '네트워크 수수료',
      'Phí mạng',
    ),
  },

  subscribed: {
    code: 40,
    group: 'earn',
    accounts: [spot, earn],
    name: translations('Subscription', '申购', '申購', '申込', '예치', 'Đăng ký'),
  },
  redeemed: {
    code: 41,
    group: 'earn',
    accounts: [spot, earn],
    name: translations('Redemption', '赎回', '贖回', '払い戻し', '상환', 'Tất toán'),
  },
  income: {
    code: 42,
    group: 'earn',
    accounts: [spot, earn],
    name: translations('Income', '收益', '收益', '収益', '수익', 'Lợi nhuận'),
  },
  packetSent: {
    code: 38,
    group: 'earn',
    accounts: [spot],
    name: translations(
      'Red packet sent',
      '发出红包',
      '發出紅包',
      'レッドパケット送付',
      '레드 패킷 보냄',
      'Gửi lì xì',
    ),
  },
  packetReceived: {
    code: 39,
    group: 'earn',
    accounts: [spot],
    name: translations(
      'Red packet received',
      '领取红包',
      '領取紅包',
      'レッドパケット受取',
      '레드 패킷 받음',
      'Nhận lì xì',
    ),
  },
  packetReturned: {
    code: 66,
    group: 'earn',
    accounts: [spot],
    name: translations(
      'Red packet returned',
      '红包退回',
      '紅包退回',
      'レッドパケット返金',
      '레드 패킷 반환',
      'Hoàn lại lì xì',
    ),
  },
  mysteryBox: {
    code: 49,
    group: 'earn',
    accounts: [spot],
    name: translations('Mystery box', '盲盒', '盲盒', '福袋', '미스터리 박스', 'Hộp bí ẩn'),
  },
  taskReward: {
    code: 60,
    group: 'earn',
    accounts: [spot],
    name: translations(
      'Task reward',
      '任务奖励',
      '任務獎勵',
      'ミッション報酬',
      '미션 보상',
      'Thưởng nhiệm vụ',
    ),
  },
  inviteReward: {
    code: 61,
    group: 'earn',
    accounts: [spot],
    name: translations('Invite reward', '邀请奖励', '邀請獎勵', '招待報酬', '초대 보상', 'Thưởng mời bạn'),
  },
  feeRebate: {
    code: 62,
    group: 'earn',
    accounts: [spot],
    name: translations('Fee rebate', '手续费返还', '手續費返還', '手数料の還元', '수수료 환급', 'Hoàn phí'),
  },
} as const satisfies Record<string, BillKindDetails>

/**
 * Union of the table's keys, so a new entry widens it without further edits. Lists such as
 * `purchases` are checked against it, and a renamed kind breaks the build where the old name is
 * still used as a `BillKind`.
 */
export type BillKind = keyof typeof billKinds

/** Coins bought with money from outside. */
export const purchases = [
  'boughtFromMember',
  'boughtDirectly',
  'boughtFromPartner',
] as const satisfies BillKind[]
