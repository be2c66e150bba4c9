/*
 * Supplies the Japanese texts for the trading dialogs: closing, leverage, margin mode, units,
 * terms, guide and coupons. Some are full sentences with placeholders, others are pieces that make
 * sense only beside a neighbour or a number, so a piece can't be reworded alone.
 */
import type * as en from '../en/dialogs'

/**
 * levelMaxVolume1 and levelMaxVolume2 enclose an amount: with 50枚 between them they say that 50
 * contracts are the most and ask whether to order that many. marketPing and marketPingPosition end
 * in particles and q_q is only a verb ending, so they need words after or before them. interpolate
 * replaces ${count} together with its dollar sign: 3 gives 3件.
 */
export const dialogs: typeof en.dialogs = {
  // Small dialogs of the trading screens
  close: '閉じる',
  notip: '次回から確認しない',
  marketPing: '成行で',
  marketPingFull: 'すべて決済',
  marketPingPosition: 'ポジションを',
  q_q: 'しますか？',
  confrimCloseAll: '${count}件のポジションをすべて決済しますか？',
  closesOthers: '表示されていない銘柄のポジションも決済されます：{pairs}',
  allPingMarketTip: '成行で決済されるため、約定価格は表示価格と多少異なる場合があります。',
  currentChargeFee: '現在の資金調達率：',
  currentChargeFeeExplain:
    '${time}時間ごとにロングとショートの間で精算されます。プラスの場合はロングが、マイナスの場合はショートが支払います。',
  chargeExpense: '資金調達料',
  positionValue: 'ポジション価値',
  payFee: '資金調達率',
  levelMaxVolume1: '現在のレバレッジで注文できるのは最大',
  levelMaxVolume2: 'です。この数量で注文しますか？',
  cont: '枚',

  // Leverage
  adjustLeverage: 'レバレッジ調整',
  current: '現在のレバレッジ',
  maxPosition: '新規可能',
  less: '減らす',
  more: '増やす',

  // Margin mode
  marginMode: '証拠金モード',
  marginModeNote: 'この銘柄にのみ適用されます。ポジションや未約定注文がある間は変更できません。',
  crossed: 'クロス',
  fixed: '分離',
  crossedInfo:
    'すべてのクロスポジションが先物口座の残高を共有します。清算時に残高をすべて失う可能性があります。',
  fixedInfo: 'ポジションごとに証拠金を分けます。清算時に失うのはその証拠金だけです。',

  // Units
  tradeUnit: '数量の単位',
  positionCount: '枚数',
  positionCoin: 'コイン数量',
  positionCoinUnit: 'コイン',
  positionUnit: 'ポジションの単位',

  // Terms and guide
  contractTerms: '先物取引のリスク開示',
  agreeToTerms: '読んで同意しました',
  contractGuide: '4ステップでわかる先物',
  skip: 'スキップ',
  nextStep: '次へ',
  startTrading: '取引を始める',
  guideFunds: '資金を移す',
  guideFundsInfo: '現物口座から先物口座へUSDTを振り替えます。これが証拠金になります。',
  guideLeverage: 'レバレッジと証拠金モードを選ぶ',
  guideLeverageInfo: 'レバレッジは利益も損失も大きくします。最初は低い倍率と分離証拠金がおすすめです。',
  guideOrder: '注文する',
  guideOrderInfo:
    '値上がりを予想するなら買い、値下がりなら売り。指値は希望価格を待ち、成行はすぐに約定します。',
  guidePosition: 'ポジションを見守る',
  guidePositionInfo: '清算価格に注意し、利確と損切りを設定すると自動で決済されます。',

  // Coupons
  couponTitle: 'クーポンを使う',
  myTrialCoupon: '体験資金クーポン',
  trialExpried: '有効期間',
  noUse: '使わない',
  useCoupon: 'クーポンを選んでください',

  // Menu and settings
  zijinhuazhuan: '振替',
  transrecord: '取引履歴',
  contractInfo: '契約の詳細',
  importantTip: 'お知らせ',
}
