/*
 * Checks that the funding countdown restarts at each payment and follows exchange time, not the
 * phone's clock or the arrival of the rate.
 */
import { testRuntime } from '@common/runtime/testing'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { testShell } from '../../testing'
import FundingRate from './FundingRate.vue'

beforeEach(async () => {
  // Time moves only when a test advances it, so the exact text of the countdown can be expected.
  vi.useFakeTimers({ now: new Date(2027, 0, 1, 8) })
  testShell()
  testRuntime()
  await useI18nStore().setLangCode('en_US')
})
// Later tests would otherwise inherit the stopped clock.
afterEach(() => void vi.useRealTimers())

test('starts the countdown again after each payment', async () => {
  const view = mount(FundingRate, {
    props: { rate: 0.0001, intervalHour: 1 },
  })
  const hourMs = 3_600_000
  for (const elapsedMs of [0, hourMs, hourMs]) {
    await vi.advanceTimersByTimeAsync(elapsedMs)
    expect(view.text()).toContain('01:00:00')
  }
  view.unmount()
})

test("keeps the countdown when the rate arrives late or the phone's clock is wrong", async () => {
  // Stands in for a stored offset of minus 20 minutes; `set` does nothing, so the value can't be
  // overwritten.
  storeClockOffsetIn({ get: () => String(-20 * 60_000), set() {} })
  const view = mount(FundingRate, { props: { intervalHour: 1 } })
  await vi.advanceTimersByTimeAsync(60_000)
  await view.setProps({ rate: 0.0001 })
  // 20 minutes were left at mounting and one has passed. A countdown that began with the rate
  // would still show 20.
  expect(view.text()).toContain('00:19:00')
  view.unmount()
})
