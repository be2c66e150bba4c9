/*
 * Checks that `parseEvent` keeps only known fields, dropping `more`, and gives undefined for
 * unknown events, a `text` that isn't a string, and non-objects.
 */
import { expect, test } from 'vitest'
import { parseEvent } from './messages'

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
])('parses %j from the captcha frame as %j', (data, event) => {
  expect(parseEvent(data)).toEqual(event)
})
