/*
 * Checks Helper with tables of inputs and results: browser detection, address parameters, number
 * and time texts, and the bounds of a week. Tests that depend on the browser or the clock replace
 * it and put it back.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { Helper } from './helper'

afterEach(() => void vi.unstubAllGlobals())

const phone =
  'Mozilla/5.0 (Linux; Android 10; SM-G960F Build/QP1A.190711; wv) AppleWebKit/537.36 (KHTML, like Gecko)'

// Several names can match one text: Edge wins over Chrome and Safari, and the Android web view
// counts as Safari because of its Version mark.
test.each([
  [
    `${phone} Version/4.0 Chrome/88.0 Mobile Safari/537.36`,
    {
      browserName: 'Safari',
      browserVersion: '4.0',
      osName: 'Android',
      osVersion: '10',
      deviceName: 'QP1A.190711',
    },
  ],
  [
    'Mozilla/5.0 (iPhone; CPU iPhone OS 17_2 like Mac OS X) AppleWebKit/605 Version/17.2 Mobile Safari/604',
    {
      browserName: 'Safari',
      browserVersion: '17.2',
      osName: 'iPhone',
      osVersion: '17_2',
      deviceName: 'apple',
    },
  ],
  [
    'Mozilla/5.0 (Windows NT 10.0; Win64) Chrome/120.0 Safari/537 Edg/120.1',
    {
      browserName: 'Edge',
      browserVersion: '120.1',
      osName: 'Windows',
      osVersion: '10.0',
      deviceName: 'Window',
    },
  ],
  ['Mozilla/5.0 (Linux; Android 9)', { osName: 'Android', deviceName: '', browserName: '' }],
])('%s', (userAgent, info) => {
  vi.stubGlobal('navigator', { userAgent })
  // Compares only the listed fields, so the last row leaves the versions open.
  expect(Helper.browserInfo()).toMatchObject(info)
})

// Names match whole and in any case, 0 counts as empty, and only the first of two equal names
// changes. The `$&` row proves that a value is put in literally, not as a replacement pattern.
test.each([
  ['a?x=1&y=2', 'x', '', 'a?y=2'],
  ['a?y=2&x=1', 'x', null, 'a?y=2'],
  ['a?y=2&x=1&z=3', 'X', 0, 'a?y=2&z=3'],
  ['a?x=1', 'x', undefined, 'a'],
  ['a?xx=1', 'x', '', 'a?xx=1'],
  ['a', 'x', ' 3 ', 'a?x=3'],
  ['a?', 'x', '3', 'a?x=3'],
  ['a?y=2', 'x', 3, 'a?y=2&x=3'],
  ['a?x=1&x=2', 'x', '$&', 'a?x=$&&x=2'],
])('%s with %s = %j is %s', (address, name, value, changed) => {
  expect(Helper.changeURLParam(address, name, value)).toBe(changed)
})

test.each([
  [Helper.SecondsTommss(3725), '62:05'],
  [Helper.SecondsTommss('59'), '00:59'],
  [Helper.numFormatter(1234, 1), '1.2K'],
  [Helper.numFormatter(1000, 2), '1K'],
  [Helper.numFormatter(0.5, 1), '0.5'],
  [Helper.nonAccentVietnamese('Đường Nguyễn'), 'duong nguyen'],
])('%s', (text, expected) => expect(text).toBe(expected))

// 3 January 2027 is a Sunday and closes the week that began six days earlier, in the old year; the
// next day opens a new one.
test.each([
  [new Date(2027, 0, 3), '2026-12-28', '2027-01-03'],
  [new Date(2027, 0, 4), '2027-01-04', '2027-01-10'],
])('the week of %s', (now, startDate, endDate) => {
  vi.useFakeTimers({ now })
  expect(Helper.getCurDateWeek()).toEqual({ startDate, endDate })
  vi.useRealTimers()
})
