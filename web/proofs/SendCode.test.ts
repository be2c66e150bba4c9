/*
 * Mounts the button with senders that fail in different ways, and checks the toast and that the
 * button can be pressed again.
 */
import { webTexts } from '@common/texts/web'
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { useRootStore } from '../session/rootStore'
import { notice } from '../page/toast'
import { testPage } from '../testing'
import SendCode from './SendCode.vue'

// The backend's own message is shown if there is one. A refusal without a message and a lost
// answer both fall back to the same general text.
test.each([
  ['a reason', async () => ({ code: 1, msg: 'Wait 30 seconds' }), 'Wait 30 seconds'],
  ['no reason', async () => ({ code: 1 }), "Couldn't send the code. Please try again."],
  [
    'no answer',
    async () => ({ code: 500, isLost: true as const }),
    "Couldn't send the code. Please try again.",
  ],
])('a code that is refused with %s can be asked for again', async (_, sendFun, words) => {
  testPage()
  useRootStore().setLanguage(webTexts('en'))
  const button = mount(SendCode, { props: { sendFun } })
  await button.trigger('click')
  await flushPromises()
  expect(notice.value?.text).toBe(words)
  expect(button.attributes('disabled')).toBeUndefined()
})
