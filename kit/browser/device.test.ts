/*
 * Tables of inputs and expected results for opening addresses, encoding request bodies and reading
 * facts from a user agent.
 */
import { expect, test, vi } from 'vitest'
import { openOutside } from './device'
import { encodeBody } from './encodeBody'
import { deviceFacts } from './system'

// Only http and https may leave the app, in any case of letters. An address without a scheme is
// refused as well, even if a browser would complete it.
test.each([
  ['https://example.org/a?b=1', true],
  ['HTTP://example.org', true],
  ['javascript:alert(1)', false],
  ['//example.org', false],
  ['file:///etc/passwd', false],
  ['', false],
])('opens %s outside the app: %s', (address, opens) => {
  const open = vi.spyOn(window, 'open').mockReturnValue(null)
  openOutside(address)
  expect(open).toHaveBeenCalledTimes(opens ? 1 : 0)
  // Each row needs a fresh spy, or calls would add up across rows.
  open.mockRestore()
})

const form = { 'content-type': 'application/x-www-form-urlencoded;charset=UTF-8' }

// In a form `undefined` drops the field while `null` leaves it empty; a text passes unchanged.
test.each([
  [{ body: { a: 1, b: undefined } }, '{"a":1}'],
  [
    { body: { a: 'x&y=z', 'b c': 'ä', none: undefined, empty: null, flag: false }, headers: form },
    'a=x%26y%3Dz&b%20c=%C3%A4&empty=&flag=false',
  ],
  [{ body: 'as it is', headers: form }, 'as it is'],
  [{ body: '' }, undefined],
])('encodes the body of %o as %s', (request, text) => {
  expect(encodeBody(request)).toBe(text)
})

// The last row shows that whatever doesn't name Android counts as ios, with an empty version if
// none is found.
test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8 Build/UD1A) Chrome/120', 'android', '14', 'Pixel 8'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X) Safari/604.1', 'ios', '17.2', 'iPhone'],
  ['Mozilla/5.0 (X11; Linux x86_64) Chrome/120', 'ios', '', 'X11'],
])('detects from "%s" the platform %s', (userAgent, platform, osVersion, model) => {
  expect(deviceFacts(userAgent)).toMatchObject({ platform, osVersion, model })
})
