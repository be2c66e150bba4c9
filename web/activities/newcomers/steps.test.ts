/*
 * Checks which newcomer step comes next and how the steps are sorted for display. The two differ:
 * the next step follows the fixed order, the list follows the bonuses received.
 */
import { expect, test } from 'vitest'
import { currentStep, newcomerSteps } from './steps'

const benefits = { rechargeBonus: 30, spotTradeBonus: 20, swapTradeBonus: 20 }

// The third row has a gap: futures is done, yet the skipped spot step is next.
test.each([
  ['after no step', {}, 1],
  ['after a deposit', { rechargeBonus: 30 }, 2],
  ['after a deposit and a futures trade', { rechargeBonus: 30, swapBonus: 20 }, 2],
  ['after all steps', { rechargeBonus: 30, spotBonus: 20, swapBonus: 20 }, undefined],
])('finds the next step %s', (_, progress, expected) => expect(currentStep(progress)).toBe(expected))

test('lists unfinished steps first, and what members still need for each', () => {
  const remaining = { rechargeProgress: '0 USDT', spotProgress: '40 USDT', swapProgress: '500 USDT' }
  const listSteps = (progress: object, isMember = true) =>
    newcomerSteps(benefits, { ...remaining, ...progress }, isMember).map((step) => [
      step.name,
      step.isDone,
      step.remaining,
    ])
  // Spot and futures both have no bonus and keep their order; recharge with 30 moves to the end.
  expect(listSteps({ rechargeBonus: 30 })).toEqual([
    ['spot', false, '40 USDT'],
    ['futures', false, '500 USDT'],
    ['recharge', true, '0 USDT'],
  ])
  // Guests get empty texts although the progress contains amounts.
  expect(listSteps({}, false).map(([, , remaining]) => remaining)).toEqual(['', '', ''])
})
