import { expect, test } from 'vitest'
import { crop } from './crop'

// The smaller ratio sets the scale: of 2.25 and 6.4 the first gives 720 by 450, centred at (1280 -
// 450) / 2 = 415.
test.each([
  ['a phone held upright', { width: 720, height: 1280 }, { x: 0, y: 415, width: 720, height: 450 }],
  [
    'a camera that sees more of the sides',
    { width: 1280, height: 500 },
    { x: 240, y: 0, width: 800, height: 500 },
  ],
])('crops the photo to the visible frame: %s', (_, picture, seen) => {
  expect(crop(picture, { width: 320, height: 200 })).toEqual(seen)
})
