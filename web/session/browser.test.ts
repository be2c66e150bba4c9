/*
 * Checks the browser, system and device read from whole user agents. Each row stubs navigator
 * before it calls readBrowserInfo, which reads the user agent at call time, and the stub is undone
 * after each test.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { readBrowserInfo } from './browser'

afterEach(() => void vi.unstubAllGlobals())

const phone =
  'Mozilla/5.0 (Linux; Android 10; SM-G960F Build/QP1A.190711; wv) AppleWebKit/537.36 (KHTML, like Gecko)'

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
  expect(readBrowserInfo()).toMatchObject(info)
})
