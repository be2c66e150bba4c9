/*
 * Lays each row over one valid change and checks which text key comes back, so the order of the
 * checks is fixed along with their conditions.
 */
import { expect, test } from 'vitest'
import { problemWith } from './passwordChange'

const valid = {
  oldPassword: 'Practice1',
  newPassword: 'Changed77',
  repeated: 'Changed77',
  codes: { phone: '', mail: '123456' },
  hasAgreed: true,
}

test.each([
  [{}, undefined],
  [{ oldPassword: '', newPassword: '' }, 'oldpwd_no_null'],
  [{ oldPassword: 'Changed77', repeated: '' }, 'newandold_no_null'],
  [{ repeated: 'Changed7', hasAgreed: false }, 'twopwd_is_diff'],
  [{ codes: { phone: '123456', mail: '' } }, 'plsInputCode'],
  [{ newPassword: 'short', repeated: 'short', hasAgreed: false }, 'qingxuanzhe'],
  [{ newPassword: 'short', repeated: 'short' }, 'passwordRule1'],
])('with %j, the first error is %s', (change, problem) => {
  // Mail alone is bound, so the missing phone code in the valid change is no error.
  expect(problemWith({ ...valid, ...change }, ['mail'])).toBe(problem)
})
