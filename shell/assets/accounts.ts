/*
 * Holds a member's spot, contract and earnings accounts and turns them into totals in the user's
 * currency. `refresh` requests the accounts, prices and rate side by side and assigns the results
 * together. Current totals are computed from these, and a part that is still unknown falls back to
 * the total stored for the same member and currency. A watcher stores the known totals, so that
 * the next start has something to show before the first answer. A change of member clears the
 * accounts at once and voids the loads under way.
 */
import { memberStorage, type StoredValue } from '@common/runtime/deviceStorage'
import { earn as earnProducts } from '@common/backend/earn'
import { allOf, type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { staleGuard } from '@common/async/staleGuard'
import { toDecimal, Decimal } from '@common/numbers/decimal'
import type { EarnIncome } from '@common/records/earn'
import type { SpotWallet, SwapWallet } from '@common/records/wallets'
import { monotonicNow } from '@common/time/monotonicNow'
import { bus } from '@kit'
import { defineStore } from 'pinia'
import { computed, shallowRef, watch } from 'vue'
import { useSymbolStore } from '../markets/symbol'
import { call } from '../requests/exchange'
import { useFiatStore } from '../session/fiat'
import { useRootStore } from '../session/root'
import { useUserStore } from '../session/user'
import { holdingsOf, pricesFrom, totalWorth, type Prices } from './holdings'

/** In the user's currency; `undefined` until known. */
export interface Totals {
  cash?: Decimal
  contract?: Decimal
  financial?: Decimal
}

/** The exchange returns no record for an empty account. */
const emptyContractAccount: SwapWallet = {
  balance: 0,
  usdtBalance: 0,
  realBalance: 0,
  frozenBalance: 0,
  principalBalance: 0,
  totalProfitAndLoss: 0,
  crossPrincipalBalance: 0,
  crossProfitAndLoss: 0,
  equity: 0,
  generalLedgerBonus: 0,
  trialFeePosition: 0,
  coinUnit: 'USDT',
}
const priceMaxAgeMs = 45_000

const noEarnings: EarnIncome = { walletTotal: 0, incomeTotal: 0, incomeYesterday: 0 }

export const useAccounts = defineStore('accounts', () => {
  const root = useRootStore()
  const user = useUserStore()
  const fiat = useFiatStore()
  const symbols = useSymbolStore()
  const member = computed(() => user.quonUserInfo.uid)

  const spot = shallowRef<readonly SpotWallet[]>()
  const contract = shallowRef<SwapWallet>()
  const earn = shallowRef<EarnIncome>()
  const prices = shallowRef<Prices>()

  const holdings = computed(() => spot.value && holdingsOf(spot.value, prices.value))

  // Cash and contract were converted before they were stored, so they only count in their own
  // currency. Earnings are stored as the exchange's record and converted here: a `walletTotal` of
  // 10 at a stored rate of 7 gives 70.
  const storedTotals = computed<Totals>(() => {
    if (!member.value) return {}
    const storage = memberStorage({ uid: member.value })
    if (storage.totalsCurrency.get() !== root.quonCurrency) return {}
    const rate = toDecimal(storage.totalsRate.get())
    return {
      cash: toDecimal(storage.spotTotal.get()),
      contract: toDecimal(storage.contractTotal.get()),
      financial: rate && toDecimal(storage.earnings.get()?.walletTotal)?.times(rate),
    }
  })

  // Without a rate no part is known. Cash needs prices too, because `totalWorth` counts a coin
  // without a price as nothing and would give a sum that is too low.
  const currentTotals = computed<Totals>(() => {
    const rate = fiat.rate
    if (!rate) return {}
    return {
      cash: holdings.value && prices.value && totalWorth(holdings.value).times(rate),
      contract: toDecimal(contract.value?.equity)?.times(rate).toDecimalPlaces(2),
      financial: toDecimal(earn.value?.walletTotal)?.times(rate),
    }
  })

  // Falls back part by part: if only the contract account fails to load, its stored total stands
  // beside the new ones of the others.
  const totals = computed<Totals>(() => ({
    cash: currentTotals.value.cash ?? storedTotals.value.cash,
    contract: currentTotals.value.contract ?? storedTotals.value.contract,
    financial: currentTotals.value.financial ?? storedTotals.value.financial,
  }))

  const all = computed(() => {
    const { cash, contract, financial } = totals.value
    // A Decimal is an object and so truthy even at zero; only an unknown part stops the sum. A
    // negative sum is shown as zero: 10 − 30 + 5 gives 0, not −15.
    return cash && contract && financial && Decimal.max(0, cash.plus(contract).plus(financial))
  })

  // Sync, so that the former member's amounts are gone before the totals are computed or stored
  // under the new uid. Prices stay, as they are the same for everyone.
  watch(
    member,
    () => {
      spot.value = contract.value = earn.value = undefined
    },
    { flush: 'sync' },
  )

  function saveTotals(): void {
    if (!member.value || !fiat.rate) return
    const storage = memberStorage({ uid: member.value })
    const { cash, contract, financial } = currentTotals.value
    // Must be read before the currency is stored below, or it would always match.
    const isSameCurrency = storage.totalsCurrency.get() === root.quonCurrency
    // An unknown amount leaves the stored one in place, unless that is in another currency: then
    // it is removed, as it would be read as an amount in the new one.
    const save = <Value>(entry: StoredValue<Value>, value?: Value) => {
      if (value !== undefined) entry.set(value)
      else if (!isSameCurrency) entry.remove()
    }
    save(storage.totalsCurrency, root.quonCurrency)
    save(storage.totalsRate, String(fiat.rate))
    save(storage.spotTotal, cash?.toString())
    save(storage.contractTotal, contract?.toString())
    save(storage.earnings, financial && earn.value)
    save(storage.total, all.value?.toString())
  }

  watch([currentTotals, all], saveTotals)

  const startRequest = staleGuard(() => member.value)
  let pricedAt = -Infinity

  /**
   * Changes all accounts at once, so that the total doesn't change twice. Resolves with true or the failed response.
   * Cached prices are used unless `anew` is set.
   */
  async function refresh({ anew = false } = {}): Promise<boolean | Envelope> {
    if (!member.value) return false
    const isCurrent = startRequest()
    const needsPrices = anew || !prices.value || monotonicNow() - pricedAt > priceMaxAgeMs
    // Set when the request starts, so that another refresh in the meantime doesn't count the
    // prices at hand as too old and request them again.
    if (needsPrices) pricedAt = monotonicNow()
    const [spotAnswer, contractAnswer, earnAnswer] = await Promise.all([
      call(wallets.assets),
      call(wallets.swapWallet),
      call(earnProducts.income),
      needsPrices && symbols.getSpot(),
      fiat.refresh(),
    ])
    // Checked after the last `await`, so the assignments below can't be interrupted by a change of
    // member.
    if (!isCurrent()) return false
    // Prices come from the symbol store's list, whether or not it was requested this time. An
    // empty list leaves the former prices.
    if (symbols.spotList.length) prices.value = pricesFrom(symbols.spotList)
    // Success without data means an empty account, which is known and counts as zero. A failed
    // answer leaves the last data.
    if (succeeded(spotAnswer)) spot.value = spotAnswer.data ?? []
    if (succeeded(contractAnswer)) contract.value = contractAnswer.data ?? emptyContractAccount
    if (succeeded(earnAnswer)) earn.value = earnAnswer.data ?? noEarnings
    // Only the three accounts decide the result; missing prices or rates don't make it a failure.
    return allOf([spotAnswer, contractAnswer, earnAnswer])
  }

  bus.on('money_moved', () => void refresh())

  return { holdings, contract, earn, totals, all, refresh }
})
