/*
 * Checks where a view is laid when its place is measured during a page transition. The observer is
 * replaced by one that the test triggers by hand, which must happen before the view is created,
 * since the view makes its observer at once.
 */
import { expect, test, vi } from 'vitest'
import { MovableView } from './heldView'

test('a view lies over its place exactly, also when the page around it is still on its way in', () => {
  let laid: (place: Element) => void = () => {}
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(hear: (sizes: { target: Element }[]) => void) {
        laid = (target) => hear([{ target }])
      }
      observe() {}
      disconnect() {}
    },
  )
  const layer = document.createElement('section')
  const place = layer.appendChild(document.createElement('div'))
  document.body.append(layer)
  // As in WebKit: each look at a moving page finds it a little further.
  let left = 24
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(
    () => new DOMRect((left -= 4), 0, 375, 700),
  )
  // One step up from the place leads to the layer, so the expected top is 44. The moving rectangle
  // may supply only width and height.
  Object.defineProperties(place, { offsetTop: { value: 44 }, offsetParent: { value: layer } })

  const held = new MovableView(layer, '')
  held.moveTo(place)
  laid(place)
  const { style } = layer.lastElementChild as HTMLElement
  expect([style.left, style.top, style.width, style.height]).toEqual(['0px', '44px', '375px', '700px'])
  held.close()
})
