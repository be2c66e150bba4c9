/*
 * Lets a member open a red packet with a code and holds the share that comes out. The code passes
 * through `viewStorage` when a guest has to log in first, and `share` is set once the exchange
 * confirms the opening. When the outcome is unknown, the user is led to the received packets,
 * where the share would be listed.
 */
import { succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { useBusy } from '@common/async/busy'
import { call, memberId, pasteText, toast } from '@common/runtime/runtime'
import { viewStorage } from '@common/runtime/viewStorage'
import { showError } from '@common/async/outcome'
import type { PacketShare } from '@common/records/packets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { cleanPacketCode } from './newPacket'
import { problemText } from './problemText'

export function useOpenByCode() {
  const { t } = useLanguage()
  // A guest's code, or the code of a shared link, is filled in after the login.
  const code = shallowRef(viewStorage.openedPacketCode.take())
  const share = shallowRef<PacketShare>()
  const { busy, run } = useBusy()

  const open = () =>
    run(async () => {
      // Blanks around the code are cut off here, so a field with nothing but blanks counts as
      // empty.
      const password = code.value.trim()
      if (!password) return toast(problemText({ text: 'plsInput', fieldName: 'activity.redPacketCode' }))
      if (memberId() === undefined) {
        // Stored before the login page opens, because the field is filled from this storage when
        // `useOpenByCode` runs again.
        viewStorage.openedPacketCode.set(password)
        return pages.open(routes.auth.login())
      }
      const successText = `${t('activity.redPacket')} ${t('activity.arrivalAssets')}`
      const response = await call({ ...redPackets.openByCode, successText }, { password })
      if (succeeded(response)) share.value = response.data
      else if (response.isUnknown)
        return showUnknownOutcome(response, routes.activities.redPacketRecords({ tab: 'receive' }))
      else showError(response)
      return undefined
    })

  async function paste(): Promise<void> {
    const copied = await pasteText()
    // Pasted text goes through the same cleaning as packet codes elsewhere, which also limits it
    // to 20 characters.
    if (copied) code.value = cleanPacketCode(copied)
  }

  return { code, share, busy, open, paste, close: () => void (share.value = undefined) }
}
