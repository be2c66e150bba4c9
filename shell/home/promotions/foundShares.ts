import { isLoginRequired, succeeded, type Envelope } from '@common/backend/endpoint'
import { redPackets } from '@common/backend/redPackets'
import { showError } from '@common/async/outcome'
import { isPaidTo } from '@common/records/packets'
import { bus } from '@kit'
import { onConnectionLoss } from '../../realtime/connectionLoss'
import { call } from '../../requests/exchange'
import { removeClaim, rejectClaim, claimsOf } from '../../session/redPacketClaims'
import { useUserStore } from '../../session/user'

/** The exchange has heard the question, and won't say anything else another time. */
const isFinal = (answer: Envelope) => !answer.isLost && answer.code !== 500 && !isLoginRequired(answer)

/**
 * What was found in red packets on this phone is paid out to its finder as soon as he is logged in. What a bad line keeps
 * from him is asked for again at each start, log-in and return; the exchange pays once.
 */
export function payOutShares(): void {
  let round = 0

  async function pay(): Promise<void> {
    const turn = ++round
    const user = useUserStore()
    const { id } = user.quonUserInfo
    if (!id) return
    for (const share of claimsOf(id)) {
      const { key, phone } = share
      const answer = await call(redPackets.settle, { luckyMoneyKey: key, secret: phone })
      if (turn !== round || user.quonUserInfo.id !== id) return
      if (!isFinal(answer)) continue
      if (!succeeded(answer)) {
        rejectClaim(share, id)
        // He has seen what was in it, and hears why it isn't his.
        showError(answer)
        continue
      }
      removeClaim(key)
      if (answer.data && isPaidTo(answer.data, id)) bus.emit('show_activity_gift', answer.data)
    }
  }

  bus.on('quon_login', () => void pay())
  onConnectionLoss(() => void pay())
  void pay()
}
