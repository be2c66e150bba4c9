/*
 * Nests one open panel in another and checks that the inner one takes the focus back.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { h } from 'vue'
import PopUp from './PopUp.vue'

test('keeps the focus in the front panel after the focused button was removed', async () => {
  const sheet = mount(PopUp, {
    props: { show: true },
    slots: { default: () => h(PopUp, { show: true, label: 'Packet' }, () => h('button', 'Open')) },
    attachTo: document.body,
  })
  const packet = sheet.get('[aria-label=Packet]').element
  const button = sheet.get('button').element
  await expect.poll(() => document.activeElement).not.toBe(document.body)

  button.focus()
  // The browser moves the focus to the body when the focused element leaves the document, without
  // any `blur` to rely on.
  button.replaceWith('10 USDT')
  await expect.poll(() => document.activeElement).toBe(packet)
})
