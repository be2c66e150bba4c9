/*
 * Checks both outcomes when a frame takes the focus from a field: without layout boxes it is
 * replaced by itself and the field is focused again, with one box nothing changes.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { keepFocusIn } from './guests'

afterEach(() => document.body.replaceChildren())

test.each([
  ['isn’t displayed starts anew, and the field has it again', 0],
  ['is there to be used keeps it', 1],
])('a page that takes the focus and %s', async (_, boxes) => {
  const over = new AbortController()
  const field = document.body.appendChild(document.createElement('input'))
  const guest = document.body.appendChild(document.createElement('iframe'))
  // The browser doesn't let the app look into it.
  Object.defineProperty(guest, 'contentDocument', { value: null })
  vi.spyOn(guest, 'getClientRects').mockReturnValue({ length: boxes } as DOMRectList)
  const anew = vi.spyOn(guest, 'replaceWith')
  keepFocusIn(window, over.signal)
  field.focus()
  guest.focus()
  dispatchEvent(new Event('blur'))
  // The field is focused in a timer set during the blur event, so this later timer resolves after
  // it.
  await new Promise((resolve) => setTimeout(resolve))
  expect(anew).toHaveBeenCalledTimes(1 - boxes)
  expect(document.activeElement).toBe(boxes ? guest : field)
  over.abort()
})
