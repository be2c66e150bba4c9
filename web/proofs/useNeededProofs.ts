import { succeeded } from '@common/backend/endpoint'
import { isMet, type Need } from '@common/proofs/needs'
import { reactive, shallowRef } from 'vue'
import { tellRefusal } from '@common/outcome'
import { useUserStore } from '../session/userStore'

/**
 * What a member has to verify before he may do something.
 *
 *     const proofs = useNeededProofs(forTradesBetweenMembers)
 *     …
 *     if (!(await proofs.areThere())) return
 *     …
 *     <ProofsPopup v-if="proofs.areMissing" show :show-list="proofs.needs" @close="proofs.areMissing = false" />
 */
export function useNeededProofs(needs: readonly Need[]) {
  const user = useUserStore()
  const areMissing = shallowRef(false)

  async function areThere(): Promise<boolean> {
    // He may have verified something since.
    const isKnown = () => Boolean(user.setting.id) && needs.every((need) => isMet(need, user.setting))
    const answer = isKnown() ? undefined : await user.getSetting()
    if (isKnown()) return true
    if (answer && !succeeded(answer)) tellRefusal(answer)
    else areMissing.value = true
    return false
  }

  return reactive({ needs, areMissing, areThere })
}
