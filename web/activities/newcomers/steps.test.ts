import { expect, test } from 'vitest'
import { currentStep, stepsOf } from './steps'

const benefits = { rechargeBonus: 30, spotTradeBonus: 20, swapTradeBonus: 20 }

test.each([
  ['nothing is done', {}, 1],
  ['there is money', { rechargeBonus: 30 }, 2],
  ['futures came before spot', { rechargeBonus: 30, swapBonus: 20 }, 2],
  ['everything is done', { rechargeBonus: 30, spotBonus: 20, swapBonus: 20 }, undefined],
])('when %s, the turn is right', (_, progress, turn) => expect(currentStep(progress)).toBe(turn))

test('open steps come before those that are done, and tell members what is missing', () => {
  const left = { rechargeProgress: '0 USDT', spotProgress: '40 USDT', swapProgress: '500 USDT' }
  const shown = (progress: object, isMember = true) =>
    stepsOf(benefits, { ...left, ...progress }, isMember).map((step) => [step.name, step.isDone, step.left])
  expect(shown({ rechargeBonus: 30 })).toEqual([
    ['spot', false, '40 USDT'],
    ['futures', false, '500 USDT'],
    ['recharge', true, '0 USDT'],
  ])
  expect(shown({}, false).map(([, , missing]) => missing)).toEqual(['', '', ''])
})
