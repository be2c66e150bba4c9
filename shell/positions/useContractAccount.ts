import { contracts } from '@common/backend/contracts'
import { isBareRecord, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { staleGuard } from '@common/async/staleGuard'
import {
  type ContractOrder,
  type PositionModel,
  type PositionWallet,
  contractsUnit,
} from '@common/records/orders'
import { bus } from '@kit'
import { computed, shallowReactive, shallowRef, toValue, watch, type MaybeRefOrGetter } from 'vue'
import { useFailures } from '@common/async/useFailures'
import { usePolling } from '@common/async/usePolling'
import { monotonicNow } from '@common/time/monotonicNow'
import { call } from '../requests/exchange'
import { useUserStore } from '../session/user'
import { useAmountUnitStore } from './amountUnit'
import { usePositionStore, useMarkPrices } from './positionStore'
import { useOrderUpdates } from './useOrderUpdates'

declare module '@kit/bus' {
  interface BusEvents {
    /** Positions were closed or orders cancelled. True for a trial position. */
    quon_check_positonModel: boolean | undefined
  }
}

const pollIntervalMs = 3000
const recentOrderMs = 5000
const maxOrders = 1000

/**
 * Normal positions (1) and positions paid by a trial coupon (2) are separate models. What the member holds selects
 * the first one; later only the user changes it, so that a form never switches to other funds by itself.
 */
export function useContractAccount(contractId: MaybeRefOrGetter<number | undefined>) {
  const user = useUserStore()
  const positionStore = usePositionStore()
  const amountUnit = useAmountUnitStore()
  const member = computed(() => user.quonUserInfo.id)

  const positionModel = shallowRef<PositionModel>(1)
  const isModelChosen = shallowRef(false)
  const hasTrial = shallowRef(false)
  let orderedAt = -Infinity
  const couponNo = shallowRef('')

  const settings = shallowReactive(new Map<string, PositionWallet>())
  const settingsKey = (model: PositionModel, contract: number | undefined) => `${model} ${contract}`
  const orders = shallowRef<readonly ContractOrder[]>([])
  const isLoaded = shallowRef(false)
  const failures = useFailures()
  const startRequest = staleGuard(() => [member.value, positionModel.value])

  async function loadAccount(): Promise<void> {
    const model = positionModel.value
    const contractCoinId = toValue(contractId)
    const isCurrent = startRequest()
    const applyUnit = amountUnit.trackRequest()
    const [positionsResult, ordersResult, contract] = await Promise.all([
      positionStore.load(model),
      call(contracts.current, { pageSize: maxOrders, positionModel: model }),
      contractCoinId && call(wallets.contractWallet, { contractCoinId, positionModel: model }),
    ])
    const openOrders = isBareRecord(ordersResult) ? ordersResult.content : undefined
    const isTrialFound = positionsResult === true && (hasTrialFunds() || (await hasTrialOrders(openOrders)))
    if (!isCurrent()) return

    if (contract && succeeded(contract) && contract.data) {
      settings.set(settingsKey(model, contractCoinId), contract.data)
      if (model === 1) applyUnit(contract.data.unitType)
    }
    if (openOrders) orders.value = model === 2 ? openOrders.map(inContracts) : openOrders
    if (positionsResult !== true) return failures.add(positionsResult)
    if (!openOrders) return failures.add(isBareRecord(ordersResult) ? undefined : ordersResult)
    failures.clear()
    isLoaded.value = true
    hasTrial.value = isTrialFound
    if (!isModelChosen.value) chooseFirstModel(openOrders)
  }

  function chooseFirstModel(openOrders: readonly ContractOrder[]): void {
    isModelChosen.value = true
    if (hasTrial.value && !openOrders.length && !hasMargin()) selectModel(2)
  }

  const hasTrialFunds = () => Number(positionStore.account()?.trialFeePosition) > 0
  const hasMargin = () => Number(positionStore.account()?.principalBalance) > 0

  /** With normal positions, orders of the trial model are only checked at first, and as long as there are some. */
  async function hasTrialOrders(openOrders: readonly ContractOrder[] | undefined): Promise<boolean> {
    if (positionModel.value === 2) return openOrders ? openOrders.length > 0 : hasTrial.value
    if (isModelChosen.value && !hasTrial.value) return false
    const response = await call(contracts.current, { pageSize: 1, positionModel: 2 })
    return isBareRecord(response) ? response.content.length > 0 : hasTrial.value
  }

  const { pollNow: refresh, restartPolling } = usePolling(loadAccount, () =>
    member.value ? pollIntervalMs : undefined,
  )

  function selectModel(model: PositionModel): void {
    isModelChosen.value = true
    if (model === 1) couponNo.value = ''
    positionModel.value = model
  }

  function clear(): void {
    orders.value = []
    isLoaded.value = false
    failures.clear()
  }

  watch(positionModel, clear, { flush: 'sync' })
  watch(
    member,
    () => {
      clear()
      settings.clear()
      hasTrial.value = isModelChosen.value = false
      positionModel.value = 1
      couponNo.value = ''
    },
    { flush: 'sync' },
  )
  watch([positionModel, () => toValue(contractId)], restartPolling)

  useOrderUpdates('contract', () => void refresh())
  useMarkPrices()

  bus.on('quon_check_positonModel', () => void refresh())

  return {
    balances: computed(positionStore.account),
    /** Leverage and margin mode of the current pair. */
    settings: computed(() => settings.get(settingsKey(positionModel.value, toValue(contractId)))),
    /** Of all pairs, newest first. See `useLivePosition` for live prices. */
    positions: computed(() => positionStore.entries(positionModel.value) ?? []),
    arePositionsLoaded: computed(() => positionStore.entries(positionModel.value) !== undefined),
    orders,
    load: failures.toLoadState(() => isLoaded.value || !member.value, refresh),

    positionModel,
    markOrdered: () => void (orderedAt = monotonicNow()),
    /** A new position probably comes from an order that the user has just placed. */
    hasJustOrdered: () => monotonicNow() - orderedAt < recentOrderMs,
    hasTrial,
    couponNo,
    selectModel,
    /** Resolves when the data includes everything up to now, such as an order that was just placed. */
    refresh,
  }
}

const inContracts = (order: ContractOrder): ContractOrder => ({ ...order, unitType: contractsUnit })
