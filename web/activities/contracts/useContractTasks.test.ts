/*
 * Covers what a member sees after tapping a box, for combinations of the response and the task as
 * fetched afterwards. The response alone does not decide: a failed one still shows prizes when the
 * fetched task is open, and a successful one shows none while the task cannot be fetched.
 */
import type { Envelope } from '@common/backend/endpoint'
import type { AppRuntime } from '@common/runtime/runtime'
import type { BoxPrize } from '@common/records/rewards'
import { testRuntime } from '@common/runtime/testing'
import { expect, test, vi } from 'vitest'
import { testPage } from '../../testing'
import type { ContractTask } from './tasks'
import { useContractBox } from './useContractTasks'

const prizes: BoxPrize[] = [{ relationType: 2, awardAmount: 8, coinUnit: 'USDT' }]
/**
 * Empty prizes make the fallback to the tapped task visible: it leads to a message instead of an
 * empty box.
 */
const closedTask = { type: 18, box: 2, isOpened: false, prizes: [] as BoxPrize[] } as ContractTask
const openedTask = { ...closedTask, isOpened: true, prizes }
const lostResponse: Envelope = { code: 500, isLost: true }

test.each<[what: string, response: Envelope, currentTask: ContractTask | undefined, isShown: boolean]>([
  ['shows its prizes', { code: 0 }, openedTask, true],
  ['shows its prizes after a lost response', lostResponse, openedTask, true],
  ['stays closed after a refusal', { code: 1, msg: 'Not yet' }, closedTask, false],
  ['stays closed when the request never arrived', lostResponse, closedTask, false],
  ['shows no prizes while the outcome is unknown', lostResponse, undefined, false],
  ['shows no prizes before they have loaded', { code: 0 }, undefined, false],
])('the box of a task %s', async (_, response, currentTask, isShown) => {
  testPage()
  const toast = vi.fn()
  const call = vi.fn(async () => response)
  testRuntime({ call: call as AppRuntime['call'], toast })
  const box = useContractBox(async () => currentTask)
  vi.useFakeTimers()
  // A double tap must lead to one request, which the call count below checks.
  const bothTaps = Promise.all([box.open(closedTask), box.open(closedTask)])
  // Moves the fake clock a minute ahead so that pending timers fire before both taps are awaited.
  await vi.advanceTimersByTimeAsync(60_000)
  await bothTaps
  vi.useRealTimers()
  expect(call).toHaveBeenCalledTimes(1)
  expect(box.opened.value).toEqual(isShown ? { colour: 2, prizes } : undefined)
  expect(toast.mock.calls.length > 0).toBe(!isShown)
  // Back at 0 after each outcome, so no box keeps looking as if it were being opened.
  expect(box.openingTaskType.value).toBe(0)
})
