/*
 * Tests the slider with simulated pointer events on a track of fixed size, and compares the values
 * that it emits, in their order. Touches are placed in percent of the track, whatever the scale of
 * the slider.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { testShell } from '../testing'
import MarkedSlider from './MarkedSlider.vue'

beforeEach(() => void testShell())

function slider(props = {}) {
  const view = mount(MarkedSlider, { props: { modelValue: 0, label: 'Share', ...props } })
  const track = view.get('.track').element
  // The track begins at 10 and is 200 wide, so one percent is 2 pixels: a finger at 30 has a
  // `clientX` of 70.
  track.getBoundingClientRect = () => new DOMRect(10, 0, 200, 2)
  track.setPointerCapture = () => {}
  const finger = (kind: string, percent: number) =>
    view.trigger(`pointer${kind}`, { clientX: 10 + 2 * percent, pointerId: 1 })
  return { view, finger, values: () => view.emitted('update:modelValue')?.map(([percent]) => percent) }
}

test('follows the finger, and stays within its ends', async () => {
  const { finger, values } = slider()
  await finger('down', 10)
  await finger('move', 30)
  await finger('move', 130)
  await finger('move', -20)
  await finger('move', 52)
  await finger('up', 52)
  // The first touch at 10 emits nothing, and 130 and -20 are held at the ends, 100 and 0.
  expect(values()).toEqual([30, 100, 0, 52])
})

test('snaps a tap to a near mark, and ignores touches that scroll the page', async () => {
  const { finger, values } = slider()
  await finger('down', 23)
  await finger('up', 23)
  await finger('down', 60)
  await finger('cancel', 60)
  await finger('down', 30)
  await finger('up', 30)
  // 23 snaps to 25, the cancelled touch at 60 emits nothing, and 30 is too far from a mark to
  // snap.
  expect(values()).toEqual([25, 30])
})

test('snaps to marks on a scale that begins at 1', async () => {
  const { finger, values } = slider({ modelValue: 5, min: 1, max: 125, marks: [1, 25, 100, 125], unit: 'x' })
  // The scale spans 124, so 19.4 percent is 1 + 0.194 × 124, about 25.06, and 79.8 percent is
  // about 99.95: both lie just beside a mark.
  for (const place of [0, 19.4, 79.8, 100]) {
    await finger('down', place)
    await finger('up', place)
  }
  expect(values()).toEqual([1, 25, 100, 125])
})

test('doesn’t move while disabled', async () => {
  const { finger, values } = slider({ disabled: true, modelValue: 100 })
  await finger('down', 10)
  await finger('move', 30)
  await finger('up', 30)
  expect(values()).toBeUndefined()
})
