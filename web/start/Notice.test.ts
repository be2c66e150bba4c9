import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { toast, toastAndLock } from '../page/toast'
import Notice from './Notice.vue'

test('blocks taps under a final notice until it is closed, but not under a toast', async () => {
  const view = mount(Notice)
  const isBlocking = async () => {
    await view.vm.$nextTick()
    return view.get('[role=status]').classes('blocking')
  }
  const close = toastAndLock('Done')
  expect(await isBlocking()).toBe(true)
  close()
  expect(await isBlocking()).toBe(false)
  toast('Copied')
  expect(await isBlocking()).toBe(false)
})
