import { succeeded } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { useBusy } from '@common/async/busy'
import { call, memberId, pasteText, toast } from '@common/runtime/runtime'
import { showError } from '@common/async/outcome'
import type { PacketShare } from '@common/records/packets'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { shallowRef } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import { showUnknownOutcome } from '../../views/dialog/showUnknownOutcome'
import { codeIn } from './newPacket'
import { wordsFor } from './problemText'
import { keepSentCode, takeSentCode } from './sentCode'

/** Opens packets with the codes that the member was given. */
export function useCode() {
  const { t } = useLanguage()
  const code = shallowRef(takeSentCode())
  /** What has come out of the last one. */
  const found = shallowRef<PacketShare>()
  const { busy, run } = useBusy()

  const open = () =>
    run(async () => {
      const password = code.value.trim()
      if (!password) return toast(wordsFor({ text: 'plsInput', asked: 'activity.redPacketCode' }))
      if (memberId() === undefined) {
        keepSentCode(password)
        return pages.open(routes.auth.login())
      }
      const successText = `${t('activity.redPacket')} ${t('activity.arrivalAssets')}`
      const answer = await call({ ...redPackets.openByCode, successText }, { password })
      if (succeeded(answer)) found.value = answer.data
      else if (answer.isUnknown)
        return showUnknownOutcome(answer, routes.activities.redPacketRecords({ tab: 'receive' }))
      else showError(answer)
      return undefined
    })

  async function paste(): Promise<void> {
    const copied = await pasteText()
    if (copied) code.value = codeIn(copied)
  }

  return { code, found, busy, open, paste, close: () => void (found.value = undefined) }
}
