/*
 * Runs the funding countdown on a fake clock that starts at a full hour, with an interval of one
 * hour, so the time left can be worked out by hand.
 */
import { testRuntime } from '@common/runtime/testing'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useI18nStore } from '../../session/i18n'
import { testShell } from '../../testing'
import FundingLine from './FundingLine.vue'

beforeEach(async () => {
  vi.useFakeTimers({ now: new Date(2027, 0, 1, 8) })
  testShell()
  testRuntime()
  await useI18nStore().setLangCode('en_US')
})
afterEach(() => void vi.useRealTimers())

test('the count begins anew after each payment, to the same moment of the next interval', async () => {
  const line = mount(FundingLine, {
    props: { rate: 0.0001, intervalHour: 1 },
  })
  const hour = 3_600_000
  // The first pass checks the start; the next two land exactly on a payment, where a full hour
  // must show, not zero.
  for (const passed of [0, hour, hour]) {
    await vi.advanceTimersByTimeAsync(passed)
    expect(line.text()).toContain('01:00:00')
  }
  line.unmount()
})

test('a rate that comes late changes nothing about the time, nor does a phone whose clock is wrong', async () => {
  // The exchange is 20 minutes behind the phone: 8:00 here is 7:40 there, which leaves 20 minutes,
  // and 19 after the minute below.
  storeClockOffsetIn({ get: () => String(-20 * 60_000), set() {} })
  const line = mount(FundingLine, { props: { intervalHour: 1 } })
  await vi.advanceTimersByTimeAsync(60_000)
  await line.setProps({ rate: 0.0001 })
  expect(line.text()).toContain('00:19:00')
  line.unmount()
})
