import { cookies, viewStore } from '@kit/page'
import { beforeEach, expect, test } from 'vitest'
import { saveLaunchSettings, parseLaunchParameters, createRoutePath } from './launchParameters'
import { testPage } from '../testing'

beforeEach(() => void testPage())

test.each([
  ['assets%2Frecord&token=T&key=K&quonId=9&currency=usd&type=2', '/assets/record?currency=usd&type=2', false],
  ['login', '/login', false],
  ['c2c%2Fchat&orderNo=7&token=T', undefined, true],
  ['c2c%2FentrustDetail&id=3', undefined, true], // all order screens wait
  ['activity%2Fredpacket%2Fdetail%2F5', '/activity/redpacket/detail/5', false],
  ['activity/redpacket/detail/5', undefined, false],
  ['help%2', '/help%2', false], // not encoded
])('page=%s opens %s', (address, route, isWaiting) => {
  expect(parseLaunchParameters(`?page=${address}`)).toMatchObject({ route, isWaiting })
})

test('passes the query to a waiting route, without the session', () => {
  const { query } = parseLaunchParameters(
    '?page=c2c%2Fchat&orderNo=7&key=K&quonId=9&name=a=b&api=x&langCode=en_US',
  )
  expect(createRoutePath('c2c%2Fchat', query)).toBe('/c2c/chat?orderNo=7&name=a=b')
})

test('saves line, currency and language', () => {
  saveLaunchSettings(parseLaunchParameters('?api=https%3A%2F%2Fb.lines.test&currency=usd&langCode=ko_KR'))
  expect(localStorage.getItem('quon_api')).toBe('https://b.lines.test/')
  expect(localStorage.getItem('quon_currency')).toBe('usd')
  expect(localStorage.getItem('quon_lang_code')).toBe('ko_KR')

  saveLaunchSettings(parseLaunchParameters('?page=login&langCode=en_US'))
  expect(localStorage.getItem('quon_currency')).toBe('usd')
  expect(localStorage.getItem('quon_lang_code')).toBe('en_US')
})

test('ignores a session in a link', () => {
  saveLaunchSettings(parseLaunchParameters('?page=login&token=T&key=K&quonId=9'))
  for (const name of ['quon_token', 'quon_key', 'quon_id'])
    expect([viewStore.getItem(name), cookies.get(name)]).toEqual([null, ''])
})

test("ignores a line that isn't the exchange's own", () => {
  saveLaunchSettings(parseLaunchParameters('?api=https%3A%2F%2Fa.lines.test.evil.test'))
  expect(localStorage.getItem('quon_api')).toBeNull()
})
