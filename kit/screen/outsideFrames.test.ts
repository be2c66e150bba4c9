/*
 * Checks that protectFocus re-inserts a frame without layout boxes and returns the focus to the
 * field, and leaves a frame with a box alone.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { protectFocus } from './outsideFrames'

afterEach(() => document.body.replaceChildren())

test.each([
  ['reloads a hidden frame that takes the focus, and focuses the field again', 0],
  ['leaves the focus to a visible frame', 1],
])('%s', async (_, boxes) => {
  const controller = new AbortController()
  const field = document.body.appendChild(document.createElement('input'))
  const frame = document.body.appendChild(document.createElement('iframe'))
  // As for a page of another site.
  Object.defineProperty(frame, 'contentDocument', { value: null })
  vi.spyOn(frame, 'getClientRects').mockReturnValue({ length: boxes } as DOMRectList)
  const reload = vi.spyOn(frame, 'replaceWith')
  protectFocus(window, controller.signal)
  field.focus()
  frame.focus()
  // Has to follow the focus change without an await, since the last field is forgotten in a timer
  // set on focusout.
  dispatchEvent(new Event('blur'))
  await new Promise((resolve) => setTimeout(resolve))
  expect(reload).toHaveBeenCalledTimes(1 - boxes)
  expect(document.activeElement).toBe(boxes ? frame : field)
  controller.abort()
})
