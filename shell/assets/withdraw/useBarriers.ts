import { fill } from '@common/texts'
import { pages, toast } from '@kit'
import { refreshSecurity } from '../../session/refreshMember'
import { useTexts } from '../../session/i18n'
import { useUserStore } from '../../session/user'
import { askPopup } from '../../views/askPopup'
import { confirm } from '../../views/dialog/confirm'
import { useNetworks } from '../networks'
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
        return void askPopup('/pages/exchange/components/assets/popupCondition')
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

  const know = () => Object.keys(user.userSetting).length || refreshSecurity()

  async function passes(find: () => Barrier | undefined): Promise<boolean> {
    const barrier = find()
    if (barrier) await remove(barrier)
    return !barrier
  }

  return {
    /** May the member sell coins to others? */
    async maySell(): Promise<boolean> {
      await know()
      return passes(() => barrierToSelling(user.userSetting))
    },
    /** May he send them away? */
    async maySend(): Promise<boolean> {
      await know()
      return passes(() => barrierToSending(user.userSetting))
    },
    /** May he withdraw this coin to an address outside? */
    async mayWithdraw(coinName: string): Promise<boolean> {
      await Promise.all([know(), networks.known()])
      return passes(() => barrierToWithdrawing(user.userSetting, networks.networks ?? [], coinName))
    },
  }
}
