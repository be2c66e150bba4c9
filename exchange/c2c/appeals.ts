/*
 * Lets members read, file, support and withdraw appeals on their trades. Each handler finds the
 * trade through the caller and checks the fields; the `TradeBook` then files or withdraws, while
 * added evidence goes straight into the appeal's map. `appealRecord` turns an appeal into the
 * answer for one reader. Verdicts are only shown here, not made.
 */
import { appeals as endpoints } from '@common/backend/c2c'
import type { Appeal as Answered } from '@common/records/c2c/appeals'
import { templateKinds } from '@common/records/c2c/appeals'
import type { Call, ExchangeContext, MemberCall } from '../core/context'
import { filterOwnUploads } from '../core/ownUpload'
import { inLanguage } from '../core/wording'
import type { Translated } from '../core/wording'
import { absoluteUrl } from './pictures'
import { findSentences } from './chatWords'
import { nameIn, partnerOf, sideIn } from './tradeBook'
import type { Appeal, Evidence, Trade, TradeBook } from './tradeBook'
import type { Trader, Traders } from './traders'
import { errors } from './words'

const atFaultTexts: Record<'buyer' | 'seller' | 'nobody', Translated> = {
  buyer: { en: 'Buyer', zh_CN: '买家', zh_TW: '買家', jp: '買い手', kor: '구매자', vn: 'Người mua' },
  seller: { en: 'Seller', zh_CN: '卖家', zh_TW: '賣家', jp: '売り手', kor: '판매자', vn: 'Người bán' },
  nobody: {
    en: 'Neither side',
    zh_CN: '双方均无责',
    zh_TW: '雙方均無責',
    jp: '双方に過失なし',
    kor: '양측 모두 과실 없음',
    vn: 'Không bên nào',
  },
}
const coinsToTexts: Record<'buyer' | 'seller', Translated> = {
  buyer: {
    en: 'To the buyer',
    zh_CN: '划转给买家',
    zh_TW: '劃轉給買家',
    jp: '買い手へ',
    kor: '구매자에게 지급',
    vn: 'Chuyển cho người mua',
  },
  seller: {
    en: 'Back to the seller',
    zh_CN: '退还给卖家',
    zh_TW: '退還給賣家',
    jp: '売り手へ返却',
    kor: '판매자에게 반환',
    vn: 'Trả lại người bán',
  },
}
/**
 * The numbers for `atFault` in the answer, where 0 means that there is no verdict yet.
 */
const resultCodes = { buyer: 1, seller: 2, nobody: 3 } as const

export function serveAppeals(context: ExchangeContext, traders: Traders, trades: TradeBook): void {
  // Returns trade and caller together or nothing, which is why the handlers unpack it with `?? []`
  // and then test for both.
  const findTrade = (call: MemberCall<{ otcOrderNo: string }>): [Trade, Trader] | undefined => {
    const caller = traders.caller(call)
    const trade = trades.find(call.fields.otcOrderNo, caller)
    return trade && [trade, caller]
  }

  context.answerMember(endpoints.appeal, (call) => {
    const [trade, caller] = findTrade(call) ?? []
    if (!trade || !caller) return errors.unknownTrade
    // A trade without an appeal answers undefined, which is not an error.
    return trade.appeal && appealRecord(trade, trade.appeal, caller, call)
  })
  context.answerMember(endpoints.file, (call) => {
    const [trade, caller] = findTrade(call) ?? []
    if (!trade || !caller) return errors.unknownTrade
    const { reasonType, problemDesc = '', contractType, contractInformation = '' } = call.fields
    // `reasonType` counts from 1 within the list for the caller's side, so '1' is index 0. A
    // missing or foreign number finds no sentence and ends in `incomplete`.
    const reason = findSentences(templateKinds.reason[sideIn(trade, caller)])[Number(reasonType) - 1]
    if (!reason || !problemDesc.trim() || !contractInformation.trim()) return errors.incomplete
    // Long texts are cut rather than refused, and an unknown contact type counts as 1. The
    // evidence starts with the caller's alone; the partner's joins it through `addEvidence`.
    return trades.appeal(trade, {
      by: caller,
      reason,
      text: problemDesc.slice(0, 500),
      contact: {
        type: contractType === '2' ? 2 : contractType === '3' ? 3 : 1,
        address: contractInformation.slice(0, 30),
      },
      evidence: new Map([[caller, evidenceIn(call)]]),
    })
  })
  context.answerMember(endpoints.addEvidence, (call) => {
    const [trade, caller] = findTrade(call) ?? []
    if (!trade?.appeal || !caller) return errors.unknownTrade
    // Evidence can't change once the appeal is withdrawn or decided.
    if (trade.appeal.withdrawnAt || trade.appeal.verdict) return errors.movedOn
    // Replaces all that the caller sent before, so a call with only a video drops the earlier
    // images. The other side's entry stays.
    trade.appeal.evidence.set(caller, evidenceIn(call))
    return undefined
  })
  context.answerMember(endpoints.withdraw, (call) => {
    const [trade, caller] = findTrade(call) ?? []
    return trade && caller ? trades.withdraw(trade, caller) : errors.unknownTrade
  })

  // Keeps what `filterOwnUploads` lets through, up to five images and one video. The images become
  // one text with commas, which `appealRecord` splits again.
  const evidenceIn = (call: MemberCall<Record<'appealImages' | 'appealVideo', string>>): Evidence => ({
    images: filterOwnUploads(call.fields.appealImages, call).slice(0, 5).join(),
    video: filterOwnUploads(call.fields.appealVideo, call)[0] ?? '',
    addedAt: context.clock.now(),
  })
}

/**
 * Both sides get the same record except for the contact address, which only the one who filed the
 * appeal sees.
 */
function appealRecord(
  trade: Trade,
  { by, reason, text, contact, evidence, withdrawnAt, verdict }: Appeal,
  reader: Trader,
  { language, objectStore }: Pick<Call<object>, 'language' | 'objectStore'>,
): Answered {
  // The map is keyed by trader, so who filed decides which entry is whose. The opponent's is
  // undefined until he adds some.
  const [initiatorEvidence, opponentEvidence] = [evidence.get(by), evidence.get(partnerOf(trade, by))]
  // Without evidence, splitting '' still gives one empty entry, so `absoluteUrl` is called with ''
  // too.
  const wholeAddresses = (shown?: Evidence) =>
    (shown?.images ?? '')
      .split(',')
      .map((picture) => absoluteUrl(picture, objectStore))
      .join()
  // `appealStatus` is 2 when withdrawn, otherwise 3 with a verdict and 1 while open. Until a
  // verdict exists, the result fields hold 0 or empty text.
  return {
    initiatorMemberId: by.id,
    appealReason: inLanguage(reason, language),
    problemDesc: text,
    contractType: contact.type,
    contractInformation: by === reader ? contact.address : '',
    initiatorAppealImages: wholeAddresses(initiatorEvidence),
    opponentAppealImages: wholeAddresses(opponentEvidence),
    initiatorAppealVideo: initiatorEvidence?.video ?? '',
    opponentAppealVideo: opponentEvidence?.video ?? '',
    initiatorTime: initiatorEvidence?.addedAt,
    opponentTime: opponentEvidence?.addedAt,
    appealStatus: withdrawnAt ? 2 : verdict ? 3 : 1,
    appealResult: verdict ? resultCodes[verdict.atFault] : 0,
    appealResultName: verdict ? inLanguage(atFaultTexts[verdict.atFault], language) : '',
    assetResult: verdict ? (verdict.coinsTo === 'buyer' ? 1 : 2) : 0,
    assetResultName: verdict ? inLanguage(coinsToTexts[verdict.coinsTo], language) : '',
    arbitrationResultDesc: verdict ? inLanguage(verdict.reason, language) : '',
    buyName: nameIn(trade, trade.buyer),
    sellName: nameIn(trade, trade.seller),
  }
}
