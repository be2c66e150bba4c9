/*
 * Pulls a list with simulated touches under fake timers, and checks that a refresh without an end
 * does not block the next pull.
 */
import { mount } from '@vue/test-utils'
import { nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import PullRefresh from './PullRefresh.vue'

test('can be pulled again when a response takes longer than six seconds', async () => {
  vi.useFakeTimers()
  const list = mount(PullRefresh, { props: { isRefreshing: false } })
  const pull = async () => {
    const at = (clientY: number) => ({ touches: [{ clientX: 0, clientY }] })
    await list.trigger('touchstart', at(0))
    await list.trigger('touchmove', at(100))
    await list.trigger('touchend')
  }
  await pull()
  await list.setProps({ isRefreshing: true })
  vi.advanceTimersByTime(5000)
  await nextTick()
  expect(list.find('.loading').exists()).toBe(true)
  // 6.5 seconds have passed now. `isRefreshing` is still true, so only the time limit can have
  // removed the indicator.
  vi.advanceTimersByTime(1500)
  await nextTick()
  expect(list.find('.loading').exists()).toBe(false)
  await pull()
  vi.advanceTimersByTime(2000)
  await nextTick()
  expect(list.find('.loading').exists()).toBe(true)
  expect(list.emitted('refresh')).toHaveLength(2)
  vi.useRealTimers()
})
