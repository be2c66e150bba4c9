import { earn as earnProducts } from '@common/backend/earn'
import { allOf, type Envelope, succeeded } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { parseRecord } from '@common/records/json'
import { latest } from '@common/asking/latest'
import { amountOf, Decimal } from '@common/numbers/decimal'
import type { EarnIncome } from '@common/records/earn'
import type { SpotWallet, SwapWallet } from '@common/records/wallets'
import { bus, phone } from '@kit'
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

/** Where the last known totals of a member lie, so that the next visit begins with them. */
const keysOf = (uid: string) => ({
  rate: `USER_CURRENCY_ASSETS_${uid}`,
  cash: `USER_SPOT_ASSETS_${uid}`,
  contract: `USER_SWAP_ASSETS_${uid}`,
  financial: `USER_FINANCIAL_ASSETS_${uid}`,
  all: `USER_TOTAL_ASSETS_${uid}`,
  /** The currency that all of them are in. */
  currency: `USER_ASSETS_CODE_${uid}`,
})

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
    const keys = keysOf(member.value)
    const { storage } = phone
    if (storage.get(keys.currency) !== root.quonCurrency) return {}
    const rate = amountOf(storage.get(keys.rate))
    return {
      cash: amountOf(storage.get(keys.cash)),
      contract: amountOf(storage.get(keys.contract)),
      financial:
        rate && amountOf(parseRecord<EarnIncome>(storage.get(keys.financial))?.walletTotal)?.times(rate),
    }
  })

  const known = computed<Totals>(() => {
    const rate = fiat.rate
    if (!rate) return {}
    return {
      cash: holdings.value && prices.value && sumOf(holdings.value).times(rate),
      contract: amountOf(contract.value?.equity)?.times(rate).toDecimalPlaces(2),
      financial: amountOf(earn.value?.walletTotal)?.times(rate),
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
    const keys = keysOf(member.value)
    const { cash, contract, financial } = known.value
    const isSameCurrency = phone.storage.get(keys.currency) === root.quonCurrency
    const keep = (key: string, value?: string) => {
      if (value !== undefined) phone.storage.set(key, value)
      else if (!isSameCurrency) phone.storage.remove(key)
    }
    keep(keys.currency, root.quonCurrency)
    keep(keys.rate, String(fiat.rate))
    keep(keys.cash, cash?.toString())
    keep(keys.contract, contract?.toString())
    keep(keys.financial, financial && JSON.stringify(earn.value))
    keep(keys.all, all.value?.toString())
  }

  watch([known, all], remember)

  const next = latest(() => member.value)

  /**
   * Brings all up to date at once, so that no total changes twice. What can't be had stays as it was; then it tells why.
   * Prices are by far the most of it, and needn't be asked for every time.
   */
  async function refresh({ keepsPrices = false } = {}): Promise<boolean | Envelope> {
    if (!member.value) return false
    const isWanted = next()
    const [inSpot, inContracts, inEarn] = await Promise.all([
      call(wallets.assets),
      call(wallets.swapWallet),
      call(earnProducts.income),
      (keepsPrices && prices.value) || symbols.getSpot(),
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
