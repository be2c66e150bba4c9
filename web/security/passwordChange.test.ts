import { expect, test } from 'vitest'
import { faultIn } from './passwordChange'

const right = {
  old: 'Practice1',
  wanted: 'Changed77',
  repeated: 'Changed77',
  codes: { phone: '', mail: '123456' },
  agrees: true,
}

test.each([
  [{}, undefined],
  [{ old: '', wanted: '' }, 'oldpwd_no_null'],
  [{ old: 'Changed77', repeated: '' }, 'newandold_no_null'],
  [{ repeated: 'Changed7', agrees: false }, 'twopwd_is_diff'],
  [{ codes: { phone: '123456', mail: '' } }, 'plsInputCode'],
  [{ wanted: 'short', repeated: 'short', agrees: false }, 'qingxuanzhe'],
  [{ wanted: 'short', repeated: 'short' }, 'passwordRule1'],
])('with %j, the first error is %s', (slip, fault) => {
  expect(faultIn({ ...right, ...slip }, ['mail'])).toBe(fault)
})
