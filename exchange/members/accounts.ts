import { account } from '@common/backend/account'
import { countryList } from './countries'
import { refuse } from '../frame/frame'
import type { Frame } from '../frame/frame'
import type { Sessions } from '../frame/sessions'
import { contractTerms } from '../trading/terms'
import { inLanguage } from '../frame/wording'

const termsId = 1

const otherTerms = refuse({
  en: 'These terms have changed. Please read them again.',
  zh_CN: '条款已更新，请重新阅读',
  zh_TW: '條款已更新，請重新閱讀',
  jp: '規約が更新されました。もう一度お読みください。',
  kor: '약관이 변경되었습니다. 다시 확인해 주세요.',
  vn: 'Điều khoản đã thay đổi. Vui lòng đọc lại.',
})

/** The session, and what the exchange knows of its member. */
export function accountsArea(frame: Frame, sessions: Sessions) {
  frame.answerMember(account.checkLogin, () => true)
  // Latency probes ask without a body, and without a session.
  frame.answerMember({ ...account.checkLogin, verb: 'GET' }, () => true)
  frame.answerMember(account.userInfo, ({ member }) => member.user)
  frame.answerMember(account.userSetting, ({ member }) => member.security)
  // A page may come here after the session has ended: that is no failure.
  frame.answer(account.logout, ({ token }) => sessions.end(token))

  frame.answer(account.countries, ({ objectStore }) =>
    countryList((twoCode) => `${objectStore}country/${twoCode}.png`),
  )

  frame.answer(account.getSwapTerm, ({ language }) => ({
    id: termsId,
    content: inLanguage(contractTerms, language),
  }))
  frame.answerMember(account.signSwapTerm, ({ fields, member }) => {
    if (fields.id !== String(termsId)) return otherTerms
    member.security.swapSignDisclaimer = 1
    return undefined
  })
}
