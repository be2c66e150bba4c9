/*
 * Checks the commands together with their order: zh_CN sends no language, ko_KR becomes "ko", and
 * vi_VN, which has no entry, sends an empty one. A member adds `visitor` and then `client`; a
 * guest adds neither.
 */
import { expect, test } from 'vitest'
import { introduction } from './chat'

const anna = { name: 'anna', uid: 'U7', device: 'device-1' }
const facts = { name: 'anna', uid: 'U7', contact: 'device-1', comment: 'uid: U7' }

test.each([
  ['zh_CN', undefined, []],
  [
    'ko_KR',
    anna,
    [
      ['language', 'ko'],
      ['visitor', facts],
      ['client', 'U7'],
    ],
  ],
  ['vi_VN', undefined, [['language', '']]],
])('the chat in %s is opened for %j', (langCode, member, rest) => {
  expect(introduction({ enterprise: 'e', langCode, member })).toEqual([['enterprise', 'e'], ...rest])
})
