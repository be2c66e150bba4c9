import { fill } from '@common/texts'
import { pages, toast } from '@kit'
import { refreshSecurity } from '../../session/refreshMember'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { askPopup } from '../../views/askPopup'
import { confirm } from '../../views/dialog/confirm'
import { useNetworks } from '../networks'
import { assetPopups } from '../popups'
import { barrierToSelling, barrierToSending, barrierToWithdrawing, waitingTime, type Barrier } from './gate'

/** Lets through who may take money out. Everybody else hears what is missing, and gets to where he can see to it. */
export function useBarriers() {
  const t = useTexts()
  const user = useUserStore()
  const networks = useNetworks()

  async function remove(barrier: Barrier): Promise<void> {
    switch (barrier.is) {
      case 'unknown':
        return toast(t.value.networkError)
      case 'passwordless':
        if (await confirm({ text: t.value.needSetPassword, confirm: t.value.toSetting }))
          pages.open('/pages/exchange/common?page=setPassword')
        return
      case 'unproven':
        return void askPopup(assetPopups.proofs)
      case 'locked':
        return toast(waitText(barrier.seconds))
      case 'closed':
        return toast(t.value.withdrawSelectTetworkErrorTips)
    }
  }

  function waitText(seconds: number): string {
    const { hours, minutes } = waitingTime(seconds)
    if (!hours) return fill(t.value.withdrawMinutesAfter, { minutes })
    if (!minutes) return fill(t.value.withdrawHourAfter, { hour: hours })
    return fill(t.value.withdrawHourAndMinutesAfter, { hour: hours, minutes })
  }

  /** What stood in the way a while ago may be gone: the member has just seen to it. */
  async function passes(find: () => Barrier | undefined, look: () => Promise<unknown>): Promise<boolean> {
    if (find()) await look()
    const barrier = find()
    if (barrier) await remove(barrier)
    return !barrier
  }

  return {
    /** May the member sell coins to others? */
    maySell: () => passes(() => barrierToSelling(user.userSetting), refreshSecurity),
    /** May he send them away? */
    maySend: () => passes(() => barrierToSending(user.userSetting), refreshSecurity),
    /** May he withdraw this coin to an address outside? */
    mayWithdraw: (coinName: string) =>
      passes(
        () => barrierToWithdrawing(user.userSetting, networks.networks ?? [], coinName),
        () => Promise.all([refreshSecurity(), networks.load()]),
      ),
  }
}
