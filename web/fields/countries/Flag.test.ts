import { mount, type VueWrapper } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import Flag from './Flag.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

test.each<[string, (flag: VueWrapper) => Promise<unknown>]>([
  ['after a moment', () => vi.advanceTimersByTimeAsync(2000)],
  ['for another country at once', (flag) => flag.setProps({ address: '/KR.png' })],
  ['when the network is back', async () => void dispatchEvent(new Event('online'))],
])('retries loading a flag %s', async (_, trigger) => {
  const flag = mount(Flag, { props: { address: '/CN.png' } })
  const first = flag.get('img').element
  await flag.get('img').trigger('error')
  expect(flag.find('img').exists()).toBe(false)
  await trigger(flag)
  await flag.vm.$nextTick()
  expect(flag.get('img').element).not.toBe(first)
  flag.unmount()
})
