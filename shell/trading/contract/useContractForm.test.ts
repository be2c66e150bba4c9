/*
 * Drives the contract form as a user and the market would, by assigning to the refs of
 * `createTestForm` and reading the form's fields and summary. A contract is worth 0.5 USDT at
 * first and the balance is 10 USDT, hence 199 contracts at full size. Watchers that aren't
 * synchronous need a `nextTick` before their effect can be read.
 */
import { effectScope, nextTick } from 'vue'
import { afterEach, beforeEach, expect, test } from 'vitest'
import { useUserStore } from '../../session/user'
import { testShell } from '../../testing'
import { marketOrder, triggerOrder } from '../order'
import { createTestForm } from './testing'

let scope = effectScope()
let setup: ReturnType<typeof createTestForm>

beforeEach(() => {
  testShell()
  // The balance counts only for a logged-in user. Without one the funds would be 0, and so would
  // the expected amounts.
  useUserStore().setQuonUserInfo({ id: 1 })
  scope = effectScope()
  scope.run(() => (setup = createTestForm()))
})
// Ends the watchers of the form, so that they don't react during the next test.
afterEach(() => scope.stop())

test('keeps an entered price until another pair is selected', () => {
  const { form, prices, terms, pair } = setup
  expect(form.price.value).toBe('500')
  form.price.value = '480'
  prices.value = { last: 510, mark: 510 }
  terms.value = { ...terms.value }
  expect(form.price.value).toBe('480')
  form.pickPrice('495.55')
  expect(form.price.value).toBe('495.5')

  prices.value = { last: 30, mark: 30 }
  // The reset for another pair is synchronous, so the new price shows without waiting.
  pair.value = 'ETH/USDT'
  expect(form.price.value).toBe('30')
})

test('suggests no other price while the price field is focused', async () => {
  const { form, prices, terms } = setup
  form.priceListeners.focus()
  prices.value = { last: 510, mark: 510 }
  terms.value = { ...terms.value }
  await nextTick()
  expect(form.price.value).toBe('500')
  form.priceListeners.blur()
  terms.value = { ...terms.value }
  await nextTick()
  expect(form.price.value).toBe('510')
})

test('updates a percentage with the market price, but keeps an entered amount', () => {
  const { form, prices } = setup
  form.selectKind(marketOrder)
  form.percent.value = 100
  expect(form.amount.value).toBe('199')
  // A contract now costs 0.1 margin and 0.0005 fee, so 10 USDT pay for 99.
  prices.value = { last: 1000, mark: 1000 }
  expect(form.amount.value).toBe('99')
  // Entering the very amount that is shown still ends the percentage.
  form.amount.value = '99'
  prices.value = { last: 2000, mark: 2000 }
  expect([form.amount.value, form.percent.value]).toEqual(['99', 0])
})

test('accepts an entered price for a contract without trades', () => {
  const { form, prices } = setup
  // Without a last price, the latest price counts as 0 and only the entered one can be used.
  prices.value = {} as typeof prices.value
  form.price.value = '480'
  expect(form.summary.value?.BUY.price.toFixed()).toBe('480')
})

test('has no summary before the leverage is known, as an order would change it', () => {
  const { form, leverage } = setup
  leverage.value = undefined
  expect(form.summary.value).toBeUndefined()
})

test('opens nothing before the balance is known, but can close positions', () => {
  const { form, account, leverage } = setup
  account.balances.value = undefined
  expect(form.summary.value).toBeUndefined()
  // Closing needs no leverage, only the loaded positions.
  leverage.value = undefined
  form.selectMode(true)
  expect(form.summary.value).toBeDefined()
  account.arePositionsLoaded.value = false
  expect(form.summary.value).toBeUndefined()
})

test('a selected price goes to the trigger field unless the price field is focused', () => {
  const { form } = setup
  form.selectKind(triggerOrder)
  form.pickPrice('510')
  form.handleFocus('price')
  form.pickPrice('505')
  expect(form.draft).toMatchObject({ triggerPrice: '510', price: '505' })
})

test('suggests the trigger price as the price of a trigger order', () => {
  const { form, prices } = setup
  const shownPrice = () => form.price.value
  form.selectKind(triggerOrder)
  expect([shownPrice(), form.canUseBestPrice.value]).toEqual(['', false])
  form.draft.triggerPrice = '490'
  prices.value = { last: 510, mark: 510 }
  expect(shownPrice()).toBe('490')
  form.selectMode(true)
  expect([form.hasSlippage.value, shownPrice()]).toEqual([true, '490'])
  // An entered price is exact: it ends the slippage and no longer follows the trigger price.
  form.price.value = '485'
  expect(form.hasSlippage.value).toBe(false)
  form.draft.triggerPrice = '489'
  expect(shownPrice()).toBe('485')
})

test('does not use the price of an earlier visit', async () => {
  const { form, contract, prices } = setup
  contract.isCurrent.value = false
  // Changing the kind resets the price while the known prices still belong to the earlier visit,
  // so none of them may be suggested.
  form.selectKind(marketOrder)
  form.selectKind(1)
  expect([form.price.value, form.summary.value]).toEqual(['', undefined])
  prices.value = { last: 510, mark: 510 }
  contract.isCurrent.value = true
  await nextTick()
  expect([form.price.value, form.summary.value?.BUY.price.toString()]).toEqual(['510', '510'])
})

// A contract is 0.001 coins: 0.0377 would be 37.7 contracts and 0.0004 less than one. 0.02 is
// exactly 20, so no step is named.
test.each([
  ['0.0377', '0.001'],
  ['0.0004', '0.001'],
  ['0.02', undefined],
])('keeps the entered %s coins and names the step for uneven amounts', async (typed, step) => {
  const { form, unit } = setup
  // The unit comes first, and its watcher must have run, because it clears the amount.
  unit.value = 2
  await nextTick()
  form.amount.value = typed
  expect([form.amount.value, form.step.value]).toEqual([typed, step])
})

test('clears the amount for another unit', async () => {
  const { form, unit } = setup
  form.amount.value = '5'
  unit.value = 3
  await nextTick()
  expect(form.amount.value).toBe('')
})
