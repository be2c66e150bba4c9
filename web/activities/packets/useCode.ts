/*
 * Opens a packet by a code that is typed, pasted or kept from before a login. `open` checks the
 * code, then sends a guest to the login or asks the exchange. A success fills `found`, an unknown
 * outcome leads to the list of received packets, and other failures are shown as errors.
 */
import { succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { useBusy } from '@common/asking/busy'
import { call, memberId, pasteText, toast } from '@common/halves/half'
import { showError } from '@common/asking/outcome'
import type { PacketFind } from '@common/records/packets'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { lookUp } from '../../views/dialog/lookUp'
import { codeIn } from './newPacket'
import { wordsFor } from './say'
import { keepSentCode, takeSentCode } from './sentCode'

/** Opens packets with the codes that the member was given. */
export function useCode() {
  const { t } = useLanguage()
  const code = shallowRef(takeSentCode())
  /** What has come out of the last one. */
  const found = shallowRef<PacketFind>()
  const { busy, run } = useBusy()

  const open = () =>
    run(async () => {
      const password = code.value.trim()
      if (!password) return toast(wordsFor({ text: 'plsInput', asked: 'activity.redPacketCode' }))
      if (memberId() === undefined) {
        // Must come before the login opens: the next `useCode` takes the code from there to fill
        // its field.
        keepSentCode(password)
        return pages.open(ways.entrance.login())
      }
      const successText = `${t('activity.redPacket')} ${t('activity.arrivalAssets')}`
      // The success text goes into a copy, so the shared endpoint stays as it is.
      const answer = await call({ ...redPackets.openByCode, successText }, { password })
      if (succeeded(answer)) found.value = answer.data
      else if (answer.isUnknown) return lookUp(answer, ways.activities.redPacketRecords({ tab: 'receive' }))
      else showError(answer)
      return undefined
    })

  async function paste(): Promise<void> {
    const copied = await pasteText()
    // An empty paste leaves the typed code alone.
    if (copied) code.value = codeIn(copied)
  }

  // `close` clears just the result; the code stays in its field.
  return { code, found, busy, open, paste, close: () => void (found.value = undefined) }
}
