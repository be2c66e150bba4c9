// @vitest-environment node
import { request } from 'node:http'
import type { IncomingMessage } from 'node:http'
import { connect } from 'node:net'
import { Readable } from 'node:stream'
import { setTimeout as sleep } from 'node:timers/promises'
import { account } from '@common/backend/account'
import type { Endpoint } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { isRecord } from '@common/records/json'
import type { Session } from '@common/records/member'
import type { SpotWallet, SwapWallet } from '@common/records/wallets'
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { exchangeForTests } from '../testing'
import { isFile, readBody, parseForm } from './body'

/**
 * All tests share one exchange, so balances and sessions carry over from one to the next. Tests
 * that move money therefore compare with a balance read beforehand.
 */
let setup: Awaited<ReturnType<typeof exchangeForTests>>
const appOrigin = 'http://localhost:4800'
beforeAll(async () => void (setup = await exchangeForTests({ isApp: (origin) => origin === appOrigin })))
afterAll(() => setup.exchange.stop())
// This removes the faults of lines, paths, formats and keys, so that a failed test doesn't leave a
// line dead for the following ones.
afterEach(() => setup.exchange.faults.clear())

/**
 * Loads every backend module at once except the tests, so that operations in a newly added module
 * are covered without listing them here.
 */
const endpointGroups = import.meta.glob<object>(['../../common/backend/*.ts', '!**/*.test.ts'], {
  eager: true,
})
const isEndpoint = (value: unknown): value is Endpoint => isRecord(value) && 'verb' in value
/**
 * Expects the exports of one module. It goes one level down, from an exported group such as
 * `wallets` to its fields such as `wallets.transfer`, and drops whatever has no `verb`.
 */
const endpointsIn = (groups: object) =>
  Object.values(groups)
    .flatMap((group: unknown) => (isRecord(group) ? Object.values(group) : []))
    .filter(isEndpoint)

/**
 * Sends no session, so code 4000 is the normal answer. The tests below use it as the sign that no
 * fault is in effect.
 */
const checkLogin = () => fetch(`${setup.line}/uc/check/login`)

test('allows local pages to read responses from every line', async () => {
  for (const line of setup.settings.lines) {
    const response = await fetch(`${line}/uc/support/country`, {
      method: 'OPTIONS',
      headers: { origin: 'null', 'access-control-request-headers': 'x-auth-token' },
    })
    expect(response.status).toBe(204)
    expect(response.headers.get('access-control-allow-origin')).toBe('null')
    expect(response.headers.get('access-control-allow-headers')).toContain('x-auth-token')
  }
})

test('answers unused operations with nothing, and unknown ones with 404', async () => {
  const read = async (address: string) => (await fetch(address)).json() as Promise<unknown>
  expect(await read(`${setup.line}/defi/order/detail/7`)).toMatchObject({ code: 0, data: null })
  // The platform reports success with code 200, the lines with 0. The same path is unknown on a
  // line, as the next check shows.
  expect(await read(`${setup.settings.platform}/vip/list`)).toMatchObject({ code: 200, data: null })
  expect((await fetch(`${setup.line}/vip/list`)).status).toBe(404)
})

test('answers in the language of the request', async () => {
  const messageIn = async (address: string, lang: string) =>
    ((await (await fetch(setup.line + address, { headers: { lang } })).json()) as { msg: string }).msg
  expect(await messageIn('/uc/check/login', 'ko_KR')).toMatch(/로그인/)
  // The `langCode` in the address wins over the `lang` header. French, in the next check, falls
  // back to Chinese.
  expect(await messageIn('/uc/check/login?langCode=vi_VN', 'ko_KR')).toMatch(/đăng nhập/)
  expect(await messageIn('/uc/check/login', 'fr_FR')).toMatch(/登录/)
})

test.each([
  [{ kind: 'broken' }, 500],
  [{ kind: 'expired' }, 401],
  [{ kind: 'ended' }, 4000],
  [{ kind: 'refused', code: 7 }, 7],
] as const)('applies %o with code %i only as often as requested', async (fault, code) => {
  // The final "*" lets this match "/uc/check/login". With `times` 1 the first request gets the
  // fault and the second the usual 4000.
  setup.exchange.faults.path('/uc/check*', fault, 1)
  expect(await (await checkLogin()).json()).toMatchObject({ code })
  expect(await (await checkLogin()).json()).toMatchObject({ code: 4000 })
})

test('simulates invalid, late and missing responses', async () => {
  const { faults } = setup.exchange
  faults.path('/uc/check/login', { kind: 'garbled' })
  expect(await (await checkLogin()).text()).toMatch(/^<html>/)

  faults.path('/uc/check/login', { kind: 'late', by: 5000 })
  const late = checkLogin()
  // The 50 ms are real time, while the delay of 5000 ms runs on the test's own clock. `sleep`
  // resolves to undefined, so that result means the response hasn't arrived. It comes only once
  // the clock is advanced.
  expect(await Promise.race([late, sleep(50)])).toBeUndefined()
  setup.clock.advance(5000)
  expect((await late).ok).toBe(true)

  faults.path('/uc/check/login', { kind: 'silent' })
  // The exchange never responds here, so the request ends through the client's own limit of 100
  // ms.
  await expect(fetch(`${setup.line}/uc/check/login`, { signal: AbortSignal.timeout(100) })).rejects.toThrow(
    /timeout/,
  )
})

test.each([
  [true, 1],
  [false, 2],
])('with idempotency keys supported: %s, executes a repeated write %i times', async (areKnown, times) => {
  setup.exchange.faults.keys(areKnown)
  const anna = await setup.logIn()
  const balance = async () =>
    Number(((await setup.ask(wallets.spotWallet, { coin: 'USDT' }, anna)).data as SpotWallet).balance)
  const before = await balance()
  const transfer = { from: 0, to: 1, unit: 'USDT', amount: '5' } as const
  // Both rounds send the same key. Each case has a key of its own, so that a response remembered
  // in one can't answer the other. The balance falls by 5 if the key is respected and by 10 if it
  // is ignored.
  for (let sent = 0; sent < 2; sent++)
    expect(await setup.ask(wallets.transfer, transfer, anna, `once-${areKnown}`)).toMatchObject({
      code: 0,
    })
  expect(before - (await balance())).toBeCloseTo(5 * times)
})

test('logs nothing when a client hangs up', async () => {
  // Announces nine bytes but sends only four, so the exchange is still waiting for the rest of the
  // body when the connection breaks off.
  const call = request(`${setup.line}/uc/login`, { method: 'POST', headers: { 'content-length': 9 } })
  // Destroying the request emits an error, which would be uncaught without a listener.
  call.on('error', () => {})
  call.write('half')
  await sleep(50)
  call.destroy()
  // Gives the exchange time to notice the disconnection and to write a log line, if it did.
  await sleep(50)
  expect(setup.logLines.filter((line) => line.includes('failed'))).toEqual([])
})

test('answers an invalid address with 404 and keeps running', async () => {
  expect((await fetch(`${setup.line}//`)).status).toBe(404)
  const socket = new WebSocket(`${setup.line.replace('http', 'ws')}//`)
  await new Promise((resolve) => socket.on('error', resolve))
  expect((await checkLogin()).ok).toBe(true)
})

// Every plain object inherits a property "constructor", so a lookup by id without an own-property
// check finds a function instead of undefined. The responses may differ by operation; what counts
// is that none of them logs a failure.
test('handles "constructor" as an unknown id in every operation', async () => {
  const session = await setup.logIn()
  for (const endpoint of Object.values(endpointGroups).flatMap(endpointsIn)) {
    // Collects the names in braces: a path ending in "/{id}" gives "id". `match` returns null if
    // there are none.
    const inPath = endpoint.path.match(/(?<=\{)\w+/g) ?? []
    const names = [...inPath, 'id', 'symbol', 'coin', 'type', ...Object.keys(endpoint.defaults ?? {})]
    await setup.ask(endpoint, Object.fromEntries(names.map((name) => [name, 'constructor'])), session)
  }
  expect(setup.logLines.filter((line) => line.includes('failed'))).toEqual([])
})

test('keeps running when a client disconnects during a WebSocket handshake', async () => {
  // A muted line keeps the connection without responding, so the handshake is still pending when
  // the client disappears.
  setup.exchange.faults.line(1, { mute: true })
  const call = connect(Number(new URL(setup.line).port), '127.0.0.1')
  call.write(
    'GET /market/market-ws/1/a/websocket HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n',
  )
  await sleep(50)
  // Sends a reset instead of closing normally, so the other end sees a connection error and not
  // just the end of the data.
  call.resetAndDestroy()
  await sleep(50)
  // Must come before the next request, which the muted line would leave without a response.
  setup.exchange.faults.clear()
  expect((await checkLogin()).ok).toBe(true)
})

// An undefined origin means that no such header is sent, as by programs other than browsers. Of
// the pages, only the app's own is accepted; "null" is refused here although plain requests from
// it are allowed.
test.each([
  [undefined, true],
  [appOrigin, true],
  ['http://localhost:3000', false],
  ['null', false],
])('accepts sockets from pages of origin %s: %s', async (origin, isLetIn) => {
  const socket = new WebSocket(`${setup.line.replace('http', 'ws')}/ws-ctc-chat`, { origin })
  const isOpen = await new Promise((resolve) => {
    socket.on('open', () => resolve(true))
    socket.on('error', () => resolve(false))
  })
  socket.terminate()
  expect(isOpen).toBe(isLetIn)
})

test.each([true, false])('reads a file only if the fields before it allow it: %s', async (isLetIn) => {
  const form = new FormData()
  form.append('policy', 'mine')
  form.append('file', new File([new Uint8Array(500_000)], 'cat.png', { type: 'image/png' }))
  // `Request` encodes the form as multipart and creates the matching content type with its
  // boundary, which the parser needs.
  const { headers, body } = new Request('http://store/', { method: 'POST', body: form })
  const request = Object.assign(Readable.from(body ?? []), { headers: Object.fromEntries(headers) })
  const takesFile = vi.fn(() => isLetIn)
  const read = await readBody(request as unknown as IncomingMessage, takesFile)
  // Asked exactly once, with just the fields that come before the file. The order of the two
  // `append` calls therefore matters.
  expect(takesFile.mock.calls).toEqual([[{ policy: 'mine' }]])
  // Expects 500,000 bytes if the file is let in. Otherwise both sides are false, since no file may
  // be in the result.
  expect(isRecord(read) && isFile(read.file) && read.file.bytes.length).toBe(isLetIn && 500_000)
})

test('takes down a single line', async () => {
  setup.exchange.faults.line(1, { dead: true })
  await expect(checkLogin()).rejects.toThrow()
  expect((await fetch(setup.settings.lines[1] ?? '')).ok).toBe(true)
})

test('lists wallets of all coins, including empty ones', async () => {
  const session = await setup.logIn()
  const { data } = await setup.ask(wallets.assets, {}, session)
  expect(data).toContainEqual(expect.objectContaining({ coinId: 'XRP', balance: 1500, frozenBalance: 0 }))
  const single = async (coin: string) =>
    setup.ask({ ...wallets.spotWallet, path: `/uc/asset/wallet/${coin}` }, { coin }, session)
  // A coin without any funds still has a wallet with a balance of zero, whereas an unknown coin is
  // refused with code 1.
  expect((await single('ZRX')).data).toMatchObject({ coinId: 'ZRX', balanceStr: '0' })
  expect((await single('NOCOIN')).code).toBe(1)
  expect((await setup.ask(wallets.swapWallet, {}, session)).data).toMatchObject({ coinUnit: 'USDT' })
  expect((await setup.ask(wallets.assets, {})).code).toBe(4000)
})

test('lists countries with their dialling codes', async () => {
  const { data } = await setup.ask(account.countries, {})
  expect(data).toHaveLength(244)
  expect(data).toContainEqual(
    expect.objectContaining({
      name: '中国',
      areaCode: '86',
      language: 'zh_CN',
      countryImageUrl: `${setup.settings.objectStore}country/CN.png`,
    }),
  )
})

// In the expected object, the computed key creates an ordinary field named `__proto__` instead of
// setting the prototype. The last check shows that parsing added nothing to the prototype shared
// by all objects.
test('parses lists and records in forms', () => {
  expect(
    parseForm(
      new URLSearchParams('a=1&rows[0][id]=7&rows[1][id]=8&ids[]=x&ids[]=y&who[name]=z&__proto__[p]=1'),
    ),
  ).toEqual({
    a: '1',
    rows: [{ id: '7' }, { id: '8' }],
    ids: ['x', 'y'],
    who: { name: 'z' },
    ['__proto__']: { p: '1' },
  })
  expect({}).not.toHaveProperty('p')
})

test('refuses forms with too many fields, and limits their depth', () => {
  expect(parseForm(new URLSearchParams('a[]=&'.repeat(60_000)))).toBeUndefined()
  // A name with 300,000 pairs of brackets must stay a flat key. Nesting it level by level could
  // exhaust the stack, here or in later code that walks through the result.
  const name = `a${'[]'.repeat(300_000)}`
  expect(parseForm([[name, '1']])).toEqual({ [name]: '1' })
})

test('executes a repeated write once per member, and repeats its first response', async () => {
  const members = [await setup.logIn(), await setup.logIn('gina@example.com')]
  const balance = async (session: Session) => {
    const { data } = await setup.ask(wallets.swapWallet, {}, session)
    return Number((data as SwapWallet).balance)
  }
  const move = (amount: string, session: Session) =>
    setup.ask(wallets.transfer, { unit: 'USDT', from: 0, to: 1, amount }, session, 'order-1')

  const before = await Promise.all(members.map(balance))
  // Sends four transfers at once, two per member, so a repeat can arrive while the first is still
  // being executed. Both members use the key "order-1" and must not receive each other's response.
  const answers = await Promise.all([...members, ...members].map((session) => move('11', session)))
  // The first response is repeated even though the second request would be refused by now.
  answers.push(...(await Promise.all(members.map((session) => move('-1', session)))))
  // Four transfers of 11 and two of -1 make six responses, all with the first one's code 0. Each
  // balance grows by 11 once, not by 22.
  expect(answers.map(({ code }) => code)).toEqual(Array(6).fill(0))
  expect(await Promise.all(members.map(balance))).toEqual(
    before.map((sum): unknown => expect.closeTo(sum + 11, 6)),
  )
})
