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
const isFinal = (response: Envelope) =>
  !response.isLost && response.code !== 500 && !isLoginRequired(response)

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
      const response = await call(redPackets.settle, { luckyMoneyKey: key, secret: phone })
      if (thisRound !== round || user.quonUserInfo.id !== id) return
      if (!isFinal(response)) continue
      if (!succeeded(response)) {
        rejectClaim(claim, id)
        // The user has seen the content of the packet, so they get the reason.
        showError(response)
        continue
      }
      removeClaim(key)
      if (response.data && isPaidTo(response.data, id)) bus.emit('show_activity_gift', response.data)
    }
  }

  bus.on('quon_login', () => void payOut())
  onConnectionLoss(() => void payOut())
  void payOut()
}
