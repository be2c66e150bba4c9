/*
 * Pins the commands and their order: the device stands in for a missing uid, simplified Chinese
 * sends no language, and a language without a code of its own sends an empty one.
 */
import { expect, test } from 'vitest'
import { introduction } from './introduction'

const anna = { name: 'anna', uid: 'U7', device: 'device-1' }
const facts = { name: 'anna', uid: 'U7', contact: 'device-1', comment: 'uid: U7' }

test.each([
  ['zh_CN', {}, []],
  [
    'zh_CN',
    { device: 'device-1' },
    [
      ['visitor', { contact: 'device-1', comment: '' }],
      ['client', 'device-1'],
    ],
  ],
  [
    'ko_KR',
    anna,
    [
      ['language', 'ko'],
      ['visitor', facts],
      ['client', 'U7'],
    ],
  ],
  ['vi_VN', {}, [['language', '']]],
])('prepares the chat in %s for %j', (langCode, visitor, rest) => {
  expect(introduction({ enterprise: 'e', langCode, visitor })).toEqual([['enterprise', 'e'], ...rest])
})
