/*
 * Runs the box composable against a fake exchange with one fixed answer and one fixed later state
 * of the task. Each row combines the two, since the outcome depends on both. The box is tapped
 * twice at once to show that a single request goes out.
 */
import type { Envelope } from '@common/backend/endpoint'
import type { AppRuntime } from '@common/runtime/runtime'
import type { BoxPrize } from '@common/records/rewards'
import { testRuntime } from '@common/runtime/testing'
import { expect, test, vi } from 'vitest'
import { testPage } from '../../testing'
import type { ContractTask } from './tasks'
import { useContractBox } from './useContractBox'

const prizes: BoxPrize[] = [{ relationType: 2, awardAmount: 8, coinUnit: 'USDT' }]
/**
 * It has no prizes of its own, so prizes that are shown must come from the task that was found
 * afterwards.
 */
const shut = { type: 18, box: 2, isOpened: false, prizes: [] as BoxPrize[] } as ContractTask
const open = { ...shut, isOpened: true, prizes }
const lost: Envelope = { code: 500, isLost: true }

test.each<[what: string, answer: Envelope, now: ContractTask | undefined, isShown: boolean]>([
  ['shows what was in it', { code: 0 }, open, true],
  ['shows that although the answer got lost', lost, open, true],
  ['stays shut when it was refused', { code: 1, msg: 'Not yet' }, shut, false],
  ['stays shut when the exchange never heard of it', lost, shut, false],
  ['promises nothing while nobody knows', lost, undefined, false],
  ['has no prizes to show before they are known', { code: 0 }, undefined, false],
])('the box of a task %s', async (_, answer, now, isShown) => {
  testPage()
  const toast = vi.fn()
  const call = vi.fn(async () => answer)
  testRuntime({ call: call as AppRuntime['call'], toast })
  const box = useContractBox(async () => now)
  vi.useFakeTimers()
  // Both calls start before either is awaited, so the second meets a busy composable.
  const over = Promise.all([box.open(shut), box.open(shut)])
  // The fake clock lets timers started by the calls fire without a real wait.
  await vi.advanceTimersByTimeAsync(60_000)
  await over
  vi.useRealTimers()
  expect(call).toHaveBeenCalledTimes(1)
  expect(box.opened.value).toEqual(isShown ? { colour: 2, prizes } : undefined)
  // The user sees either the box or a message, not both.
  expect(toast.mock.calls.length > 0).toBe(!isShown)
  expect(box.asking.value).toBe(0)
})
