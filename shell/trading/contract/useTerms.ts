/*
 * Each time the page is shown, checks whether the member still has to sign the contract terms, and
 * if so fetches them in the current language and opens them. Signing leads on to the guide.
 */
import { account } from '@common/backend/account'
import { succeeded } from '@common/backend/endpoint'
import { usePage } from '@kit'
import { refreshSecurity } from '../../session/refreshMember'
import { call } from '../../requests/exchange'
import { useI18nStore } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { openPopup } from '../../views/openPopup'
import { tradingPopups } from '../popups'

/** A member who trades contracts for the first time signs their terms, and is shown how. Everybody is asked once. */
export function useTerms(): void {
  const user = useUserStore()
  const asked = new Set<number | undefined>()

  const page = usePage()
  page.onShow(async () => {
    const member = user.quonUserInfo.id
    if (!member) return
    const { data: security } = await refreshSecurity()
    // The flag may be a number or a text, so it is compared as text. A missing flag becomes
    // "undefined" and does not prompt.
    if (String(security?.swapSignDisclaimer) !== '0') return
    const answer = await call(account.getSwapTerm, { langCode: useI18nStore().langCode })
    if (!succeeded(answer) || !answer.data || asked.has(member) || member !== user.quonUserInfo.id) return
    if (!page.isShown()) return
    // Marked only once the popup is certain to open, so a page hidden during the requests gets
    // another chance when it is shown again.
    asked.add(member)
    const isSigned = await openPopup(tradingPopups.terms, answer.data)
    if (isSigned) void openPopup(tradingPopups.guide)
  })
}
