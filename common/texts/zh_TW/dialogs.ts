/*
 * Traditional Chinese wording for the dialogs around contract trading: closing positions, funding,
 * leverage, margin mode, units, the introductory guide and coupons.
 */
import type * as en from '../en/dialogs'

/**
 * Some sentences are split so that values can go between the parts, so a change to one part has to
 * be read together with the rest. levelMaxVolume1, a number, cont and levelMaxVolume2 can form
 * "目前槓桿下最多還可委託 500 張，是否按此數量下單？". marketPing, marketPingFull, marketPingPosition and q_q are
 * fragments of a question too. confrimCloseAll and currentChargeFeeExplain use "${...}",
 * closesOthers uses "{pairs}".
 */
export const dialogs: typeof en.dialogs = {
  // Small dialogs of the trading screens
  close: '關閉',
  notip: '下次不再提示',
  marketPing: '是否將',
  marketPingFull: '全部平倉',
  marketPingPosition: '倉位',
  q_q: '？',
  confrimCloseAll: '確認平掉全部 ${count} 個倉位？',
  closesOthers: '其中包括目前未顯示的交易對：{pairs}',
  allPingMarketTip: '將以市價平倉，成交價可能與目前顯示的價格略有差異。',
  currentChargeFee: '目前資金費率：',
  currentChargeFeeExplain:
    '每 ${time} 小時在多空雙方之間結算一次。費率為正時多方付給空方，為負時空方付給多方。',
  chargeExpense: '資金費用',
  positionValue: '倉位價值',
  payFee: '資金費率',
  levelMaxVolume1: '目前槓桿下最多還可委託',
  levelMaxVolume2: '，是否按此數量下單？',
  cont: '張',

  // Leverage
  adjustLeverage: '調整槓桿',
  current: '目前槓桿',
  maxPosition: '最大可開',
  less: '減少',
  more: '增加',

  // Margin mode
  marginMode: '保證金模式',
  marginModeNote: '僅對目前合約生效。該合約有持倉或掛單時無法切換。',
  crossed: '全倉',
  fixed: '逐倉',
  crossedInfo: '所有全倉倉位共用合約帳戶餘額，強平時可能損失全部餘額。',
  fixedInfo: '每個倉位有獨立的保證金，強平時最多損失該倉位的保證金。',

  // Units
  tradeUnit: '交易單位',
  positionCount: '持倉張數',
  positionCoin: '持倉幣數',
  positionCoinUnit: '幣',
  positionUnit: '持倉單位',

  // Terms and guide
  contractTerms: '合約交易風險提示',
  agreeToTerms: '我已閱讀並同意',
  contractGuide: '四步了解合約',
  skip: '略過',
  nextStep: '下一步',
  startTrading: '開始交易',
  guideFunds: '轉入資金',
  guideFundsInfo: '將 USDT 從現貨帳戶劃轉至合約帳戶，作為倉位的保證金。',
  guideLeverage: '選擇槓桿與保證金模式',
  guideLeverageInfo: '槓桿會同時放大獲利與虧損。建議從低槓桿與逐倉開始。',
  guideOrder: '下單',
  guideOrderInfo: '看漲買入，看跌賣出。限價單等待您的價格，市價單立即成交。',
  guidePosition: '留意倉位',
  guidePositionInfo: '留意強平價格，並設定止盈止損，讓倉位自動平倉。',

  // Coupons
  couponTitle: '使用優惠券',
  myTrialCoupon: '我的體驗金券',
  trialExpried: '有效期',
  noUse: '不使用',
  useCoupon: '請先選擇優惠券',

  // Menu and settings
  zijinhuazhuan: '資金劃轉',
  transrecord: '交易紀錄',
  contractInfo: '合約資訊',
  importantTip: '重要提示',
}
