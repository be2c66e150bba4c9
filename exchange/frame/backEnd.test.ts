// @vitest-environment node
import { request } from 'node:http'
import type { IncomingMessage } from 'node:http'
import { connect } from 'node:net'
import { Readable } from 'node:stream'
import { setTimeout as sleep } from 'node:timers/promises'
import { account } from '@common/backend/account'
import type { Endpoint } from '@common/backend/endpoint'
import { wallets } from '@common/backend/wallets'
import { isFields } from '@common/records/json'
import type { Session } from '@common/records/member'
import type { SpotWallet, SwapWallet } from '@common/records/wallets'
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { exchangeForTests } from '../testing'
import { isFile, readBody, readForm } from './body'

let office: Awaited<ReturnType<typeof exchangeForTests>>
const appOrigin = 'http://localhost:4800'
beforeAll(async () => void (office = await exchangeForTests({ isApp: (origin) => origin === appOrigin })))
afterAll(() => office.exchange.stop())
afterEach(() => office.exchange.faults.clear())

const described = import.meta.glob<object>(['../../common/backend/*.ts', '!**/*.test.ts'], { eager: true })
const isEndpoint = (value: unknown): value is Endpoint => isFields(value) && 'verb' in value
const endpointsIn = (groups: object) =>
  Object.values(groups)
    .flatMap((group: unknown) => (isFields(group) ? Object.values(group) : []))
    .filter(isEndpoint)

const checkLogin = () => fetch(`${office.line}/uc/check/login`)

test('local pages may read every answer, from any line', async () => {
  for (const line of office.settings.lines) {
    const answer = await fetch(`${line}/uc/support/country`, {
      method: 'OPTIONS',
      headers: { origin: 'null', 'access-control-request-headers': 'x-auth-token' },
    })
    expect(answer.status).toBe(204)
    expect(answer.headers.get('access-control-allow-origin')).toBe('null')
    expect(answer.headers.get('access-control-allow-headers')).toContain('x-auth-token')
  }
})

test('only what the app could ask without doing so answers nothing; what it cannot ask is not there', async () => {
  const read = async (address: string) => (await fetch(address)).json() as Promise<unknown>
  expect(await read(`${office.line}/defi/order/detail/7`)).toMatchObject({ code: 0, data: null })
  expect(await read(`${office.settings.platform}/vip/list`)).toMatchObject({ code: 200, data: null })
  expect((await fetch(`${office.line}/vip/list`)).status).toBe(404)
})

test('an answer speaks the language of its caller', async () => {
  const said = async (address: string, lang: string) =>
    ((await (await fetch(office.line + address, { headers: { lang } })).json()) as { msg: string }).msg
  expect(await said('/uc/check/login', 'ko_KR')).toMatch(/로그인/)
  expect(await said('/uc/check/login?langCode=vi_VN', 'ko_KR')).toMatch(/đăng nhập/)
  expect(await said('/uc/check/login', 'fr_FR')).toMatch(/登录/)
})

test.each([
  [{ kind: 'broken' }, 500],
  [{ kind: 'expired' }, 401],
  [{ kind: 'ended' }, 4000],
  [{ kind: 'refused', code: 7 }, 7],
] as const)('%o answers code %i, as often as asked for', async (trouble, code) => {
  office.exchange.faults.path('/uc/check*', trouble, 1)
  expect(await (await checkLogin()).json()).toMatchObject({ code })
  expect(await (await checkLogin()).json()).toMatchObject({ code: 4000 })
})

test('an answer can be no JSON, late, or never come', async () => {
  const { faults } = office.exchange
  faults.path('/uc/check/login', { kind: 'garbled' })
  expect(await (await checkLogin()).text()).toMatch(/^<html>/)

  faults.path('/uc/check/login', { kind: 'late', by: 5000 })
  const late = checkLogin()
  expect(await Promise.race([late, sleep(50)])).toBeUndefined()
  office.clock.turn(5000)
  expect((await late).ok).toBe(true)

  faults.path('/uc/check/login', { kind: 'silent' })
  await expect(fetch(`${office.line}/uc/check/login`, { signal: AbortSignal.timeout(100) })).rejects.toThrow(
    /timeout/,
  )
})

test.each([
  [true, 1],
  [false, 2],
])('a change that comes twice with one key: keys are known %s, done %i times', async (areKnown, times) => {
  office.exchange.faults.keys(areKnown)
  const anna = await office.logIn()
  const held = async () =>
    Number(((await office.ask(wallets.assetsCoin, { coin: 'USDT' }, anna)).data as SpotWallet).balance)
  const before = await held()
  const transfer = { from: 0, to: 1, unit: 'USDT', amount: '5' } as const
  for (let sent = 0; sent < 2; sent++)
    expect(await office.ask(wallets.walletTrans, transfer, anna, `once-${areKnown}`)).toMatchObject({
      code: 0,
    })
  expect(before - (await held())).toBeCloseTo(5 * times)
})

test('a caller who hangs up leaves nothing in the log', async () => {
  const call = request(`${office.line}/uc/login`, { method: 'POST', headers: { 'content-length': 9 } })
  call.on('error', () => {})
  call.write('half')
  await sleep(50)
  call.destroy()
  await sleep(50)
  expect(office.said.filter((line) => line.includes('failed'))).toEqual([])
})

test('an address that names nothing is not found, and ends nothing', async () => {
  expect((await fetch(`${office.line}//`)).status).toBe(404)
  const socket = new WebSocket(`${office.line.replace('http', 'ws')}//`)
  await new Promise((resolve) => socket.on('error', resolve))
  expect((await checkLogin()).ok).toBe(true)
})

test('a name that every record knows is one that nobody has given: no operation stumbles over it', async () => {
  const session = await office.logIn()
  for (const endpoint of Object.values(described).flatMap(endpointsIn)) {
    const inPath = endpoint.path.match(/(?<=\{)\w+/g) ?? []
    const names = [...inPath, 'id', 'symbol', 'coin', 'type', ...Object.keys(endpoint.defaults ?? {})]
    await office.ask(endpoint, Object.fromEntries(names.map((name) => [name, 'constructor'])), session)
  }
  expect(office.said.filter((line) => line.includes('failed'))).toEqual([])
})

test('a caller who asks for a web socket and breaks off before the answer ends nothing', async () => {
  office.exchange.faults.line(1, { mute: true })
  const call = connect(Number(new URL(office.line).port), '127.0.0.1')
  call.write(
    'GET /market/market-ws/1/a/websocket HTTP/1.1\r\nHost: a\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n\r\n',
  )
  await sleep(50)
  call.resetAndDestroy()
  await sleep(50)
  office.exchange.faults.clear()
  expect((await checkLogin()).ok).toBe(true)
})

test.each([
  [undefined, true],
  [appOrigin, true],
  ['http://localhost:3000', false],
  ['null', false],
])('a web page of origin %s gets at the sockets: %s', async (origin, isLetIn) => {
  const socket = new WebSocket(`${office.line.replace('http', 'ws')}/ws-ctc-chat`, { origin })
  const isOpen = await new Promise((resolve) => {
    socket.on('open', () => resolve(true))
    socket.on('error', () => resolve(false))
  })
  socket.terminate()
  expect(isOpen).toBe(isLetIn)
})

test.each([true, false])(
  'a file comes after its fields, and is kept only for whom they let in: %s',
  async (isLetIn) => {
    const form = new FormData()
    form.append('policy', 'mine')
    form.append('file', new File([new Uint8Array(500_000)], 'cat.png', { type: 'image/png' }))
    const { headers, body } = new Request('http://store/', { method: 'POST', body: form })
    const request = Object.assign(Readable.from(body ?? []), { headers: Object.fromEntries(headers) })
    const takesFile = vi.fn(() => isLetIn)
    const read = await readBody(request as unknown as IncomingMessage, takesFile)
    expect(takesFile.mock.calls).toEqual([[{ policy: 'mine' }]])
    expect(isFields(read) && isFile(read.file) && read.file.bytes.length).toBe(isLetIn && 500_000)
  },
)

test('a line can die alone', async () => {
  office.exchange.faults.line(1, { dead: true })
  await expect(checkLogin()).rejects.toThrow()
  expect((await fetch(office.settings.lines[1] ?? '')).ok).toBe(true)
})

test('wallets hold what the member owns, and zeros of every other coin', async () => {
  const session = await office.logIn()
  const { data } = await office.ask(wallets.assets, {}, session)
  expect(data).toContainEqual(expect.objectContaining({ coinId: 'XRP', balance: 1500, frozenBalance: 0 }))
  const single = async (coin: string) =>
    office.ask({ ...wallets.assetsCoin, path: `/uc/asset/wallet/${coin}` }, { coin }, session)
  expect((await single('ZRX')).data).toMatchObject({ coinId: 'ZRX', balanceStr: '0' })
  expect((await single('NOCOIN')).code).toBe(1)
  expect((await office.ask(wallets.swapWallet, {}, session)).data).toMatchObject({ coinUnit: 'USDT' })
  expect((await office.ask(wallets.assets, {})).code).toBe(4000)
})

test('countries come with their dialling codes', async () => {
  const { data } = await office.ask(account.countries, {})
  expect(data).toHaveLength(244)
  expect(data).toContainEqual(
    expect.objectContaining({
      name: '中国',
      areaCode: '86',
      language: 'zh_CN',
      countryImageUrl: `${office.settings.objectStore}country/CN.png`,
    }),
  )
})

test('a form can hold lists and records', () => {
  expect(
    readForm(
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

test('a form without an end is none, and depth without an end is a name', () => {
  expect(readForm(new URLSearchParams('a[]=&'.repeat(60_000)))).toBeUndefined()
  const name = `a${'[]'.repeat(300_000)}`
  expect(readForm([[name, '1']])).toEqual({ [name]: '1' })
})

test('a write that comes again is carried out once for each member, and has its first answer', async () => {
  const members = [await office.logIn(), await office.logIn('gina@example.com')]
  const held = async (session: Session) => {
    const { data } = await office.ask(wallets.swapWallet, {}, session)
    return Number((data as SwapWallet).balance)
  }
  const move = (amount: string, session: Session) =>
    office.ask(wallets.walletTrans, { unit: 'USDT', from: 0, to: 1, amount }, session, 'order-1')

  const before = await Promise.all(members.map(held))
  const answers = await Promise.all([...members, ...members].map((session) => move('11', session)))
  // The first answer holds, even where the second attempt would be refused by now.
  answers.push(...(await Promise.all(members.map((session) => move('-1', session)))))
  expect(answers.map(({ code }) => code)).toEqual(Array(6).fill(0))
  expect(await Promise.all(members.map(held))).toEqual(
    before.map((sum): unknown => expect.closeTo(sum + 11, 6)),
  )
})
