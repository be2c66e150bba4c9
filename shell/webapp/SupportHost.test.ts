/*
 * Checks that a support chat lasts as long as its member is logged in. The test compares iframe
 * elements, since a chat that was started anew would have another one.
 */
import { showPage } from '@kit/screen/testing'
import { expect, test } from 'vitest'
import { restore } from '../session/restore'
import { useUserStore } from '../session/user'
import { testShell } from '../testing'
import SupportHost from './SupportHost.vue'

test('closes the support chat of a member who logs out', async () => {
  testShell({ settings: { customerService: { script: 'https://chat.test/chat.js', enterprise: 'E' } } })
  await restore()
  const user = useUserStore()
  user.setQuonUserInfo({ id: 7, uid: 'U7' })
  const screen = showPage(SupportHost)
  const chat = () => screen.element.querySelector('iframe')
  await expect.poll(chat).toBeTruthy()
  const memberChat = chat()
  // A new object with the same member must not restart the chat.
  user.setQuonUserInfo({ id: 7, uid: 'U7' })
  await screen.vm.$nextTick()
  expect(chat()).toBe(memberChat)
  user.setQuonUserInfo({})
  // Holds whether the iframe is gone or another one has taken its place.
  await expect.poll(() => chat() !== memberChat).toBe(true)
  screen.unmount()
})
