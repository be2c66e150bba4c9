/*
 * Checks that a browser link carries every value intact, and that there is none without HTTPS or a
 * session.
 */
import { expect, test } from 'vitest'
import { browserLink } from './browserLink'

/**
 * The `&` and `#` would cut the query short if they weren't encoded.
 */
const person = {
  twoCode: 'CN',
  cardType: '1',
  country: '中国',
  idCard: 'A&1',
  surname: 'Lee',
  name: 'Ann #1',
}
const session = { token: 'T', id: '7', key: 'K' }

test('passes all values to the web site unchanged', () => {
  const link = new URL(browserLink('https://m.example.com', person, session) ?? '')
  expect(link.pathname).toBe('/kycForm/step')
  // `realName` is surname and name without a space: Lee and Ann #1 give LeeAnn #1.
  expect(Object.fromEntries(link.searchParams)).toEqual({
    step: '2',
    ...person,
    realName: 'LeeAnn #1',
    t: 'T',
    i: '7',
    k: 'K',
  })
})

test.each([
  ['a site without encryption', 'http://m.example.com', session],
  ['no site', '', session],
  ['a member without a session', 'https://m.example.com', { ...session, token: '' }],
])('returns no link for %s', (_, site, session) => {
  expect(browserLink(site, person, session)).toBeUndefined()
})
