import type { ContractStart } from '@common/backend/contracts'
import type { AmountUnit } from '@common/records/orders'
import { computed, shallowRef } from 'vue'
import type { Book } from '../../pair/orderBook'
import type { Prices } from '../useTradedPair'
import { useContractForm } from './useContractForm'

type Surroundings = Parameters<typeof useContractForm>[0]

/** The form of a trader with 10 USDT, on a contract of 0.001 BTC at 500 with ten times leverage. */
export function formForTests() {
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
  const surroundings = {
    pair,
    leverage: shallowRef<number | undefined>(10),
    contract: {
      terms,
      prices,
      asked: shallowRef(),
      isCurrent: shallowRef(true),
      book: shallowRef<Book>(),
      priceScale: computed(() => 1),
      isOpen: shallowRef(true),
    },
    account: {
      hasOrdered() {},
      positions: shallowRef<object[]>([]),
      arePositionsKnown: shallowRef(true),
      figures: shallowRef<{ balance: number } | undefined>({ balance: 10 }),
      positionModel: shallowRef(1),
      couponNo: shallowRef(''),
      refresh: async () => {},
    },
    trial: { isTrial: shallowRef(false), worth: shallowRef(0), useNext() {}, load() {} },
  }
  const form = useContractForm({ ...surroundings, unit } as unknown as Surroundings)
  return { ...surroundings, pair, unit, terms, prices, form }
}
