import { expect, test } from 'vitest'
import { actionOf, tagOf, tasksOf } from './tasks'

const [running, ended] = [1, 2]

type Case = [
  what: string,
  kind: 'Deposit' | 'Trade',
  isReached: boolean,
  isOpened: boolean,
  activityStatus: number,
]

test.each<[...Case, validStatus: boolean, tag?: string, text?: string, does?: string]>([
  ['a deposit that is too small', 'Deposit', false, false, running, true, undefined, 'transfer', 'transfer'],
  ['one that is enough', 'Deposit', true, false, running, true, 'dailingqu', 'get-after-activity-end'],
  ['one that was taken out', 'Deposit', true, false, running, false, 'invalid'],
  ['its box, once all is over', 'Deposit', true, false, ended, true, 'dailingqu', 'open-right-now', 'open'],
  ['an opened one', 'Deposit', true, true, ended, true, 'yijieshu'],
  ['one that was never enough', 'Deposit', false, false, ended, true, 'yijieshu'],
  ['a turnover that is too small', 'Trade', false, false, running, false, undefined, 'goTrade', 'trade'],
  ['one that is enough', 'Trade', true, false, running, false, 'dailingqu', 'open-right-now', 'open'],
  ['its opened box', 'Trade', true, true, running, true, 'done', 'gotAward'],
  ['a box that was forgotten', 'Trade', true, false, ended, true, 'dailingqu', 'open-right-now', 'open'],
  ['nothing any more', 'Trade', false, false, ended, true, 'yijieshu'],
  ['deposits without an answer', 'Deposit', false, false, 0, false],
])('%s (%s)', (_, kind, isReached, isOpened, activityStatus, validStatus, tag, text, does) => {
  const task = { kind, isReached, isOpened }
  const state = { activityStatus, validStatus }
  const bare = (key?: string) => key?.replace('activity.', '')
  expect(bare(tagOf(task, state)?.text)).toBe(tag)
  expect(bare(actionOf(task, state)?.text)).toBe(text)
  expect(actionOf(task, state)?.does).toBe(does)
})

test('only what is on offer is shown, open tasks first', () => {
  const offered = {
    firstTradeTaskStatus: true,
    firstTradeAmount: 100,
    thirdTradeTaskStatus: true,
    thirdTradeAmount: '5000',
    secondDepositTaskStatus: true,
  }
  const tasks = tasksOf('Trade', offered, { tradeAmount: 150, depositAmount: 9000 })
  expect(tasks.map(({ type, isReached }) => [type, isReached])).toEqual([
    [22, false],
    [20, true],
  ])
})
