/*
 * Checks which tag and button a task gets in each phase of the activity, and how the flat offer
 * record becomes a sorted list. The table passes hand-made flags straight to the two display
 * functions, so it does not depend on how those flags are computed. The last test covers that
 * computation.
 */
import { expect, test } from 'vitest'
import { taskAction, taskTag, contractTasks } from './tasks'

/**
 * Any other status, such as the 0 in the last row, leaves a deposit without tag and action.
 */
const [running, ended] = [1, 2]

type Case = [
  what: string,
  kind: 'Deposit' | 'Trade',
  isReached: boolean,
  isOpened: boolean,
  activityStatus: number,
]

// Cells left out at the end of a row arrive as undefined, so a short row also asserts that there
// is no tag, text or type.
test.each<[...Case, validStatus: boolean, tag?: string, text?: string, type?: string]>([
  ['a deposit below the target', 'Deposit', false, false, running, true, undefined, 'transfer', 'transfer'],
  ['a deposit at the target', 'Deposit', true, false, running, true, 'dailingqu', 'get-after-activity-end'],
  ['a deposit that was withdrawn', 'Deposit', true, false, running, false, 'invalid'],
  ['a deposit after the end', 'Deposit', true, false, ended, true, 'dailingqu', 'open-right-now', 'open'],
  ['an opened box of a deposit', 'Deposit', true, true, ended, true, 'yijieshu'],
  ['a missed deposit after the end', 'Deposit', false, false, ended, true, 'yijieshu'],
  ['a turnover below the target', 'Trade', false, false, running, false, undefined, 'goTrade', 'trade'],
  ['a turnover at the target', 'Trade', true, false, running, false, 'dailingqu', 'open-right-now', 'open'],
  ['an opened box of a turnover', 'Trade', true, true, running, true, 'done', 'gotAward'],
  ['an unopened box after the end', 'Trade', true, false, ended, true, 'dailingqu', 'open-right-now', 'open'],
  ['a missed turnover after the end', 'Trade', false, false, ended, true, 'yijieshu'],
  ['a deposit without a known status', 'Deposit', false, false, 0, false],
])(
  'shows tag and action for %s (%s)',
  (_, kind, isReached, isOpened, activityStatus, validStatus, tag, text, type) => {
    const task = { kind, isReached, isOpened }
    const state = { activityStatus, validStatus }
    // Only some text keys carry the prefix; removing it keeps the rows short.
    const stripPrefix = (key?: string) => key?.replace('activity.', '')
    expect(stripPrefix(taskTag(task, state)?.text)).toBe(tag)
    expect(stripPrefix(taskAction(task, state)?.text)).toBe(text)
    expect(taskAction(task, state)?.type).toBe(type)
  },
)

test('lists the offered tasks, unfinished ones first', () => {
  // The second trade task is not offered, and the deposit task must not leak into the trade list.
  const offered = {
    firstTradeTaskStatus: true,
    firstTradeAmount: 100,
    thirdTradeTaskStatus: true,
    thirdTradeAmount: '5000',
    secondDepositTaskStatus: true,
  }
  // A turnover of 150 reaches 100 but not 5000. Comparing with the deposit of 9000 by mistake
  // would reach both.
  const tasks = contractTasks('Trade', offered, { tradeAmount: 150, depositAmount: 9000 })
  expect(tasks.map(({ type, isReached }) => [type, isReached])).toEqual([
    [22, false],
    [20, true],
  ])
})
