import { contracts } from '@common/backend/contracts'
import { isRecord, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { staleGuard } from '@common/async/staleGuard'
import type { ContractOrder, PositionModel, PositionWallet } from '@common/records/orders'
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
    /** Positions were closed or orders cancelled; was it a trial position? */
    quon_check_positonModel: boolean | undefined
  }
}

const pause = 3000
const everyOrder = 1000

/**
 * The member's contract account for as long as the page lives: its figures, orders and positions, asked for every three
 * seconds while the page is shown, and at once when the exchange tells of a change. Guests have none.
 *
 * Normal positions and those that a trial coupon pays for are two books: `positionModel` says which one is open. The first
 * is chosen by what the member holds. From then on he alone turns to the other one: a form never changes whose money it
 * spends.
 */
export function useContractAccount(
  /** Of the pair on show, whose leverage and margin mode `settings` tells. */
  contractId: MaybeRefOrGetter<number | undefined>,
) {
  const user = useUserStore()
  const holdings = usePositionStore()
  const amountUnit = useAmountUnitStore()
  const member = computed(() => user.quonUserInfo.id)

  const positionModel = shallowRef<PositionModel>(1)
  const isDecided = shallowRef(false)
  const holdsTrial = shallowRef(false)
  /** When the member has last placed an order to open a position. */
  let orderedAt = -Infinity
  const couponNo = shallowRef('')

  /** Of each contract in each book, as they were told last. */
  const settings = shallowReactive(new Map<string, PositionWallet>())
  const settingsKey = (model: PositionModel, contract: number | undefined) => `${model} ${contract}`
  const orders = shallowRef<readonly ContractOrder[]>([])
  const isLoaded = shallowRef(false)
  const failures = useFailures()
  const next = staleGuard(() => [member.value, positionModel.value])

  async function ask(): Promise<void> {
    const model = positionModel.value
    const contractCoinId = toValue(contractId)
    const isWanted = next()
    const learnUnit = amountUnit.listen()
    const [held, open, contract] = await Promise.all([
      holdings.load(model),
      call(contracts.current, { pageSize: everyOrder, positionModel: model }),
      contractCoinId && call(wallets.contractAssetsDetail, { contractCoinId, positionModel: model }),
    ])
    const openOrders = isRecord(open) ? open.content : undefined
    const hasTrial = held === true && (hasTrialFunds() || (await hasTrialOrders(openOrders)))
    if (!isWanted()) return

    if (contract && succeeded(contract) && contract.data) {
      settings.set(settingsKey(model, contractCoinId), contract.data)
      if (model === 1) learnUnit(contract.data.unitType)
    }
    if (openOrders) orders.value = model === 2 ? openOrders.map(inContracts) : openOrders
    if (held !== true) return failures.add(held)
    if (!openOrders) return failures.add(isRecord(open) ? undefined : open)
    failures.clear()
    isLoaded.value = true
    holdsTrial.value = hasTrial
    if (isDecided.value) return
    isDecided.value = true
    if (hasTrial && !openOrders.length && !hasMargin()) trade(2)
  }

  const hasTrialFunds = () => Number(holdings.account()?.trialFeePosition) > 0
  const hasMargin = () => Number(holdings.account()?.principalBalance) > 0

  /** In the normal book they are looked for once, and then until they are gone: new ones are placed in the other. */
  async function hasTrialOrders(open: readonly ContractOrder[] | undefined): Promise<boolean> {
    if (positionModel.value === 2) return open ? open.length > 0 : holdsTrial.value
    if (isDecided.value && !holdsTrial.value) return false
    const answer = await call(contracts.current, { pageSize: 1, positionModel: 2 })
    return isRecord(answer) ? answer.content.length > 0 : holdsTrial.value
  }

  const { askNow: refresh, askAfresh } = usePolling(ask, () => (member.value ? pause : undefined))

  function trade(model: PositionModel): void {
    isDecided.value = true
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
      holdsTrial.value = isDecided.value = false
      positionModel.value = 1
      couponNo.value = ''
    },
    { flush: 'sync' },
  )
  watch([positionModel, () => toValue(contractId)], askAfresh)

  useOrderUpdates('contract', () => void refresh())
  useMarkPrices()

  bus.on('quon_check_positonModel', () => void refresh())

  return {
    /** Balances of the account, in USDT. Nothing until they are known. */
    figures: computed(holdings.account),
    /** Leverage and margin mode of the pair on show. Nothing until they are known. */
    settings: computed(() => settings.get(settingsKey(positionModel.value, toValue(contractId)))),
    /** Of all pairs, newest first. `useLivePosition` shows one with every tick. */
    positions: computed(() => holdings.entries(positionModel.value) ?? []),
    /** Or are there none only as long as nobody has told them? */
    arePositionsKnown: computed(() => holdings.entries(positionModel.value) !== undefined),
    orders,
    /** What `NoRows` says as long as there are neither positions nor orders. */
    load: failures.asLoad(() => isLoaded.value || !member.value, refresh),

    positionModel,
    hasOrdered: () => void (orderedAt = monotonicNow()),
    /** Is what comes up now what he has just ordered? */
    isOrdering: () => monotonicNow() - orderedAt < 5000,
    /** Has the member a reason to look at the trial book? */
    holdsTrial,
    /** The trial coupon that pays for new positions. */
    couponNo,
    trade,
    /** Settles once everything is as the exchange has it now: right after an order, with that order. */
    refresh,
  }
}

const inContracts = (order: ContractOrder): ContractOrder => ({ ...order, unitType: 1 })
