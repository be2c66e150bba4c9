/*
 * Tests the exchange client through whole calls: `testPage` supplies the responses and returns the
 * requests made, so a test can check both what left the page and what the caller got. Sessions are
 * set up through cookies or `keepSession` and read back with `readToken`, which shows how a
 * response changes the stored session. The last tests cover replies that never become valid and a
 * connection that comes back.
 */
import { form, get } from '@common/backend/endpoint'
import { readSignature } from '@common/backend/signing'
import { cookies, viewStore } from '@kit/page'
import { expect, test } from 'vitest'
import { testPage } from '../testing'
import { call } from './exchange'
import { keepSession, readToken } from './session'

const key = '0123456789abcdef'
/**
 * `{kind}` in the path is filled from the field of that name, which then no longer appears in the
 * query.
 */
const list = get<Record<string, unknown>>('/records/{kind}')
const change = form('/change')

test('sends session, platform, language and fields with each request', async () => {
  const requests = testPage(() => ({ body: { code: 0 } }))
  localStorage.setItem('quon_lang_code', 'kor')
  cookies.set('quon_token', 'T') // the view itself is new
  cookies.set('quon_id', '42')
  cookies.set('quon_key', key)

  // The slash in "a/b" has to be escaped as %2F, or it would split the path. `page` goes into the
  // query, and the undefined `filter` is left out.
  await call(list, { kind: 'a/b', page: 1, filter: undefined })
  // Empty and null fields are dropped, but 0 is a real value and must stay.
  await call(change, { empty: '', none: null, zero: 0, deep: { list: ['x', 'y z'] } })

  const [read, written] = requests
  const { origin, pathname, searchParams } = new URL(read?.url ?? '')
  expect(origin + pathname).toBe('https://b.lines.test/records/a%2Fb')
  // `v` carries the signature and is checked by itself: read with the same key, it must name
  // member 42.
  const { v = '', ...fields } = Object.fromEntries(searchParams)
  expect(readSignature(v, key)?.id).toBe('42')
  // A read sends the language as it is stored, "kor", while the header and the body of a change
  // use the locale "ko_KR".
  expect(fields).toEqual({ langCode: 'kor', page: '1' })
  expect(Object.fromEntries(read?.headers ?? [])).toMatchObject({
    'x-auth-token': 'T',
    platform: 'APP',
    lang: 'ko_KR',
  })
  expect(decodeURIComponent((await written?.text()) ?? '')).toBe(
    'zero=0&deep[list][0]=x&deep[list][1]=y z&langCode=ko_KR',
  )
})

test.each([
  ['drops a session that is gone', { body: { code: 4000 } }, ''],
  ['drops an expired session', { body: { code: '401' } }, ''],
  ['keeps a renewed session', { body: { code: 4000 }, headers: { authorization: 'T2' } }, 'T2'],
  ['keeps the session after another refusal', { body: { code: 1 } }, 'T'],
])('%s', async (_, response, token) => {
  testPage(() => response)
  keepSession({ token: 'T', key, id: 42 })
  // Data besides the session shows whether the whole view store was cleared or only left alone.
  viewStore.setItem('note', 'of this member')
  await call(change)
  expect(readToken()).toBe(token)
  expect(viewStore.getItem('note')).toBe(token ? 'of this member' : null)
})

test.each([
  ['ends', {}],
  ['renews', { authorization: 'old, renewed' }],
])('ignores a late response that %s the previous session', async (_, headers) => {
  testPage(() => {
    // The session is replaced while the request with the old token is still under way, so its
    // response is no longer current.
    keepSession({ token: 'new' })
    return { body: { code: 4000 }, headers }
  })
  keepSession({ token: 'old' })
  await call(change)
  expect(readToken()).toBe('new')
})

test('returns refusals with their text, and timeouts or invalid responses as lost', async () => {
  // The empty `msg` is overwritten by `message`, the field that holds the text here.
  testPage(() => ({ body: { code: 500, message: 'why', msg: '' } }))
  expect(await call(change)).toMatchObject({ code: 500, msg: 'why' })
  // Code 0 doesn't count as success when the HTTP status is 502.
  testPage(() => ({ body: { code: 0 }, status: 502 }))
  expect(await call(change)).toMatchObject({ isLost: true })
  testPage(() => ({ body: '<html>' }))
  expect(await call(change)).toMatchObject({ isLost: true })
  testPage()
  expect(await call(change)).toMatchObject({ isLost: true })
})

test('repeats pending reads on reconnection, but not changes', async () => {
  const pendingResponses: (() => void)[] = []
  const requests = testPage(
    () => new Promise((resolve) => pendingResponses.push(() => resolve({ body: { code: 0 } }))),
  )
  const pending = [call(list, { kind: 'a' }), call(change)]
  // Both requests must be open before the connection returns, or there would be nothing to repeat.
  await expect.poll(() => pendingResponses.length).toBe(2)
  dispatchEvent(new Event('online'))
  await expect.poll(() => pendingResponses.length).toBe(3)
  // Answers the first read, the change and the repeated read; each caller still gets just one
  // result.
  pendingResponses.forEach((respond) => respond())
  expect(await Promise.all(pending)).toEqual([{ code: 0 }, { code: 0 }])
  expect(requests.map(({ method }) => method)).toEqual(['GET', 'POST', 'GET'])
})
