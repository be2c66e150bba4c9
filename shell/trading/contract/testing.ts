/*
 * Builds the contract form on plain refs in place of the market, account and trial sources. The
 * refs are returned next to the form and are the very ones it reads, so a test changes live data
 * by assigning to them. Create it inside an effect scope and stop that scope, or the form's
 * watchers outlive the test.
 */
import type { ContractStart } from '@common/backend/contracts'
import type { AmountUnit } from '@common/records/orders'
import { computed, shallowRef } from 'vue'
import type { Book } from '../../pair/orderBook'
import type { Prices } from '../useTradedPair'
import { useContractForm } from './useContractForm'

type Dependencies = Parameters<typeof useContractForm>[0]

/** Creates the form of a user with 10 USDT, for a contract of 0.001 BTC at 500 with 10x leverage. */
export function createTestForm() {
  const pair = shallowRef('BTC/USDT')
  const unit = shallowRef<AmountUnit>(1)
  const terms = shallowRef<Partial<ContractStart>>({
    id: 7,
    symbol: 'BTC/USDT',
    shareNumber: 0.001,
    openFee: 0.0005,
    priceScale: 1,
  })
  const prices = shallowRef<Prices>({ last: 500, mark: 500 })
  const dependencies = {
    pair,
    leverage: shallowRef<number | undefined>(10),
    contract: {
      terms,
      prices,
      loadedPrices: shallowRef(),
      isCurrent: shallowRef(true),
      book: shallowRef<Book>(),
      priceScale: computed(() => 1),
      isOpen: shallowRef(true),
    },
    account: {
      markOrdered() {},
      positions: shallowRef<object[]>([]),
      arePositionsLoaded: shallowRef(true),
      balances: shallowRef<{ balance: number } | undefined>({ balance: 10 }),
      positionModel: shallowRef(1),
      couponNo: shallowRef(''),
      refresh: async () => {},
    },
    trial: { isTrial: shallowRef(false), couponValue: shallowRef(0), useNext() {}, load() {} },
  }
  // The cast hides differences from the real types. A member that the form starts to read must be
  // added above by hand, as the compiler won't ask for it.
  const form = useContractForm({ ...dependencies, unit } as unknown as Dependencies)
  return { ...dependencies, pair, unit, terms, prices, form }
}
