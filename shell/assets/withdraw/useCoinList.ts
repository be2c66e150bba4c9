import { kept } from '@common/halves/kept'
import type { Envelope } from '@common/backend/endpoint'
import { filterCode } from '@common/texts/searchWord'
import { ways } from '@common/ways'
import { pages, usePage } from '@kit'
import { computed, shallowRef } from 'vue'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { forgetOrderOnShow } from '../../session/orderOnShow'
import { useUserStore } from '../../session/user'
import { askedHere, askPopup } from '../../views/askPopup'
import { useAccounts } from '../accounts'
import { may } from '../gate'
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
  const load = useFirstLoad(ask, () => user.quonUserInfo.id)

  function takeUpWanted(): void {
    const coin = wanted && all.value?.find(({ wallet }) => wallet.coinId === wanted)?.wallet.coin
    if (!coin || !page.isShown()) return
    wanted = undefined
    void choose(coin.unit)
  }

  page.onShow(() => {
    isForMember = kept.forTransfer.take() !== ''
    forgetOrderOnShow()
    takeUpWanted()
    if (load.state === 'there') void load.renew()
  })

  const openTransfer = (unit: string) => pages.open(ways.money.toMember({ coinCode: unit }))

  async function choose(unit: string): Promise<void> {
    if (isForMember) {
      isForMember = false
      return openTransfer(unit)
    }
    const type = await askPopup(assetPopups.withdrawalType, { coinId: unit })
    if (!type) return
    underWay.value = unit
    await start(type, unit, askedHere())
    if (underWay.value === unit) underWay.value = undefined
  }

  async function start(type: WithdrawalType, unit: string, isWanted: () => boolean): Promise<void> {
    const coin = all.value?.find(({ wallet }) => wallet.coinId === unit)?.wallet.coin
    if (type === 'fa') {
      if ((await may('market')) && isWanted()) pages.open(ways.c2c.home())
    } else if (type === 'internal') {
      if ((await may('transfer')) && isWanted()) openTransfer(unit)
    } else if (coin && (await mayWithdraw(coin)) && isWanted())
      pages.open(ways.money.withdrawForm({ coinCode: unit }))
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
