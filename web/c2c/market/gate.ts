import { payees } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { call } from '../../requests/exchange'
import { tellRefusal } from '@common/outcome'
import { useLanguage } from '../../session/useLanguage'
import { useUserStore } from '../../session/userStore'
import { confirm } from '../../views/dialog/ask'

/** The member has to verify something before he may trade with others: the home of the market says what. */
export const needsProofs = shallowRef(false)

/** May the member trade with others? If not, he learns what is missing. */
export async function isLetIn(): Promise<boolean> {
  const user = useUserStore()
  if (!user.setting.id) {
    const answer = await user.getSetting()
    if (!succeeded(answer)) {
      tellRefusal(answer)
      return false
    }
  }
  const { phoneVerified, realVerified } = user.setting
  const isKnown = phoneVerified === 1 && realVerified === 1
  needsProofs.value = !isKnown
  return isKnown
}

/** To a new ad, which needs an account that its owner is paid to. */
export async function placeAd(): Promise<void> {
  if (!(await isLetIn())) return
  const answer = await call(payees.own)
  if (!succeeded(answer)) return tellRefusal(answer)
  if (answer.data?.length) return pages.open(ways.c2c.adForm({}))
  const { t } = useLanguage()
  const words = { title: t('c2c.noAccount'), text: t('c2c.addPayment'), confirm: t('c2c.toAdd') }
  if (await confirm(words)) pages.open(ways.c2c.accountForm({}))
}
