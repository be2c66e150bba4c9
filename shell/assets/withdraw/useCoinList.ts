import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Envelope } from '@common/backend/endpoint'
import { filterCode } from '@common/texts/searchWord'
import { routes } from '@common/routes'
import { pages, usePage } from '@kit'
import { computed, shallowRef } from 'vue'
import { useAsyncData } from '@common/async/useAsyncData'
import { clearVisibleOrder } from '../../session/visibleOrder'
import { useUserStore } from '../../session/user'
import { promptGuard, openPopup } from '../../views/openPopup'
import { useAccounts } from '../accounts'
import { checkPermission } from '../permission'
import { assetPopups } from '../popups'
import { found, inOrderOfWorth } from './coins'
import type { WithdrawalType } from './types'
import { mayWithdraw } from './mayWithdraw'

/** Which coin leaves, and in which way. One that is known from the start is taken up as soon as it is there. */
export function useCoinList(known?: string) {
  const page = usePage()
  const user = useUserStore()
  const accounts = useAccounts()

  const text = shallowRef('')
  const isRising = shallowRef(false)
  /** Nothing until they are known. */
  const all = computed(() => accounts.holdings && inOrderOfWorth(accounts.holdings, isRising.value))
  const rows = computed(() => all.value && found(all.value, text.value))

  /** The coin whose way out is being looked into. */
  const underWay = shallowRef<string>()
  let wanted = known
  let isForMember = false

  async function ask(): Promise<boolean | Envelope> {
    const outcome = await accounts.refresh()
    takeUpWanted()
    return outcome
  }
  const load = useAsyncData(ask, () => user.quonUserInfo.id)

  function takeUpWanted(): void {
    const coin = wanted && all.value?.find(({ wallet }) => wallet.coinId === wanted)?.wallet.coin
    if (!coin || !page.isShown()) return
    wanted = undefined
    void choose(coin.unit)
  }

  page.onShow(() => {
    isForMember = deviceStorage.forTransfer.take() !== ''
    clearVisibleOrder()
    takeUpWanted()
    if (load.state === 'there') void load.renew()
  })

  const openTransfer = (unit: string) => pages.open(routes.money.toMember({ coinCode: unit }))

  async function choose(unit: string): Promise<void> {
    if (isForMember) {
      isForMember = false
      return openTransfer(unit)
    }
    const type = await openPopup(assetPopups.withdrawalType, { coinId: unit })
    if (!type) return
    underWay.value = unit
    await start(type, unit, promptGuard())
    if (underWay.value === unit) underWay.value = undefined
  }

  async function start(type: WithdrawalType, unit: string, isWanted: () => boolean): Promise<void> {
    const coin = all.value?.find(({ wallet }) => wallet.coinId === unit)?.wallet.coin
    if (type === 'fa') {
      if ((await checkPermission('market')) && isWanted()) pages.open(routes.c2c.home())
    } else if (type === 'internal') {
      if ((await checkPermission('transfer')) && isWanted()) openTransfer(unit)
    } else if (coin && (await mayWithdraw(coin)) && isWanted())
      pages.open(routes.money.withdrawForm({ coinCode: unit }))
  }

  return {
    rows,
    text: computed({ get: () => text.value, set: (typed) => (text.value = filterCode(typed)) }),
    isRising,
    load,
    underWay,
    choose,
  }
}
