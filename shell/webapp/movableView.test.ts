/*
 * Checks that a moved view gets its size from the measured rectangle but its position from the
 * layout offsets. The fake observer passes its callback out through `onResize`, so the test
 * decides when the measurement happens.
 */
import { expect, test, vi } from 'vitest'
import { MovableView } from './movableView'

test('places a view exactly, even while its page slides in', () => {
  let onResize: (place: Element) => void = () => {}
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(callback: (sizes: { target: Element }[]) => void) {
        onResize = (target) => callback([{ target }])
      }
      observe() {}
      disconnect() {}
    },
  )
  const layer = document.createElement('section')
  const place = layer.appendChild(document.createElement('div'))
  document.body.append(layer)
  // As in WebKit, where each measurement of a moving page returns another position.
  let left = 24
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockImplementation(
    () => new DOMRect((left -= 4), 0, 375, 700),
  )
  Object.defineProperties(place, { offsetTop: { value: 44 }, offsetParent: { value: layer } })

  // The first reading would already return a left of 20. The expected "0px" therefore holds only
  // if the position ignores the rectangle and stops adding offsets at the layer.
  const webView = new MovableView(layer, '')
  webView.moveTo(place)
  onResize(place)
  const { style } = layer.lastElementChild as HTMLElement
  expect([style.left, style.top, style.width, style.height]).toEqual(['0px', '44px', '375px', '700px'])
  webView.close()
})
