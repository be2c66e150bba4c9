/*
 * Runs the exchange and platform clients against the fake phone of testShell and checks what goes
 * out and what comes back. A test fills the storage, starts a call, inspects or answers the
 * recorded request through `http`, and then awaits the reply. Session ends are observed on the bus
 * and in storage. The clock is fake, so timeouts and repeats only happen when a test moves it.
 */
import { defi } from '@common/publicApi/defi'
import { queryForm, form, get, put, remove } from '@common/backend/endpoint'
import { readSignature } from '@common/backend/signing'
import { bus } from '@kit'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { testShell } from '../testing'
import { callPlatform } from './platform'
import { call } from './exchange'

/**
 * The fake clock starts here, which lets tests compare the time inside `v` exactly.
 */
const now = 1_700_000_000_000
const orders = get<{ pageNo: number; pageSize?: number; none?: string }>('/orders')
const wallet = get<{ coin: string }>('/wallet/{coin}')
/**
 * A form counts as a write. The tests that need a read of the same path use queryForm instead.
 */
const terms = form<{ langCode?: string; coin?: string }>('/terms')

/**
 * The exchange reads the `quon_` entries and the platform the `tarv_lumo_` ones, except that the
 * app version and the cookie go to both. Tests spread this object to change single entries.
 */
const stored = {
  quon_api: 'https://line.test',
  quon_token: 'token-1',
  quon_id: '42',
  quon_key: '0123456789abcdef',
  quon_system_langCode: 'en_US',
  tarv_lumo_api: 'https://platform.test',
  tarv_lumo_token: 'token-1',
  tarv_lumo_app_version: '3.20.0',
  cookie: 'route=7',
}

beforeEach(() => void vi.useFakeTimers({ now }))
afterEach(() => void vi.useRealTimers())

/**
 * Counts from the moment it is called, so it has to run before the response is answered. It
 * returns a function because the number is still 0 at that point.
 */
function countExpirations() {
  let count = 0
  bus.on('tokenExpired', () => void count++)
  return () => count
}

describe('a request to the exchange', () => {
  test('is signed and sends its origin and language', () => {
    const { http } = testShell({ stored })
    // The request is recorded before `call` returns its promise, so it can be inspected without
    // awaiting a response that never comes.
    void call(orders, { pageNo: 1, pageSize: 20, none: undefined })

    const { url, headers, query } = http.last()
    // `none` is undefined and therefore missing from the address, while `langCode` is added
    // although the caller didn't pass it.
    expect(url).toMatch(/^https:\/\/line\.test\/orders\?v=[\w%]+&pageNo=1&pageSize=20&langCode=en_US$/)
    expect(readSignature(query.get('v') ?? '', stored.quon_key)).toEqual({ time: now, id: '42' })
    expect(headers).toMatchObject({
      Cookie: 'route=7',
      'x-auth-token': 'token-1',
      lang: 'en_US',
      platform: 'APP',
      'app-version': '3.20.0',
      'app-id': '__TEST__',
      'user-agent': 'test phone',
    })
  })

  test('by a guest sends the plain time and no token', () => {
    const { http } = testShell({ stored: { ...stored, quon_key: '', quon_token: '' } })
    void call(orders, { pageNo: 1 })
    expect(http.last().query.get('v')).toBe(String(now))
    expect(http.last().headers).not.toHaveProperty('x-auth-token')
  })

  // A form gets the stored language unless the caller names one, so `ko_KR` wins over `en_US`. A
  // put gets no language, and the id of a remove goes into the path, which leaves no body.
  test.each([
    [terms, {}, { langCode: 'en_US' }],
    [terms, { langCode: 'ko_KR', coin: 'BTC' }, { langCode: 'ko_KR', coin: 'BTC' }],
    [put('/name'), { name: 'Anna' }, { name: 'Anna' }],
    [remove('/orders/{id}'), { id: 7 }, undefined],
  ])('sends fields in the path or the body, depending on the endpoint: %o %o', (endpoint, fields, body) => {
    const { http } = testShell({ stored })
    void call(endpoint, fields)
    expect(http.last().body).toEqual(body)
    expect([...http.last().query.keys()]).toEqual(['v'])
  })

  test('with a list body adds no fields', () => {
    const { http } = testShell({ stored })
    // sendRequest turns arrays into JSON text, so the body is compared as a string here and as an
    // object in the cases above. An empty list must still arrive as `[]`, not as a missing body.
    void call(defi.saveFavourites, [{ tokenAddress: '0x1', chainId: 56 }])
    expect(http.last().body).toBe('[{"tokenAddress":"0x1","chainId":56}]')
    void call(defi.saveFavourites, [])
    expect(http.last().body).toBe('[]')
  })

  test('encodes path values', () => {
    const { http } = testShell({ stored })
    // The slash, question mark and equals sign are escaped, so the value stays one path segment
    // and can't add a query of its own.
    void call(wallet, { coin: '../admin?x=1' })
    expect(http.last().url).toContain('/wallet/..%2Fadmin%3Fx%3D1?v=')
  })

  test('is sent unsigned with an invalid key', () => {
    // A key of 5 characters instead of 16 doesn't make the call fail: `v` falls back to the plain
    // time.
    const { http } = testShell({ stored: { ...stored, quon_key: 'short' } })
    void call(orders, { pageNo: 1 })
    expect(http.last().query.get('v')).toBe(String(now))
  })
})

describe('a response of the exchange', () => {
  // Both codes remove the member id and the signing key but leave the token in storage. The text
  // arrives as `message` and is copied to `msg` by the client's onResponse.
  test.each([401, 4000])('with code %i ends the session of its request', async (code) => {
    const { http, storage } = testShell({ stored })
    const expirations = countExpirations()
    const response = call(terms)
    http.last().answer({ code, message: 'gone' })
    expect(await response).toMatchObject({ code, msg: 'gone' })
    expect(expirations()).toBe(1)
    expect([storage.get('quon_id'), storage.get('quon_key'), storage.get('quon_token')]).toEqual([
      '',
      '',
      'token-1',
    ])
  })

  test('to an earlier session keeps the new one', async () => {
    const { http, storage } = testShell({ stored })
    const expirations = countExpirations()
    const response = call(terms)
    // The token changes while the request is under way, so its response no longer belongs to the
    // current session and must not end the new one.
    storage.set('quon_token', 'token-2')
    http.last().answer({ code: 4000 })
    await response
    expect(expirations()).toBe(0)
    expect(storage.get('quon_key')).toBe(stored.quon_key)
  })

  test('without valid JSON leaves the outcome open', async () => {
    const { http } = testShell({ stored })
    const response = call(terms)
    // `isLost` tells the caller that the request may have been executed although no usable reply
    // came.
    http.last().answer('<h1>Hotel Wi-Fi</h1>')
    expect(await response).toMatchObject({ code: 500, isLost: true })
  })

  test('stores its first cookie, without attributes, for both back ends', async () => {
    const { http } = testShell({ stored })
    const response = call(terms)
    // Two cookies in one header: what precedes the first semicolon is kept, so `other=1` is
    // dropped along with the attributes.
    http.last().answer({ code: 0 }, { headers: { 'set-cookie': 'route=9; Path=/; HttpOnly, other=1' } })
    await response
    void callPlatform(terms)
    expect(http.last().headers.Cookie).toBe('route=9')
  })
})

describe('a read without a response resolves with code 500 and the reason', () => {
  // Each case makes the request fail in its own way; the second ignores `http` and only moves the
  // clock. In the third, the body says 401 too, but an HTTP error status counts as no response, so
  // the session goes on.
  test.each([
    [
      'no connection',
      (http: ReturnType<typeof testShell>['http']) => http.last().fail(),
      '網路異常，請稍後重試',
    ],
    ['30 seconds of silence', () => vi.advanceTimersByTime(30_000), 'Request Timeout'],
    [
      'an HTTP error',
      (http: ReturnType<typeof testShell>['http']) => http.last().answer({ code: 401 }, { status: 401 }),
      expect.stringContaining('401'),
    ],
  ])('%s', async (_, fail, msg) => {
    const { http } = testShell({ stored })
    const expirations = countExpirations()
    const response = call(queryForm('/terms'))
    fail(http)
    // Runs out the timers that are still pending, since the awaited reply could otherwise hang on
    // the stopped clock.
    await vi.runAllTimersAsync()
    expect(await response).toEqual({ code: 500, msg, isLost: true })
    expect(expirations()).toBe(0)
  })

  test('and is aborted after the timeout', async () => {
    const { http } = testShell({ stored })
    const response = call(queryForm('/terms'))
    // One millisecond short of the 30,000 the request is still open; the next step reaches the
    // limit. The async variant also lets the promise callbacks run that abort it.
    vi.advanceTimersByTime(29_999)
    expect(http.last().aborted).toBe(false)
    await vi.advanceTimersByTimeAsync(1)
    expect(http.last().aborted).toBe(true)
    await vi.runAllTimersAsync()
    await response
  })
})

test('repeats reads on the next line, but never writes', async () => {
  const { http, storage } = testShell({ stored })
  const change = call(terms)
  const prices = call(queryForm('/terms'))
  // In the order of sending: the form first, then the query.
  const [sentWrite, sentRead] = http.requests
  // `lineMoved` carries no address, so the new one is stored before the event is emitted.
  storage.set('quon_api', 'https://next.test')
  bus.emit('lineMoved')
  expect(http.requests).toHaveLength(2)
  // The old line gets 200 ms more to respond. Only then is the read aborted and sent again, which
  // makes three requests; the write stays open on the old line and is answered there.
  await vi.advanceTimersByTimeAsync(200)

  expect([sentRead?.aborted, sentWrite?.aborted]).toEqual([true, false])
  expect(http.requests).toHaveLength(3)
  http.last('https://next.test').answer({ code: 0, data: 'new' })
  sentWrite?.answer({ code: 0, data: 'done' })
  expect(await prices).toMatchObject({ data: 'new' })
  expect(await change).toMatchObject({ data: 'done' })
})

describe('the platform', () => {
  test('receives both token headers and none of the exchange', () => {
    const { http } = testShell({ stored })
    // Unlike on the exchange, neither `v` nor `langCode` is added. `uuid` is missing because no
    // platform phone id is stored.
    void callPlatform(orders, { pageNo: 1 })
    expect(http.last().url).toBe('https://platform.test/orders?pageNo=1')
    expect(http.last().headers).toMatchObject({ 'x-auth-token': 'token-1', 'x-token': 'token-1' })
    expect(http.last().headers).not.toHaveProperty('platform')
    expect(http.last().headers).not.toHaveProperty('uuid')
  })

  // On the platform only 401 ends a session; 4000 is an ordinary refusal. The signing key belongs
  // to the exchange and survives both, and the reply keeps its shape without an added `msg`.
  test.each([
    [401, 1],
    [4000, 0],
  ])('with code %i reports %i ended sessions and keeps the signing key', async (code, expected) => {
    const { http, storage } = testShell({ stored })
    const expirations = countExpirations()
    const response = callPlatform(terms)
    http.last().answer({ code, message: 'no' })
    expect(await response).toEqual({ code, message: 'no' })
    expect(expirations()).toBe(expected)
    expect(storage.get('quon_key')).toBe(stored.quon_key)
  })
})
