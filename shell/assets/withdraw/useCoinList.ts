/*
 * Lists the member's coins with search and sorting, and leads from a chosen coin to the page for
 * the chosen kind of withdrawal. A coin is chosen by the caller or in advance through initialCoin,
 * which waits until the holdings are there and the page is shown. choose() asks for the kind, then
 * start() checks the permission that goes with it and opens the page.
 */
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
import { searchCoins, sortWithdrawable } from './coins'
import type { WithdrawalType } from './types'
import { checkWithdrawal } from './checkWithdrawal'

export function useCoinList(initialCoin?: string) {
  const page = usePage()
  const user = useUserStore()
  const accounts = useAccounts()

  const text = shallowRef('')
  const isRising = shallowRef(false)
  // Without holdings this is no empty list but a missing value, so rows can tell "not loaded" from
  // "nothing found".
  const coins = computed(() => accounts.holdings && sortWithdrawable(accounts.holdings, isRising.value))
  const rows = computed(() => coins.value && searchCoins(coins.value, text.value))

  const checkedCoin = shallowRef<string>()
  // Kept until the coin can be chosen, then cleared so that this happens once.
  let pendingCoin = initialCoin
  let isForMember = false

  async function loadAccounts(): Promise<boolean | Envelope> {
    const outcome = await accounts.refresh()
    choosePendingCoin()
    return outcome
  }
  const load = useAsyncData(loadAccounts, () => user.quonUserInfo.id)

  function choosePendingCoin(): void {
    const coin = pendingCoin && coins.value?.find(({ wallet }) => wallet.coinId === pendingCoin)?.wallet.coin
    // Called after loading and on showing, because either can come last.
    if (!coin || !page.isShown()) return
    pendingCoin = undefined
    void choose(coin.unit)
  }

  page.onShow(() => {
    // Has to come before choosePendingCoin(), since choose() uses the flag to decide between the
    // transfer and the popup.
    isForMember = deviceStorage.isCoinForTransfer.take() !== ''
    clearVisibleOrder()
    choosePendingCoin()
    if (load.state === 'loaded') void load.refresh()
  })

  const openTransfer = (coinCode: string) => pages.open(routes.money.toMember({ coinCode }))

  async function choose(coinCode: string): Promise<void> {
    if (isForMember) {
      // The flag counts for one choice; the next one asks for the type again.
      isForMember = false
      return openTransfer(coinCode)
    }
    const type = await openPopup(assetPopups.withdrawalType, { coinId: coinCode })
    if (!type) return
    checkedCoin.value = coinCode
    // The guard is taken before the permission checks, so that start() can ask it afterwards
    // whether a page may still open.
    await start(type, coinCode, promptGuard())
    // Another coin may have been chosen during the checks, and its mark has to stay.
    if (checkedCoin.value === coinCode) checkedCoin.value = undefined
  }

  async function start(type: WithdrawalType, coinCode: string, canPrompt: () => boolean): Promise<void> {
    const coin = coins.value?.find(({ wallet }) => wallet.coinId === coinCode)?.wallet.coin
    if (type === 'fa') {
      if ((await checkPermission('market')) && canPrompt()) pages.open(routes.c2c.home())
    } else if (type === 'internal') {
      if ((await checkPermission('sendToMember')) && canPrompt()) openTransfer(coinCode)
    } else if (coin && (await checkWithdrawal(coin)) && canPrompt())
      pages.open(routes.money.withdrawForm({ coinCode }))
  }

  return {
    rows,
    text: computed({ get: () => text.value, set: (input) => (text.value = filterCode(input)) }),
    isRising,
    load,
    checkedCoin,
    choose,
  }
}
