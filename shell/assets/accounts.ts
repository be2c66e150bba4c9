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
import { holdingsOf, pricesFrom, sumOf, type Prices } from './holdings'

/** What each account is worth, in the user's currency. Nothing for one that isn't known. */
export interface Totals {
  cash?: Decimal
  contract?: Decimal
  financial?: Decimal
}

/** An empty answer is an empty account. */
const noContracts: SwapWallet = {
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
/** In ms. */
const priceLife = 45_000

const noEarnings: EarnIncome = { walletTotal: 0, incomeTotal: 0, incomeYesterday: 0 }

/**
 * What the member owns, as the exchange has last told it. Screens show it at once and then bring it up to date; it goes
 * with the member.
 */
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

  /** From the last visit, as long as the currency is the same. */
  const remembered = computed<Totals>(() => {
    if (!member.value) return {}
    const last = memberStorage({ uid: member.value })
    if (last.totalsCurrency.get() !== root.quonCurrency) return {}
    const rate = toDecimal(last.totalsRate.get())
    return {
      cash: toDecimal(last.spotTotal.get()),
      contract: toDecimal(last.contractTotal.get()),
      financial: rate && toDecimal(last.earnings.get()?.walletTotal)?.times(rate),
    }
  })

  const known = computed<Totals>(() => {
    const rate = fiat.rate
    if (!rate) return {}
    return {
      cash: holdings.value && prices.value && sumOf(holdings.value).times(rate),
      contract: toDecimal(contract.value?.equity)?.times(rate).toDecimalPlaces(2),
      financial: toDecimal(earn.value?.walletTotal)?.times(rate),
    }
  })

  const totals = computed<Totals>(() => ({
    cash: known.value.cash ?? remembered.value.cash,
    contract: known.value.contract ?? remembered.value.contract,
    financial: known.value.financial ?? remembered.value.financial,
  }))

  /** All accounts together; nothing while one of them isn't known. */
  const all = computed(() => {
    const { cash, contract, financial } = totals.value
    return cash && contract && financial && Decimal.max(0, cash.plus(contract).plus(financial))
  })

  watch(
    member,
    () => {
      spot.value = contract.value = earn.value = undefined
    },
    { flush: 'sync' },
  )

  function remember(): void {
    if (!member.value || !fiat.rate) return
    const last = memberStorage({ uid: member.value })
    const { cash, contract, financial } = known.value
    const isSameCurrency = last.totalsCurrency.get() === root.quonCurrency
    const remember = <Value>(thing: StoredValue<Value>, value?: Value) => {
      if (value !== undefined) thing.set(value)
      else if (!isSameCurrency) thing.forget()
    }
    remember(last.totalsCurrency, root.quonCurrency)
    remember(last.totalsRate, String(fiat.rate))
    remember(last.spotTotal, cash?.toString())
    remember(last.contractTotal, contract?.toString())
    remember(last.earnings, financial && earn.value)
    remember(last.total, all.value?.toString())
  }

  watch([known, all], remember)

  const next = staleGuard(() => member.value)
  let pricedAt = -Infinity

  /**
   * Brings all up to date at once, so that no total changes twice. What can't be had stays as it was; then it tells why.
   * Prices are by far the most of it: some time old they are good enough for totals, and where prices are on show they move
   * on anyway. A caller that wants to have them all `anew` says so.
   */
  async function refresh({ anew = false } = {}): Promise<boolean | Envelope> {
    if (!member.value) return false
    const isWanted = next()
    const needsPrices = anew || !prices.value || monotonicNow() - pricedAt > priceLife
    if (needsPrices) pricedAt = monotonicNow()
    const [inSpot, inContracts, inEarn] = await Promise.all([
      call(wallets.assets),
      call(wallets.swapWallet),
      call(earnProducts.income),
      needsPrices && symbols.getSpot(),
      fiat.refresh(),
    ])
    if (!isWanted()) return false
    if (symbols.spotList.length) prices.value = pricesFrom(symbols.spotList)
    if (succeeded(inSpot)) spot.value = inSpot.data ?? []
    if (succeeded(inContracts)) contract.value = inContracts.data ?? noContracts
    if (succeeded(inEarn)) earn.value = inEarn.data ?? noEarnings
    return allOf([inSpot, inContracts, inEarn])
  }

  bus.on('money_moved', () => void refresh())

  return { holdings, contract, earn, totals, all, refresh }
})
