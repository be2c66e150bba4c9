/*
 * Checks that the query of a link can add its own fields to a page address but can't replace the
 * values that the app sets itself. The screen name for a running web app has to drop the same
 * fields.
 */
import { expect, test } from 'vitest'
import { restore } from '../session/restore'
import { useRootStore } from '../session/root'
import { testShell } from '../testing'
import { entryPage, screenName } from './entryPage'

/**
 * Keeps only what stands between the first and second "#", so a value with a bare "#" would come
 * out cut short here.
 */
const queryOf = (address: string) => Object.fromEntries(new URLSearchParams(address.split('#')[1]))

test('ignores a session, back end or language in a link', async () => {
  testShell({ stored: { quon_token: 'T', quon_currency: 'usd', quon_lang_code: 'en_US' } })
  await restore()
  const line = useRootStore().exchangeUrl
  const expected = { page: 'c2c/chat', currency: 'usd', langCode: 'en_US', api: line }
  const reserved = {
    api: 'https://evil.test',
    token: 'X',
    key: 'X',
    quonId: '1',
    langCode: 'ko_KR',
    currency: 'cny',
  }
  const query = { page: 'c2c/chat', orderNo: '7', url: 'https://a.test/?b=c#d', ...reserved }
  const address = entryPage({ route: '/c2c/chat', query })
  expect(queryOf(address)).toEqual({ ...expected, orderNo: '7', url: 'https://a.test/?b=c#d' })
  expect(address).not.toContain('token')
  // One decoding undoes only the outer encoding, so "%26" is still there as the link wrote it.
  expect(decodeURIComponent(screenName({ route: '/login', query: { ...reserved, type: 'a%26b' } }))).toBe(
    'login?type=a%26b',
  )
})
