import { expect, test } from 'vitest'
import { readNews } from './messages'

test.each([
  [
    { event: 'solved', text: '{"proof":"a"}', more: 1 },
    { event: 'solved', text: '{"proof":"a"}' },
  ],
  [{ event: 'closed', text: 'x' }, { event: 'closed' }],
  [{ event: 'solved', text: ['x'] }, undefined],
  [{ event: 'login', token: 'T' }, undefined],
  ['solved', undefined],
  [null, undefined],
])('of %j from the frame of the captcha service the page hears %j', (data, heard) => {
  expect(readNews(data)).toEqual(heard)
})
