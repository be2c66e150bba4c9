/*
 * Checks the futures activity through requests like the app's: transfers, progress, the warning
 * before a withdrawal and the opening of boxes. Each test begins with takingPart and then
 * simulates trades or ends the activity by a call instead of waiting.
 */
import { tasks } from '@common/backend/rewards'
import { wallets } from '@common/backend/wallets'
import { expect, test } from 'vitest'
import { contractFree, outside } from '../money/ledgerAccounts'
import { activitiesForTests } from './testing'

/**
 * Starts with `amount` already counted as a deposit. `transfer(0, …)` moves money to the contract
 * account and `transfer(1, …)` moves it back.
 */
function takingPart(amount: number) {
  const exchange = activitiesForTests()
  const { give, ask, refusal, anna } = exchange
  give(anna.user.id, 'USDT', 10_000)
  const transfer = (from: 0 | 1, sum: number) =>
    ask(
      wallets.transfer,
      { unit: 'USDT', from: String(from), to: String(1 - from), amount: String(sum) },
      anna,
    )
  transfer(0, amount)
  return {
    ...exchange,
    transfer,
    progress: () => ask(tasks.contractsProgress, {}, anna),
    tips: () => ask(wallets.activityTransferTips, {}, anna),
    // Gives the text of the refusal, or undefined when the request is accepted.
    open: (type: number) => refusal(tasks.openContractBox, { taskType: String(type) }, anna),
  }
}

test('opens the box of a deposit after the activity, and pays once', () => {
  const { open, progress, activities, owns, anna } = takingPart(1_000)
  expect(progress()).toMatchObject({ depositAmount: 1000, validStatus: true, activityStatus: 1 })
  expect(open(18)).toBeDefined()
  const before = Number(owns(anna.user.id, 'USDT')[0])
  activities.end('contracts')
  // The repeated request for 18 is accepted but pays nothing more. Type 19 needs 5,000.
  expect([open(18), open(18), open(19)]).toEqual([undefined, undefined, 'This box can’t be opened yet.'])
  expect(progress()).toMatchObject({ activityStatus: 2, receiveContractWelfarePrizeAmount: 20 })
  // The box is worth 20, but 12 of that is a coupon, so only 8 reach the balance.
  expect(Number(owns(anna.user.id, 'USDT')[0]) - before).toBe(8)
})

test('opens the box of a trade as soon as its target is reached', () => {
  const { open, activities, anna, ask } = takingPart(1_000)
  activities.simulate(anna.user.id, 'contractTrade', 9_999)
  expect(open(20)).toBeDefined()
  activities.simulate(anna.user.id, 'contractTrade', 1)
  expect(open(20)).toBeUndefined()
  expect(ask(tasks.contracts, {}, anna)).toMatchObject({
    firstTradeBlindBoxOpenFlag: true,
    secondTradeBlindBoxOpenFlag: false,
  })
})

test('warns before a withdrawal that voids the deposits, then no longer counts them', () => {
  const { transfer, progress, tips, activities, open } = takingPart(1_000)
  expect(tips()).toEqual({ validStatus: true, activityStatus: 1, profitAmount: 0 })
  // Leaves 999 in the contract account, less than the 1,000 counted.
  transfer(1, 1)
  expect(progress().validStatus).toBe(false)
  expect(tips().validStatus).toBe(false)
  activities.end('contracts')
  expect(open(17)).toBeDefined()
})

test('counts money once when it is moved back and forth', () => {
  const { transfer, progress, ledger, anna } = takingPart(1_000)
  // Money from before the activity.
  ledger.move(outside.chains, contractFree(anna.user.id), 'USDT', 9_000)
  // The 9,000 keep the balance above the counted sum, so taking out 1,000 voids nothing.
  for (let times = 0; times < 4; times++) {
    transfer(1, 1_000)
    transfer(0, 1_000)
  }
  expect(progress()).toMatchObject({ depositAmount: 1000, validStatus: true })
  transfer(0, 500)
  expect(progress().depositAmount).toBe(1500)
})
