import { afterEach, expect, test, vi } from 'vitest'
import { keepFocusIn, restGuests } from './guests'

afterEach(() => document.body.replaceChildren())

function frameIn(place: Document | null, how: Partial<HTMLIFrameElement> = {}) {
  const frame = document.createElement('iframe')
  place?.body.append(frame) // before it has an address, or it would be fetched
  for (const [name, value] of Object.entries(how)) Object.defineProperty(frame, name, { value })
  return frame
}
/** The browser doesn't let the app look into them. */
const guestIn = (place: Document | null) => frameIn(place, { contentDocument: null })

test('pages of outside services rest, also inside pages of the app, which run on', () => {
  const own = frameIn(document)
  const onItsWay = frameIn(document, { src: 'https://partner.example/' })
  const frames = [own, guestIn(own.contentDocument), guestIn(document), onItsWay]
  const rest = (isOnTop: boolean) => {
    restGuests(document.body, isOnTop)
    return frames.map(({ hidden }) => hidden)
  }
  expect(rest(false)).toEqual([false, true, true, true])
  expect(rest(true)).toEqual([false, false, false, false])
})

test.each([
  ['isn’t displayed starts anew, and the field has it again', 0],
  ['is there to be used keeps it', 1],
])('a page that takes the focus and %s', async (_, boxes) => {
  const over = new AbortController()
  const field = document.body.appendChild(document.createElement('input'))
  const guest = guestIn(document)
  vi.spyOn(guest, 'getClientRects').mockReturnValue({ length: boxes } as DOMRectList)
  const anew = vi.spyOn(guest, 'replaceWith')
  keepFocusIn(window, over.signal)
  field.focus()
  guest.focus()
  dispatchEvent(new Event('blur'))
  await new Promise((resolve) => setTimeout(resolve))
  expect(anew).toHaveBeenCalledTimes(1 - boxes)
  expect(document.activeElement).toBe(boxes ? guest : field)
  over.abort()
})
