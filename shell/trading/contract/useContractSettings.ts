import { contracts, type ContractStart } from '@common/backend/contracts'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import type { PositionModel, PositionWallet } from '@common/records/orders'
import { routes } from '@common/routes'
import { pages } from '@kit'
import { computed, type Ref, shallowRef, watch } from 'vue'
import type { useContractAccount } from '../../positions/useContractAccount'
import { call } from '../../requests/exchange'
import { useUserStore } from '../../session/user'
import { openPopup } from '../../views/openPopup'
import { showOutcome } from '@common/async/outcome'
import { tradingPopups } from '../popups'

/** All positions share their margin (0), or each has its own (1). */
type MarginSharing = 0 | 1

const usualLeverage = 10

/** Leverage and margin mode of the contract on show. What the exchange has accepted counts from that moment on. */
export function useContractSettings(
  terms: Readonly<Ref<ContractStart | undefined>>,
  { settings, figures, positionModel, refresh }: ReturnType<typeof useContractAccount>,
) {
  const user = useUserStore()
  const member = () => user.quonUserInfo.id

  /**
   * As the account tells it, and before it does, as it was changed here. Nothing until a member's account is known: his
   * next order would change it for all that he has in this contract.
   */
  function setting<Value>(read: (settings: PositionWallet) => Value, ofGuests: Value) {
    const changed = shallowRef<Value>()
    const told = computed(() => settings.value && read(settings.value))
    watch([() => terms.value?.id, positionModel, member], () => (changed.value = undefined), {
      flush: 'sync',
    })
    watch([told, changed], () => told.value === changed.value && (changed.value = undefined))
    return {
      changed,
      told,
      value: computed(() => changed.value ?? told.value ?? (user.isLoggedIn ? undefined : ofGuests)),
    }
  }
  // A member who has never traded a contract may have none in it.
  const leverage = setting(({ usdtBuyLeverage }) => Number(usdtBuyLeverage) || usualLeverage, usualLeverage)
  const marginMode = setting<MarginSharing>(({ usdtPattern }) => (usdtPattern === 'CROSSED' ? 0 : 1), 0)

  const underWay = new Set<Promise<boolean>>()
  function track(change: Promise<boolean>): Promise<boolean> {
    underWay.add(change)
    return change.finally(() => underWay.delete(change))
  }

  /** Asks the member, then the exchange. */
  async function change<Value>(
    { changed, value }: ReturnType<typeof setting<Value>>,
    ask: (contract: ContractStart) => Promise<Value | undefined>,
    send: (of: { contractCoinId: number; positionModel: PositionModel }, to: Value) => Promise<Envelope>,
  ): Promise<void> {
    if (!user.isLoggedIn) return pages.open(routes.auth.login())
    const contract = terms.value
    if (!contract || value.value === undefined) return
    const holding = { contractCoinId: contract.id, positionModel: positionModel.value }
    const asker = member()
    const isHis = () => asker === member()
    const isOnShow = () =>
      isHis() && contract.id === terms.value?.id && holding.positionModel === positionModel.value
    const to = await ask(contract)
    if (to === undefined || !isHis()) return
    if (isOnShow() && to === value.value && !underWay.size) return

    await track(
      send(holding, to).then((answer) => {
        if (!succeeded(answer)) return showOutcome(answer)
        if (isOnShow()) changed.value = to
        return true
      }),
    )
    const known = settings.value
    await refresh()
    // What the account tells now is newer: an order that was on its way may have brought the old leverage back.
    if (isOnShow() && settings.value !== known && changed.value === to) changed.value = undefined
  }

  return {
    leverage: leverage.value,
    marginMode: marginMode.value,
    /** Waits for changes under way. Have all of them been accepted? */
    settled: async () => (await Promise.all(underWay)).every(Boolean),

    chooseLeverage: (price: string) =>
      change(
        leverage,
        async (contract) => {
          const chosen = await openPopup(tradingPopups.leverage, {
            symbolInfo: contract,
            assetsInfo: figures.value,
            symbolPrice: price,
            level: leverage.value.value,
            levelList: `1,${contract.maxLeverage}`,
          })
          return chosen === undefined ? undefined : Number(chosen)
        },
        (contract, to) => call(contracts.setLeverage, { ...contract, leverage: to, direction: 1 }),
      ),
    chooseMarginMode: () =>
      change(
        marginMode,
        () => openPopup(tradingPopups.marginMode, { type: marginMode.value.value }),
        (contract, to) => call(contracts.setMarginMode, { ...contract, targetPattern: to }),
      ),
  }
}
