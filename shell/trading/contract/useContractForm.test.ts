import { effectScope, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { market, trigger } from './entry'
import { formForTests } from './testing'

let scope = effectScope()
let desk: ReturnType<typeof formForTests>

beforeEach(() => {
  testShell()
  useUserStore().setQuonUserInfo({ id: 1 })
  scope = effectScope()
  scope.run(() => (desk = formForTests()))
})
afterEach(() => scope.stop())

test('a price that was typed outlives every new one, until another pair is chosen', () => {
  const { form, prices, terms, pair } = desk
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
  const { form, prices } = desk
  form.chooseKind(market)
  form.percent.value = 100
  expect(form.amount.value).toBe('199')
  prices.value = { last: 1000, mark: 1000 }
  expect(form.amount.value).toBe('99')
  form.amount.value = '99'
  prices.value = { last: 2000, mark: 2000 }
  expect([form.amount.value, form.percent.value]).toEqual(['99', 0])
})

test('a contract that nobody has traded yet can be ordered at a price that is typed', () => {
  const { form, prices } = desk
  prices.value = {} as typeof prices.value
  form.price.value = '480'
  expect(form.summary.value?.BUY.price.toFixed()).toBe('480')
})

test('nothing can be ordered before the leverage is known: an order would change it', () => {
  const { form, leverage } = desk
  leverage.value = undefined
  expect(form.summary.value).toBeUndefined()
})

test('an account that nobody has told of isn’t empty: nothing is opened from it, but all can be closed', () => {
  const { form, account, leverage } = desk
  account.figures.value = undefined
  expect(form.summary.value).toBeUndefined()
  leverage.value = undefined
  form.chooseMode(true)
  expect(form.summary.value).toBeDefined()
  account.arePositionsKnown.value = false
  expect(form.summary.value).toBeUndefined()
})

test('a tapped price goes to the trigger, unless somebody is at the price of the order', () => {
  const { form } = desk
  form.chooseKind(trigger)
  form.pickPrice('510')
  form.touch('price')
  form.pickPrice('505')
  expect(form.entry).toMatchObject({ triggerPrice: '510', price: '505' })
})

test('the price of a stop is the one that wakes it, until somebody types another', () => {
  const { form, prices } = desk
  const seen = () => form.price.value
  form.chooseKind(trigger)
  expect([seen(), form.canTakeBest.value]).toEqual(['', false])
  form.entry.triggerPrice = '490'
  prices.value = { last: 510, mark: 510 }
  expect(seen()).toBe('490')
  form.chooseMode(true)
  expect([form.closesAbout.value, seen()]).toEqual([true, '490'])
  form.price.value = '485'
  expect(form.closesAbout.value).toBe(false)
  form.entry.triggerPrice = '489'
  expect(seen()).toBe('485')
})

test('nothing is reckoned with the price of an earlier visit', async () => {
  const { form, contract, prices } = desk
  contract.isCurrent.value = false
  form.chooseKind(market)
  form.chooseKind(1)
  expect([form.price.value, form.summary.value]).toEqual(['', undefined])
  prices.value = { last: 510, mark: 510 }
  contract.isCurrent.value = true
  await nextTick()
  expect([form.price.value, form.summary.value?.BUY.price.toString()]).toEqual(['510', '510'])
})

test.each([
  ['0.0377', '0.001'],
  ['0.0004', '0.001'],
  ['0.02', undefined],
])('%s coins stay as they were typed, whether they make whole contracts or not', async (typed, step) => {
  const { form, unit } = desk
  unit.value = 2
  await nextTick()
  form.amount.value = typed
  expect([form.amount.value, form.step.value]).toEqual([typed, step])
})

test('what is typed is lost with the unit that it was counted in, and with its owner', async () => {
  const { form, unit } = desk
  form.amount.value = '5'
  unit.value = 3
  await nextTick()
  expect(form.amount.value).toBe('')
  form.amount.value = '20'
  form.price.value = '480'
  useUserStore().setQuonUserInfo({ id: 2 })
  await nextTick()
  expect([form.amount.value, form.price.value]).toEqual(['', '500'])
})
