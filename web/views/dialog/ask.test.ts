/*
 * Checks that swapping the highlighted button in `confirm` moves the buttons but never changes
 * which answer a label gives.
 */
import { nextTick } from 'vue'
import { expect, test } from 'vitest'
import { testPage } from '../../testing'
import { confirm } from './ask'

const content = { text: 'Cancel it?', confirm: 'Go on', cancel: 'Keep' }

test.each([
  ['Go on', false, true],
  ['Keep', false, false],
  ['Go on', true, true],
  ['Keep', true, false],
])('"%s" gives the same result with "cancel" highlighted: %s', async (label, highlightsCancel, expected) => {
  testPage()
  const answer = confirm({ ...content, highlightsCancel })
  // Vue renders the dialog asynchronously, so the buttons can be looked up only after this tick.
  await nextTick()
  const buttons = [...document.querySelectorAll('button')]
  expect(buttons.at(-1)?.textContent.trim()).toBe(highlightsCancel ? 'Keep' : 'Go on')
  // If no label matched, nothing would be clicked and `answer` would stay pending until the test
  // times out.
  buttons.find(({ textContent }) => textContent.trim() === label)?.click()
  expect(await answer).toBe(expected)
})
