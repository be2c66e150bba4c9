/*
 * Holds a fixed list of bots that sell or buy coins, with their markups, order limits, payment
 * methods and notes. Each bot is written as one compact positional row, and all rows are expanded
 * once, when the module loads, into objects with defaults for temper and verification. A bot
 * carries only the key of its remark, so the text in the reader's language has to be looked up in
 * the table of remarks at the end.
 */
import type { PayType } from '@common/records/c2c/paymentMethods'
import type { Translated } from '../core/wording'

/**
 * A row that names no temper gets 'quick' from the mapping below. The other three occur in one row
 * each.
 */
export type Temper = 'quick' | 'slow' | 'absent' | 'quarrelsome'

export interface Bot {
  name: string
  realName: string
  temper: Temper
  isVerified: boolean
  completed: number
  /**
   * A fraction, while the rows hold percent: 99.2 in a row becomes 0.992 here.
   */
  completionRate: number
  payTypes: readonly PayType[]
  /** Distance from the coin's price in percent, above for sales and below for purchases. */
  sellMarkup?: number
  /**
   * Stored with its sign, so purchases below the price are negative: at a coin price of 100, -0.15
   * stands for 99.85. An undefined markup means that the bot has none for that side; each row has
   * at least one of the two.
   */
  buyMarkup?: number
  /** In coins; the limits of one order are in the currency. */
  size: number
  /**
   * The unit differs from that of the size: the first row has 42,000 coins, but takes orders from
   * 500 to 50,000 in the currency. The first number must stay below the second, or no order could
   * fit.
   */
  limits: readonly [min: number, max: number]
  minutes: 10 | 15 | 30
  /**
   * Derived from the table itself, so a misspelt key in a row fails to compile. Only the type is
   * used here, which is why the table may be declared after the rows.
   */
  remark?: keyof typeof remarks
}

/**
 * The const assertion keeps the literal types 1, 2 and 3 instead of widening them to number, so
 * the compiler can check them against PayType.
 */
const [card, weChat, alipay] = [1, 2, 3] as const

/**
 * The labels are only for reading; values count by position. Neighbours such as completed and
 * rate, sells and buys, or min and max have the same type, so the compiler does not notice when
 * two of them are swapped.
 */
type BotRow = [
  name: string,
  realName: string,
  completed: number,
  rate: number,
  pays: readonly PayType[],
  sells: number | undefined,
  buys: number | undefined,
  size: number,
  min: number,
  max: number,
  minutes: Bot['minutes'],
  more?: Partial<Bot>,
]
/**
 * Passed whole as a row's last element or spread together with other fields. The mapping copies
 * its property into each bot, so the bots do not share this object.
 */
const verified = { isVerified: true }
/**
 * Fills the place of a missing markup. It cannot simply be left out, as the elements after it
 * would move up by one.
 */
const none = undefined

// prettier-ignore
const rows: BotRow[] = [
  ['北岸', '林晓北', 8_412, 99.2, [card, weChat, alipay], 0.12, -0.15, 42_000, 500, 50_000, 15, { ...verified, remark: 'ownName' }],
  ['Lantern Trade', '周灯', 12_930, 98.7, [card, alipay], 0.18, -0.1, 86_000, 1_000, 100_000, 15, { ...verified, remark: 'ownName' }],
  ['青禾', '何青', 3_207, 97.9, [weChat, alipay], 0.2, -0.3, 9_800, 100, 8_000, 15, { ...verified, remark: 'noNote' }],
  ['小满', '徐满', 1_864, 99.6, [alipay], 0.25, none, 6_400, 100, 5_000, 15],
  ['Kestrel', '郭隼', 5_511, 98.1, [card], 0.27, -0.22, 120_000, 10_000, 300_000, 30, { ...verified, remark: 'receipt' }],
  ['阿澄', '陈澄', 742, 96.8, [weChat], 0.3, -0.45, 2_300, 100, 2_000, 10],
  ['山与海', '沈海山', 9_076, 99.4, [card, weChat, alipay], 0.32, -0.26, 58_000, 300, 30_000, 15, { ...verified, remark: 'ownName' }],
  ['Slow River', '江慢', 2_118, 95.3, [card, alipay], 0.35, -0.35, 15_000, 500, 20_000, 30, { temper: 'slow', remark: 'patience' }],
  ['老周', '周建国', 4_390, 97.2, [card], 0.36, -0.4, 33_000, 2_000, 80_000, 30, { ...verified, remark: 'receipt' }],
  ['Maple Desk', '冯枫', 6_845, 98.9, [card, weChat], 0.4, -0.32, 47_000, 1_000, 60_000, 15, verified],
  ['一颗柚子', '尤子', 311, 98.4, [weChat, alipay], 0.42, none, 1_200, 100, 1_500, 15, { remark: 'noNote' }],
  ['云端', '云帆', 1_275, 94.6, [alipay], 0.45, -0.55, 5_200, 200, 6_000, 15],
  ['Harbour Light', '港明', 3_968, 98.3, [card, alipay], 0.48, -0.38, 28_000, 800, 40_000, 15, { ...verified, remark: 'ownName' }],
  ['静水', '景水', 2_604, 97.6, [card, weChat, alipay], 0.5, -0.42, 11_000, 300, 12_000, 15],
  ['Juno', '朱诺', 958, 99.1, [weChat, alipay], 0.52, -0.6, 4_100, 100, 4_000, 10],
  ['三味书屋', '鲁文', 1_533, 98, [alipay], 0.55, none, 7_300, 200, 9_000, 15, { remark: 'noNote' }],
  ['Doubtful Tom', '唐疑', 486, 81.4, [card, alipay], 0.56, -0.5, 8_800, 300, 10_000, 15, { temper: 'quarrelsome', remark: 'receipt' }],
  ['晴天', '秦天', 5_020, 98.8, [card, weChat], 0.6, -0.48, 21_000, 500, 25_000, 15, verified],
  ['Cedar & Co', '柏松', 10_344, 99.5, [card], 0.62, -0.28, 150_000, 20_000, 500_000, 30, { ...verified, remark: 'ownName' }],
  ['豆沙包', '窦莎', 204, 97.1, [weChat], 0.66, none, 900, 100, 1_000, 10],
  ['远山', '袁山', 3_316, 96.4, [card, alipay], 0.7, -0.52, 18_000, 500, 20_000, 15],
  ['Tidewater', '潮生', 7_129, 98.6, [card, weChat, alipay], 0.72, -0.36, 64_000, 1_000, 70_000, 15, { ...verified, remark: 'ownName' }],
  ['阿福', '傅安', 1_092, 95.9, [weChat, alipay], 0.75, -0.7, 3_600, 100, 3_000, 15],
  ['Nine Lives', '苗久', 667, 93.8, [alipay], 0.8, -0.8, 2_900, 200, 3_500, 10],
  ['木子', '李木', 4_781, 98.2, [card, weChat], 0.82, -0.58, 26_000, 500, 30_000, 15, verified],
  ['Paper Crane', '千纸', 1_420, 97.4, [weChat, alipay], 0.86, none, 5_500, 100, 5_000, 15, { remark: 'noNote' }],
  ['夜航船', '张岱青', 2_235, 96.9, [card, alipay], 0.9, -0.62, 13_000, 300, 15_000, 15],
  ['Otter', '水塔', 389, 98.5, [weChat], 0.95, -0.9, 1_600, 100, 1_800, 10],
  ['顺风', '孙峰', 6_010, 97.8, [card], 1, -0.44, 39_000, 2_000, 50_000, 30, verified],
  ['Meridian', '子午', 8_857, 99, [card, alipay], 1.05, -0.34, 92_000, 5_000, 200_000, 30, { ...verified, remark: 'receipt' }],
  ['小森林', '林淼', 815, 96.1, [alipay], 1.1, none, 3_300, 100, 3_000, 15],
  ['Long Silence', '莫言声', 128, 62.5, [card, weChat, alipay], 1.12, -0.31, 6_000, 100, 8_000, 10, { temper: 'absent' }],
  ['白露', '白璐', 2_949, 98.3, [weChat, alipay], 1.2, -0.64, 9_100, 200, 10_000, 15],
  ['Copper Kettle', '童壶', 1_706, 97, [card, weChat], 1.3, -0.75, 12_500, 300, 15_000, 15],
  ['四季', '季思', 3_540, 98.6, [card, weChat, alipay], 1.4, -0.54, 24_000, 500, 25_000, 15, verified],
  ['Plum Rain', '梅雨', 573, 95.2, [alipay], 1.5, -0.95, 2_200, 100, 2_500, 10],
  ['大橘', '鞠大为', 1_981, 96.7, [weChat, alipay], 1.6, -0.85, 6_700, 200, 7_000, 15],
  ['Second Floor', '楼尔', 4_204, 98, [card], none, -0.2, 31_000, 1_000, 40_000, 30, { ...verified, remark: 'ownName' }],
  ['半夏', '夏半', 1_347, 97.7, [weChat, alipay], none, -0.25, 8_000, 100, 6_000, 15],
  ['Green Ledger', '簿青', 5_638, 99.3, [card, alipay], none, -0.12, 55_000, 500, 60_000, 15, verified],
  ['拾光', '石光', 926, 96.5, [alipay], none, -0.5, 4_400, 100, 4_000, 15],
]

/**
 * The extra fields are spread last so that they override the defaults; placed earlier, 'quick' and
 * false would win. A row without extras spreads undefined, which adds nothing. 'Slow River' thus
 * ends with a rate of 0.953, the temper 'slow' and isVerified still false. The bots keep the order
 * of the rows, which goes by rising sell markup, with those that only buy at the end.
 */
export const bots: readonly Bot[] = rows.map(
  ([name, realName, completed, rate, payTypes, sellMarkup, buyMarkup, size, min, max, minutes, more]) => ({
    name,
    realName,
    temper: 'quick',
    isVerified: false,
    completed,
    completionRate: rate / 100,
    payTypes,
    sellMarkup,
    buyMarkup,
    size,
    limits: [min, max],
    minutes,
    ...more,
  }),
)

/**
 * With satisfies, each entry is checked as a translated text while the four keys stay known by
 * name. A plain annotation as a Record of strings would widen the keys to string, and the remark
 * of a bot would accept any word.
 */
export const remarks = {
  ownName: {
    en: 'Please pay from an account in your own name. Payments from others are returned.',
    zh_CN: '请使用本人实名账户付款，非本人付款一律退回。',
    zh_TW: '請使用本人名下的帳戶付款，非本人付款一律退回。',
    jp: 'ご本人名義の口座からお支払いください。他人名義の場合は返金します。',
    kor: '본인 명의 계좌에서 입금해 주세요. 타인 명의 입금은 반환됩니다.',
    vn: 'Vui lòng thanh toán từ tài khoản chính chủ. Tiền từ tài khoản khác sẽ được trả lại.',
  },
  noNote: {
    en: 'Leave the payment note empty, please. I am online from 9 to 23.',
    zh_CN: '转账请勿备注，每天 9 点至 23 点在线，秒放币。',
    zh_TW: '匯款請勿備註，每天 9 點至 23 點在線上，秒放幣。',
    jp: '振込時の備考欄は空欄にしてください。9時から23時まで対応します。',
    kor: '입금 메모는 비워 주세요. 매일 9시~23시 대응합니다.',
    vn: 'Vui lòng để trống nội dung chuyển khoản. Tôi trực tuyến từ 9 đến 23 giờ.',
  },
  receipt: {
    en: 'Upload a picture of the receipt, then I release at once.',
    zh_CN: '付款后请上传转账凭证，核对后立即放币。',
    zh_TW: '付款後請上傳匯款憑證，核對後立即放幣。',
    jp: 'お支払い後に明細の画像をお送りください。確認後すぐにリリースします。',
    kor: '입금 후 이체 확인증을 올려 주시면 바로 코인을 보내드립니다.',
    vn: 'Hãy tải lên ảnh biên lai, tôi sẽ mở khóa coin ngay.',
  },
  patience: {
    en: 'I answer every order, but not within the minute. Thank you for your patience.',
    zh_CN: '每单必复，处理较慢，请耐心等待。',
    zh_TW: '每單必回，處理較慢，請耐心等候。',
    jp: '必ず対応しますが、少しお時間をいただきます。',
    kor: '모든 주문에 답하지만 시간이 조금 걸립니다. 양해 부탁드립니다.',
    vn: 'Tôi xử lý mọi đơn nhưng hơi chậm. Cảm ơn bạn đã kiên nhẫn.',
  },
} satisfies Record<string, Translated>
