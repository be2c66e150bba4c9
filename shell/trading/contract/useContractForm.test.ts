import type { ContractStart } from '@common/backend/contracts'
import type { AmountUnit } from '@common/records/orders'
import { computed, effectScope, nextTick, shallowRef } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import type { Prices } from '../useTradedPair'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { market, trigger } from './entry'
import { useContractForm } from './useContractForm'

type Surroundings = Parameters<typeof useContractForm>[0]

let scope = effectScope()
const pair = shallowRef('BTC/USDT')
const terms = shallowRef<Partial<ContractStart>>()
const prices = shallowRef<Prices>()
const unit = shallowRef<AmountUnit>(1)
let form: ReturnType<typeof useContractForm>

beforeEach(() => {
  scope = effectScope()
  testShell()
  useUserStore().setQuonUserInfo({ id: 1 })
  pair.value = 'BTC/USDT'
  unit.value = 1
  terms.value = { shareNumber: 0.001, openFee: 0.0005, priceScale: 1 }
  prices.value = { last: 500, mark: 500 }
  const surroundings = {
    pair,
    unit,
    leverage: shallowRef(10),
    contract: { terms, prices, book: shallowRef(), priceScale: computed(() => 1) },
    account: { positions: shallowRef([]), figures: shallowRef({ balance: 10 }) },
    trial: { isTrial: shallowRef(false), worth: shallowRef(0) },
  }
  scope.run(() => (form = useContractForm(surroundings as unknown as Surroundings)))
})
afterEach(() => scope.stop())

test('a price that was typed outlives every new one, until another pair is chosen', () => {
  expect(form.price.value).toBe('500')
  form.price.value = '480'
  prices.value = { last: 510, mark: 510 }
  terms.value = { ...terms.value }
  expect(form.price.value).toBe('480')
  form.pickPrice('495.55')
  expect(form.price.value).toBe('495.5')

  prices.value = { last: 30, mark: 30 }
  pair.value = 'ETH/USDT'
  expect(form.price.value).toBe('30')
})

test('a share of what is possible follows the market price, a typed amount stays', () => {
  form.chooseKind(market)
  form.percent.value = 100
  expect(form.amount.value).toBe('199')
  prices.value = { last: 1000, mark: 1000 }
  expect(form.amount.value).toBe('99')
  form.amount.value = '99'
  prices.value = { last: 2000, mark: 2000 }
  expect([form.amount.value, form.percent.value]).toEqual(['99', 0])
})

test('a tapped price goes to the trigger, unless somebody is at the price of the order', () => {
  form.chooseKind(trigger)
  form.pickPrice('510')
  form.touch('price')
  form.pickPrice('505')
  expect(form.entry).toMatchObject({ triggerPrice: '510', price: '505' })
})

test.each([
  ['0.0377', '0.037', true],
  ['0.0004', '0.001', true],
  ['0.02', '0.02', false],
])('of %s coins whole contracts are left: %s', async (typed, left, isCut) => {
  unit.value = 2
  await nextTick()
  form.amount.value = typed
  form.cutToContracts()
  expect([form.amount.value, form.isCut.value]).toEqual([left, isCut])
})

test('what is typed is kept by who logs in, and lost with the unit that it was counted in or its owner', async () => {
  const user = useUserStore()
  form.amount.value = '5'
  unit.value = 3
  await nextTick()
  expect(form.amount.value).toBe('')
  form.amount.value = '20'
  user.setQuonUserInfo({})
  await nextTick()
  expect(form.amount.value).toBe('')
  form.amount.value = '30'
  user.setQuonUserInfo({ id: 2 })
  await nextTick()
  expect(form.amount.value).toBe('30')
})
