import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import PopUp from './PopUp.vue'

test('back closes the panel, and not the page below it, after the tapped button has made room for the next step', async () => {
  const popUp = mount(PopUp, {
    props: { show: true },
    slots: { default: '<button>Open</button>' },
    attachTo: document.body,
  })
  const panel = popUp.get('[role=dialog]').element
  await expect.poll(() => document.activeElement).toBe(panel)

  const button = popUp.get('button').element
  button.focus()
  button.replaceWith('10 USDT')
  await expect.poll(() => document.activeElement).toBe(panel)

  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }))
  expect(popUp.emitted('close')).toHaveLength(1)
})
