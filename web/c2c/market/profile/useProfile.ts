/*
 * Loads the member's trader profile, reloads it when the user returns to the page, and offers two
 * actions: sending a new nickname and dismissing a refusal. Both share one busy state and reload
 * the profile before they finish, even after a failed request.
 */
import { traders } from '@common/backend/c2c'
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { call, memberId, toast, usePageVisibility } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { showError } from '@common/async/outcome'
import { useLanguage } from '../../../session/useLanguage'

export function useProfile() {
  const { t } = useLanguage()
  const profile = useAsyncData(() => call(traders.profile), memberId)
  usePageVisibility().onReturn(() => void profile.refresh())

  const { busy, run } = useBusy()
  const rename = (nickName: string) =>
    run(async () => {
      const response = await call(traders.rename, { nickName })
      if (succeeded(response)) toast(t('c2c.nameSent'))
      else showError(response)
      await profile.refresh()
      // Tells how the rename itself went, whatever the reload brought.
      return succeeded(response)
    })

  const dismissRefusal = () =>
    run(async () => {
      const response = await call(traders.readRefusal)
      if (!succeeded(response)) showError(response)
      await profile.refresh()
    })

  return { profile, busy, rename, dismissRefusal }
}
