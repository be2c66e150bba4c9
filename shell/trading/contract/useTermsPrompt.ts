/*
 * Prompts a signed-in member for the contract terms when the page is shown and the security data
 * says they are unsigned, then opens the guide after signing.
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

export function useTermsPrompt(): void {
  const user = useUserStore()
  const shownTo = new Set<number | undefined>()

  const page = usePage()
  page.onShow(async () => {
    const member = user.quonUserInfo.id
    if (!member) return
    const { data: security } = await refreshSecurity()
    if (String(security?.swapSignDisclaimer) !== '0') return
    const response = await call(account.getSwapTerm, { langCode: useI18nStore().langCode })
    // This check and the add below run without an await between them, so two overlapping shows
    // cannot both open the popup.
    if (!succeeded(response) || !response.data || shownTo.has(member) || !page.isShown()) return
    // Recorded before the answer is known: closing the popup unsigned also counts as shown for as
    // long as this page instance lives.
    shownTo.add(member)
    const isSigned = await openPopup(tradingPopups.terms, response.data)
    if (isSigned) void openPopup(tradingPopups.guide)
  })
}
