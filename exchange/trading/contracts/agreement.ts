/*
 * Serves the risk disclosure for contract trading and records that a member has accepted it. A
 * reader gets the text in the requested language together with its id, and signing must send that
 * id back. If the id matches, a flag is set on the member's security record; otherwise the member
 * is asked to read the terms again. The translations are built once, when the module loads.
 */
import { account } from '@common/backend/account'
import { refuse } from '../../core/context'
import type { ExchangeContext } from '../../core/context'
import { inLanguage } from '../../core/wording'
import type { Translated } from '../../core/wording'

/**
 * Has to change together with the texts below. With the old number, a member who had read the
 * earlier wording could still sign, because only the id is compared.
 */
const termsId = 1

const termsChanged = refuse({
  en: 'These terms have changed. Please read them again.',
  zh_CN: '条款已更新，请重新阅读',
  zh_TW: '條款已更新，請重新閱讀',
  jp: '規約が更新されました。もう一度お読みください。',
  kor: '약관이 변경되었습니다. 다시 확인해 주세요.',
  vn: 'Điều khoản đã thay đổi. Vui lòng đọc lại.',
})

export function serveAgreement(context: ExchangeContext) {
  context.answer(account.getSwapTerm, ({ language }) => ({
    id: termsId,
    content: inLanguage(terms, language),
  }))
  context.answerMember(account.signSwapTerm, ({ fields, member }) => {
    // The id arrives as text, so the number is converted for a strict comparison. A missing id is
    // refused as well.
    if (fields.id !== String(termsId)) return termsChanged
    // Only the fact of signing is stored, not the id that was signed. Signing again changes
    // nothing.
    member.security.swapSignDisclaimer = 1
    return undefined
  })
}

/**
 * Builds a heading and a numbered list with one item for each point. The strings are inserted as
 * they are, so characters with a meaning in HTML would act as markup. It must stand above the
 * terms, which call it while the module loads.
 */
const article = (title: string, ...points: string[]) =>
  `<h3>${title}</h3><ol>${points.map((point) => `<li>${point}</li>`).join('')}</ol>`

/**
 * Every language has the same five points in the same order, so a change to one belongs in all of
 * them.
 */
const terms: Translated = {
  en: article(
    'Risk disclosure for contract trading',
    'Contracts are traded with leverage. Small price moves can cost you a large part of your margin, or all of it.',
    'When the margin of a position falls below the maintenance margin, the position is liquidated without further notice.',
    'Funding is exchanged between buyers and sellers every eight hours and changes with the market.',
    'In fast markets, orders may be filled at other prices than you expected, or not at all.',
    'Trade only with money that you can afford to lose. You alone decide about your orders and bear their results.',
  ),
  zh_CN: article(
    '合约交易风险提示',
    '合约交易带有杠杆，价格的小幅波动可能使您损失大部分乃至全部保证金。',
    '当仓位保证金低于维持保证金时，仓位将被强制平仓，且不再另行通知。',
    '多空双方每八小时交换一次资金费用，费率随市场变化。',
    '行情剧烈波动时，订单的成交价格可能与预期不同，也可能无法成交。',
    '请仅使用您能够承受损失的资金进行交易。所有订单均由您自行决定，并由您承担结果。',
  ),
  zh_TW: article(
    '合約交易風險提示',
    '合約交易帶有槓桿，價格的小幅波動可能使您損失大部分乃至全部保證金。',
    '當倉位保證金低於維持保證金時，倉位將被強制平倉，且不再另行通知。',
    '多空雙方每八小時交換一次資金費用，費率隨市場變化。',
    '行情劇烈波動時，訂單的成交價格可能與預期不同，也可能無法成交。',
    '請僅使用您能夠承受損失的資金進行交易。所有訂單均由您自行決定，並由您承擔結果。',
  ),
  jp: article(
    '先物取引のリスクについて',
    '先物取引にはレバレッジがかかります。わずかな値動きで、証拠金の大部分または全額を失うことがあります。',
    'ポジションの証拠金が維持証拠金を下回ると、予告なく清算されます。',
    '買い手と売り手の間で8時間ごとに資金調達料が受け渡され、その率は市場に応じて変わります。',
    '相場が急変したときは、想定と異なる価格で約定したり、約定しなかったりすることがあります。',
    '失っても差し支えない資金だけで取引してください。注文はご自身で判断し、その結果もご自身が負います。',
  ),
  kor: article(
    '선물 거래 위험 고지',
    '선물 거래에는 레버리지가 적용되므로 작은 가격 변동에도 증거금의 대부분 또는 전부를 잃을 수 있습니다.',
    '포지션의 증거금이 유지 증거금보다 낮아지면 별도 통지 없이 강제 청산됩니다.',
    '매수자와 매도자는 8시간마다 펀딩비를 주고받으며, 비율은 시장에 따라 달라집니다.',
    '시세가 급변하면 예상과 다른 가격에 체결되거나 체결되지 않을 수 있습니다.',
    '잃어도 감당할 수 있는 자금으로만 거래하세요. 모든 주문은 본인이 결정하며 그 결과도 본인이 책임집니다.',
  ),
  vn: article(
    'Công bố rủi ro giao dịch hợp đồng',
    'Hợp đồng được giao dịch bằng đòn bẩy. Biến động giá nhỏ cũng có thể khiến bạn mất phần lớn hoặc toàn bộ ký quỹ.',
    'Khi ký quỹ của vị thế thấp hơn ký quỹ duy trì, vị thế sẽ bị thanh lý mà không báo trước.',
    'Bên mua và bên bán trao đổi phí funding mỗi tám giờ; mức phí thay đổi theo thị trường.',
    'Khi thị trường biến động nhanh, lệnh có thể khớp ở giá khác dự kiến hoặc không khớp.',
    'Chỉ giao dịch bằng số tiền bạn có thể chấp nhận mất. Bạn tự quyết định các lệnh và chịu trách nhiệm về kết quả.',
  ),
}
