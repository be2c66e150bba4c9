/*
 * Provides a contract's leverage and margin mode together with the actions that change them. Both
 * settings share one mechanism: the account's value is shown unless an accepted change is laid
 * over it, and a change goes from the popup to the request and then to a refresh of the account.
 * The requests under way are kept in one set, so callers can wait for both kinds at once.
 */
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

/** Cross margin (0) or isolated margin (1). */
type MarginModeCode = 0 | 1

const defaultLeverage = 10

export function useContractSettings(
  terms: Readonly<Ref<ContractStart | undefined>>,
  { settings, balances, positionModel, refresh }: ReturnType<typeof useContractAccount>,
) {
  const user = useUserStore()
  const member = () => user.quonUserInfo.id

  /**
   * The account's value, or a change that the exchange has accepted but the account doesn't show yet. `undefined` until a
   * member's account is known, as an order would overwrite its setting.
   */
  function setting<Value>(read: (settings: PositionWallet) => Value, guestValue: Value) {
    const changed = shallowRef<Value>()
    const accountValue = computed(() => settings.value && read(settings.value))
    // An accepted change belongs to one contract, position model and member. Sync flush drops it
    // at once, so nobody reads it for the next contract, even in the same tick.
    watch([() => terms.value?.id, positionModel, member], () => (changed.value = undefined), {
      flush: 'sync',
    })
    // Once the account reports the accepted value, the override goes. Accepted 30 over an account
    // at 20 shows 30; after the account reaches 30, a later 25 is shown as 25.
    watch([accountValue, changed], () => accountValue.value === changed.value && (changed.value = undefined))
    // Margin mode 0 is a real value, so the fallback goes by undefined and not by falsiness.
    return {
      changed,
      accountValue,
      current: computed(
        () => changed.value ?? accountValue.value ?? (user.isLoggedIn ? undefined : guestValue),
      ),
    }
  }
  // New members have no leverage in their account yet.
  const leverage = setting(
    ({ usdtBuyLeverage }) => Number(usdtBuyLeverage) || defaultLeverage,
    defaultLeverage,
  )
  const marginMode = setting<MarginModeCode>(({ usdtPattern }) => (usdtPattern === 'CROSSED' ? 0 : 1), 0)

  const pendingChanges = new Set<Promise<boolean>>()
  // Holds a change from sending to its result; an open popup doesn't count as pending.
  function track(change: Promise<boolean>): Promise<boolean> {
    pendingChanges.add(change)
    return change.finally(() => pendingChanges.delete(change))
  }

  async function change<Value>(
    { changed, current }: ReturnType<typeof setting<Value>>,
    selectValue: (contract: ContractStart) => Promise<Value | undefined>,
    send: (
      target: { contractCoinId: number; positionModel: PositionModel },
      newValue: Value,
    ) => Promise<Envelope>,
  ): Promise<void> {
    if (!user.isLoggedIn) return pages.open(routes.auth.login())
    const contract = terms.value
    if (!contract || current.value === undefined) return
    // Fixed before the popup opens, so the request names the contract and position model the
    // choice was made for, whatever is selected afterwards.
    const target = { contractCoinId: contract.id, positionModel: positionModel.value }
    const startedBy = member()
    const isStillSelected = () =>
      startedBy === member() &&
      contract.id === terms.value?.id &&
      target.positionModel === positionModel.value
    const newValue = await selectValue(contract)
    if (newValue === undefined) return
    // With a change under way, current may still show the old value: choosing 20 while 20 is shown
    // and 30 is pending must be sent, or 30 would win.
    if (isStillSelected() && newValue === current.value && !pendingChanges.size) return

    await track(
      send(target, newValue).then((response) => {
        if (!succeeded(response)) return showOutcome(response)
        // A confirmation that comes after the contract, model or member has changed must not mark
        // the new selection.
        if (isStillSelected()) changed.value = newValue
        return true
      }),
    )
    const settingsBefore = settings.value
    await refresh()
    // The refreshed account is newer: another order may have restored the old leverage.
    if (isStillSelected() && settings.value !== settingsBefore && changed.value === newValue)
      changed.value = undefined
  }

  return {
    leverage: leverage.current,
    marginMode: marginMode.current,
    /** Resolves once no change is pending, with whether all were accepted. */
    waitForChanges: async () => (await Promise.all(pendingChanges)).every(Boolean),

    chooseLeverage: (price: string) =>
      change(
        leverage,
        async (contract) => {
          const selected = await openPopup(tradingPopups.leverage, {
            symbolInfo: contract,
            assetsInfo: balances.value,
            symbolPrice: price,
            level: leverage.current.value,
            levelList: `1,${contract.maxLeverage}`,
          })
          return selected === undefined ? undefined : Number(selected)
        },
        (contract, newValue) =>
          call(contracts.setLeverage, { ...contract, leverage: newValue, direction: 1 }),
      ),
    chooseMarginMode: () =>
      change(
        marginMode,
        () => openPopup(tradingPopups.marginMode, { type: marginMode.current.value }),
        (contract, newValue) => call(contracts.setMarginMode, { ...contract, targetPattern: newValue }),
      ),
  }
}
