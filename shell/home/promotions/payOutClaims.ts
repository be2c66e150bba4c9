import { isLoginRequired, succeeded, type Envelope } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { showError } from '@common/async/outcome'
import { isPaidTo } from '@common/records/packets'
import { bus } from '@kit'
import { onConnectionLoss } from '../../realtime/connectionLoss'
import { call } from '../../requests/exchange'
import { removeClaim, rejectClaim, claimsOf } from '../../session/redPacketClaims'
import { useUserStore } from '../../session/user'

/** Whether the exchange would give the same response again. */
const isFinal = (answer: Envelope) => !answer.isLost && answer.code !== 500 && !isLoginRequired(answer)

/**
 * Pays out red packets that were opened on this phone, once their finder has logged in. Failed requests are repeated at
 * each start, login and return; the exchange pays each claim once.
 */
export function payOutClaims(): void {
  let round = 0

  async function payOut(): Promise<void> {
    const thisRound = ++round
    const user = useUserStore()
    const { id } = user.quonUserInfo
    if (!id) return
    for (const claim of claimsOf(id)) {
      const { key, phone } = claim
      const answer = await call(redPackets.settle, { luckyMoneyKey: key, secret: phone })
      if (thisRound !== round || user.quonUserInfo.id !== id) return
      if (!isFinal(answer)) continue
      if (!succeeded(answer)) {
        rejectClaim(claim, id)
        // The user has seen the content of the packet, so they get the reason.
        showError(answer)
        continue
      }
      removeClaim(key)
      if (answer.data && isPaidTo(answer.data, id)) bus.emit('show_activity_gift', answer.data)
    }
  }

  bus.on('quon_login', () => void payOut())
  onConnectionLoss(() => void payOut())
  void payOut()
}
