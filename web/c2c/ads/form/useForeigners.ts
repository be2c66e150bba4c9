import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { useLanguage } from '../../../session/useLanguage'
import { useUserStore } from '../../../session/userStore'
import { explain } from '../../../views/dialog/ask'

/** Ads are for members whose papers are from mainland China. Others hear so, and go back to the home tab. */
export function useForeigners(): void {
  const { t } = useLanguage()
  const user = useUserStore()
  void user.getSetting().then(async () => {
    const { realNameStatus, realNameCountry } = user.setting
    if (realNameStatus !== 'VERIFIED' || !realNameCountry || realNameCountry === '中国') return
    await explain({ text: t('c2c.foreignerTip') })
    pages.switchTab(routes.markets.home())
  })
}
