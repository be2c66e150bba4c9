// @vitest-environment node
import { createHash } from 'node:crypto'
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import {
  Agent,
  createServer,
  request as plainRequest,
  type IncomingMessage,
  type RequestOptions,
} from 'node:http'
import { createServer as createSecureServer } from 'node:https'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { relayedHttp } from '@kit/browser/http'
import type { RelayedRequest } from '@kit/browser/relay'
import { startServer, type RunningServer } from '.'
import { completeSettings, leftOut, readOwnSettings, readPort, tooPlain } from './settings'

const place = mkdtempSync(join(tmpdir(), 'served-'))
const folder = join(place, 'app')
let app: RunningServer
let address: string

/** A back end that notes what reaches it. */
const backEnd = createServer((request, response) => {
  let body = ''
  request.on('data', (piece) => (body += piece))
  request.on('end', () => {
    asked.push({ url: request.url, method: request.method, headers: request.headers, body })
    const path = request.url ?? ''
    if (path === '/silent') response.on('close', () => (hungUp = true))
    else if (path === '/away') response.writeHead(302, { location: 'http://127.0.0.2:1/' }).end('moved')
    else if (path === '/near') response.writeHead(302, { location: '/coins' }).end()
    else if (path === '/broken') response.write('half', () => response.destroy())
    else if (path === '/slow') setTimeout(() => response.end('done'), 300)
    else if (path === '/missing') response.writeHead(404).end('no such thing')
    else {
      response.setHeader('set-cookie', ['sid=1; Path=/; HttpOnly', 'b=2'])
      response.setHeader('content-encoding', 'gzip')
      response.end(gzipSync('{"data":"比特幣"}'))
    }
  })
})
let asked: (Pick<IncomingMessage, 'url' | 'method' | 'headers'> & { body: string })[] = []
let hungUp = false
let line: string

/** Node's own requests carry no origin; those of a page always do. */
const realFetch = fetch
let origin: string

beforeAll(async () => {
  mkdirSync(join(folder, 'assets'), { recursive: true })
  mkdirSync(join(folder, 'hybrid/guests'), { recursive: true })
  writeFileSync(
    join(folder, 'index.html'),
    '<html><head><script>start()</script></head><body>the app</body></html>',
  )
  mkdirSync(join(folder, 'hybrid/html'), { recursive: true })
  writeFileSync(join(folder, 'hybrid/html/page.html'), '<html><head></head></html>')
  writeFileSync(join(folder, 'hybrid/guests/guest.html'), '<html><head></head></html>')
  writeFileSync(join(folder, 'assets/index-1234.js'), 'run()')
  writeFileSync(join(folder, 'assets/index-1234.js.gz'), gzipSync('run()'))
  writeFileSync(join(place, 'secret.txt'), 'outside')

  await new Promise<void>((resolve) => backEnd.listen(0, '127.0.0.1', resolve))
  line = `http://127.0.0.1:${(backEnd.address() as AddressInfo).port}`
  const settings = { lines: [line], shareSite: '</script><b>$&', servedAs: ['phones.example'] }
  app = await startServer({ folder, settings })
  address = `http://127.0.0.1:${app.port}`
  vi.stubGlobal('fetch', (to: string, more?: RequestInit) =>
    realFetch(to, { ...more, headers: { ...more?.headers, origin } }),
  )
})
beforeEach(() => {
  asked = []
  origin = address
})
afterAll(async () => {
  vi.unstubAllGlobals()
  await app.stop()
  backEnd.closeAllConnections()
  backEnd.close()
  rmSync(place, { recursive: true })
})

/** A request whose path and host arrive as they are written here. */
const askAs = (host: string, path: string, more: RequestOptions = {}, body = '') =>
  new Promise<{ status?: number; headers: IncomingMessage['headers'] }>((resolve, reject) => {
    const options = { port: app.port, host: '127.0.0.1', path, headers: { host }, ...more }
    plainRequest(options, (answer) =>
      resolve({ status: answer.resume().statusCode, headers: answer.headers }),
    )
      .on('error', reject)
      .end(body)
  })

const send = (url: string, more: { method?: string; headers?: Record<string, string>; body?: string } = {}) =>
  relayedHttp(`${address}/relay`).send({ method: 'GET', url, ...more }).answer

test('a page gets the settings, whatever texts they hold', async () => {
  const page = await (await fetch(address)).text()
  const [, text = ''] =
    /<script type="application\/json" id="settings" data-version="[\w-]+">(.*?)<\/script><\/head>/.exec(
      page,
    ) ?? []
  expect(JSON.parse(text)).toMatchObject({ lines: [line], shareSite: '</script><b>$&' })
  expect(page.endsWith('<body>the app</body></html>')).toBe(true)
})

test('a page inside the app is kept as long as its address names the version that the app runs with', async () => {
  const version = /data-version="([\w-]+)"/.exec(await (await fetch(address)).text())?.[1]
  const cacheOf = async (path: string) => (await fetch(address + path)).headers.get('cache-control')
  expect(await cacheOf(`/hybrid/html/page.html?v=${version}`)).toContain('immutable')
  expect(await cacheOf('/hybrid/html/page.html?v=older')).toBe('no-cache')
  expect(await cacheOf(`/?v=${version}`)).toBe('no-cache')
})

test('parts of other builds are served as long as they are kept', async () => {
  mkdirSync(join(place, 'earlier/assets'), { recursive: true })
  writeFileSync(join(place, 'earlier/assets/index-0001.js'), 'old()')
  expect(await (await fetch(`${address}/assets/index-0001.js`)).text()).toBe('old()')
  // What another process has built meanwhile.
  expect((await fetch(`${address}/assets/index-0002.js`)).status).toBe(404)
  writeFileSync(join(folder, 'assets/index-0002.js'), 'new()')
  expect(await (await fetch(`${address}/assets/index-0002.js`)).text()).toBe('new()')
})

test('files that change their name with their content are kept for good, and come packed', async () => {
  const answer = await fetch(`${address}/assets/index-1234.js`)
  expect(await answer.text()).toBe('run()')
  expect(answer.headers.get('content-type')).toContain('text/javascript')
  expect(answer.headers.get('content-encoding')).toBe('gzip')
  expect(answer.headers.get('cache-control')).toContain('immutable')
})

test.each(['/../secret.txt', '/assets/../../secret.txt', '/%2e%2e/secret.txt', '/..%2fsecret.txt', '//'])(
  'nothing outside the app is served: %s',
  async (path) => expect((await askAs('localhost', path)).status).toBe(404),
)

test('a request reaches the back end with the headers that a page can not set, and brings back its cookies', async () => {
  const headers = { Cookie: 'sid=0', 'user-agent': 'phone', 'x-auth-token': 't', Host: 'elsewhere' }
  const answer = await send(`${line}/coins?v=1`, { method: 'POST', headers, body: 'a=ä' })
  expect(asked).toMatchObject([{ url: '/coins?v=1', method: 'POST', body: 'a=ä' }])
  expect(asked[0]?.headers).toMatchObject({
    cookie: 'sid=0',
    'user-agent': 'phone',
    'x-auth-token': 't',
    host: line.slice('http://'.length),
  })
  expect(answer).toMatchObject({ status: 200, text: '{"data":"比特幣"}' })
  expect(answer.headers['set-cookie']).toBe('sid=1; Path=/; HttpOnly, b=2')
})

/** Pages of the version before name a request by an id of its own. */
type Change = Partial<RelayedRequest> & { id?: string; isAgain?: boolean }

const change = (fields: Change, signal?: AbortSignal) =>
  fetch(`${address}/relay`, {
    method: 'POST',
    body: JSON.stringify({ method: 'POST', url: `${line}/order`, headers: {}, ...fields }),
    signal,
  }).then((answer) => answer.text())

test('sends a change to the back end once, however often its key comes', async () => {
  expect(await change({ key: 'order-1' })).toContain('"status":200')
  expect(await change({ key: 'order-1' })).toContain('"status":200')
  expect(await change({ key: 'order-1', isStatusCheck: true, age: 1 })).toContain('"status":200')
  expect(asked.map(({ headers }) => headers['idempotency-key'])).toEqual(['order-1'])
})

test.each([
  ['a member', { 'X-Auth-Token': 't' }, 1, '"status":200'],
  ['a guest, whose log-in it may be', {}, 2, 'unknown'],
])(
  'a page of the version before finds a response by the key on the phone for %s',
  async (_, headers, times, found) => {
    const [key, id] = [`order-of-${times}`, `request-of-${times}`]
    await change({ id, key, headers })
    expect(await change({ id, isAgain: true, age: 1 })).toContain('"status":200')
    await change({ id: `${id}-again`, key, headers })
    expect(asked).toHaveLength(times)
    expect(await change({ id: key, isAgain: true, age: 1 })).toContain(found)
  },
)

test('carries out a change whose phone has lost its connection, and keeps the response', async () => {
  const gone = new AbortController()
  const lost = change({ key: 'order-3', url: `${line}/slow` }, gone.signal)
  await expect.poll(() => asked).toHaveLength(1)
  gone.abort()
  await expect(lost).rejects.toThrow()
  const status = (key: string, age?: number) => change({ key, isStatusCheck: true, age })
  expect(await status('order-3')).toContain('underWay')
  await expect.poll(() => status('order-3')).toContain('done')
  // Another process may have sent it.
  expect(await status('order-4', 1)).toContain('unknown')
})

test('a change that finds no connection to the back end has never been sent', async () => {
  const closed = createServer()
  await new Promise<void>((resolve) => closed.listen(0, '127.0.0.1', resolve))
  const { port } = closed.address() as AddressInfo
  await new Promise((resolve) => closed.close(resolve))
  const own = await startServer({ folder, settings: { lines: [`http://127.0.0.1:${port}`] }, log: () => {} })
  origin = `http://127.0.0.1:${own.port}`
  const order = { method: 'POST', url: `http://127.0.0.1:${port}/order` }
  expect(await relayedHttp(`${origin}/relay`).send(order).answer).toMatchObject({ status: 0 })
  await own.stop()
})

test('unfinished requests of one caller hold a few MB at most', async () => {
  let refused = 0
  const unfinished = Array.from({ length: 12 }, () => {
    const headers = { host: address.slice(7), origin, 'content-length': 1 << 20 }
    const request = plainRequest({
      port: app.port,
      host: '127.0.0.1',
      path: '/relay',
      method: 'POST',
      headers,
    })
    request.on('error', () => refused++).on('response', () => refused++)
    request.write('x'.repeat(900_000))
    return request
  })
  await expect.poll(() => refused).toBeGreaterThan(0)
  unfinished.forEach((request) => request.destroy())
  await expect.poll(() => send(`${line}/coins`)).toMatchObject({ status: 200 })
})

test('the headers of an answer do not wait for the back end, so that no browser repeats a request', async () => {
  const gone = new AbortController()
  const answer = await fetch(`${address}/relay`, {
    method: 'POST',
    body: JSON.stringify({ method: 'GET', url: `${line}/silent`, headers: {} }),
    signal: gone.signal,
  })
  expect(answer.status).toBe(200)
  expect(answer.headers.get('x-accel-buffering')).toBe('no')
  await expect.poll(() => asked).toHaveLength(1)
  gone.abort()
})

test.each([
  [undefined, '127.0.0.1'],
  ['127.0.0.1', '10.1.1.1'],
  ['127.0.0.1, 10.1.1.1', '10.2.2.2'],
])(
  'names the caller to the back end as the proxies %s do, and believes no other sender',
  async (proxy, caller) => {
    const own = await startServer({ folder, settings: { lines: [line], proxy } })
    origin = `http://127.0.0.1:${own.port}`
    const names = ['X-Forwarded-For', 'X-Real-IP', 'Forwarded', 'True-Client-IP', 'CF-Connecting-IPv6']
    const headers = Object.fromEntries(names.map((name) => [name, '6.6.6.6']))
    const answer = await fetch(`${origin}/relay`, {
      method: 'POST',
      body: JSON.stringify({ method: 'GET', url: `${line}/coins`, headers }),
      headers: { 'x-forwarded-for': '6.6.6.6, 10.2.2.2, 10.1.1.1' },
    })
    await answer.arrayBuffer()
    expect(asked).toHaveLength(1)
    expect(asked[0]?.headers['x-forwarded-for']).toBe(caller)
    expect(JSON.stringify(asked)).not.toContain('6.6.6.6')
    await own.stop()
  },
)

test('who ends the app waits for what is under way', async () => {
  const own = await startServer({ folder, settings: { lines: [line] } })
  origin = `http://127.0.0.1:${own.port}`
  const order = relayedHttp(`${origin}/relay`).send({ method: 'POST', url: `${line}/slow` }).answer
  await expect.poll(() => asked).toHaveLength(1)
  const ended = own.stop(10_000)
  expect(await order).toMatchObject({ status: 200, text: 'done' })
  await ended
  await expect(fetch(origin)).rejects.toThrow()
})

test('an order that comes over an old connection while the app is ending is carried out, and the last there', async () => {
  const own = await startServer({ folder, settings: { lines: [line] } })
  origin = `http://127.0.0.1:${own.port}`
  const agent = new Agent({ keepAlive: true, maxSockets: 1 })
  const order = () => {
    const body = JSON.stringify({ method: 'POST', url: `${line}/order`, headers: {} })
    const more = { port: own.port, agent, method: 'POST', headers: { host: origin.slice(7), origin } }
    return askAs('', '/relay', more, body)
  }
  expect((await order()).headers.connection).toBe('keep-alive')
  const ended = own.stop(10_000)
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(await order()).toMatchObject({ status: 200, headers: { connection: 'close' } })
  await expect.poll(() => asked).toHaveLength(2)
  await ended
})

test('a request that no page of the app sends goes nowhere, and leaves no line in the log', async () => {
  const log: string[] = []
  const own = await startServer({ folder, settings: { lines: [line] }, log: (text) => log.push(text) })
  origin = `http://127.0.0.1:${own.port}`
  const requests = [
    { method: `GET\n${'x'.repeat(1e5)}` },
    { headers: { a: 'b\nc: d' } },
    { headers: { a: {} } },
  ]
  for (const request of requests) {
    const body = JSON.stringify({ method: 'GET', url: line, headers: {}, ...request })
    expect((await fetch(`${origin}/relay`, { method: 'POST', body })).status).toBe(400)
  }
  expect([asked, log]).toEqual([[], []])
  await own.stop()
})

test('whoever runs the app hears once that a back end fails, and once that it is back', async () => {
  const log: string[] = []
  const back = createServer((_, response) => response.end())
  await new Promise<void>((resolve) => back.listen(0, '127.0.0.1', resolve))
  const { port } = back.address() as AddressInfo
  const home = `http://127.0.0.1:${port}`
  const own = await startServer({ folder, settings: { lines: [home] }, log: (text) => log.push(text) })
  origin = `http://127.0.0.1:${own.port}`
  const ask = () =>
    relayedHttp(`${origin}/relay`)
      .send({ method: 'GET', url: `${home}/?token=secret` })
      .answer.catch(() => {})

  await ask()
  await new Promise((resolve) => back.close(resolve).closeAllConnections())
  await ask()
  await ask()
  await new Promise<void>((resolve) => back.listen(port, '127.0.0.1', resolve))
  await ask()
  await ask()
  expect(log).toEqual([
    expect.stringMatching(`^${home} doesn't answer: .*ECONNREFUSED`),
    `${home} answers again.`,
  ])
  await own.stop()
  back.closeAllConnections()
  back.close()
})

test('any status is an answer, a redirect to somebody else too', async () => {
  expect(await send(`${line}/missing`)).toMatchObject({ status: 404, text: 'no such thing' })
  expect(await send(`${line}/away`)).toMatchObject({ status: 302, text: 'moved' })
  expect(await send(`${line}/near`)).toMatchObject({ status: 200 })
})

test('half an answer is none', async () => {
  await expect(send(`${line}/broken`)).rejects.toThrow()
})

test('who gives up on an answer is not waited for at the back end either', async () => {
  const task = relayedHttp(`${address}/relay`).send({ method: 'GET', url: `${line}/silent` })
  await expect.poll(() => asked).toHaveLength(1)
  task.abort()
  await expect(task.answer).rejects.toThrow()
  await expect.poll(() => hungUp).toBe(true)
})

test.each([
  ['an address that the settings do not name', () => 'http://127.0.0.2/'],
  ['the app itself', () => `${address}/`],
  ['another scheme', () => 'file:///etc/passwd'],
  ['no address', () => 'coins'],
])('the relay does not go to %s', async (_, url) => {
  await expect(send(url())).rejects.toThrow('no answer')
  expect(asked).toEqual([])
})

test('the relay serves no foreign page', async () => {
  origin = 'http://elsewhere.example'
  await expect(send(`${line}/coins`)).rejects.toThrow('no answer: 403')
  expect(asked).toEqual([])
})

test.each(['elsewhere.example', 'localhost.elsewhere.example'])(
  'a site that lets its name %s lead here gets nothing of the app',
  async (host) => {
    expect((await askAs(host, '/')).status).toBe(403)
    const headers = { host, origin: `http://${host}` }
    const body = JSON.stringify({ method: 'GET', url: `${line}/coins`, headers: {} })
    expect((await askAs(host, '/relay', { method: 'POST', headers }, body)).status).toBe(403)
    expect(asked).toEqual([])
  },
)

test.each(['localhost', '127.0.0.1', '[::1]', 'phones.example'])('the app is served as %s', async (host) => {
  expect((await askAs(`${host}:${app.port}`, '/')).status).toBe(200)
})

test('a page runs its own scripts and no others', async () => {
  const { headers } = await askAs('localhost', '/')
  const known = createHash('sha256').update('start()').digest('base64')
  const [, scripts] = /script-src ([^;]*)/.exec(String(headers['content-security-policy'])) ?? []
  expect(scripts?.split(' ')).toEqual(["'self'", "'wasm-unsafe-eval'", `'sha256-${known}'`])
})

test('a page for scripts of others is of no site, and learns no settings', async () => {
  const answer = await fetch(`${address}/hybrid/guests/guest.html`)
  expect(answer.headers.get('content-security-policy')).toMatch(/^sandbox (?!.*same-origin)/)
  expect(await answer.text()).toBe('<html><head></head></html>')
})

test('whoever runs the app hears once of a certificate that is not trusted', async () => {
  const secure = createSecureServer(certificate, (_, response) => response.end())
  await new Promise<void>((resolve) => secure.listen(0, '127.0.0.1', resolve))
  const home = `https://127.0.0.1:${(secure.address() as AddressInfo).port}`
  const log: string[] = []
  const own = await startServer({ folder, settings: { lines: [home] }, log: (text) => log.push(text) })
  origin = `http://127.0.0.1:${own.port}`
  for (const path of ['/a', '/b'])
    await expect(
      relayedHttp(`${origin}/relay`).send({ method: 'GET', url: home + path }).answer,
    ).rejects.toThrow('SELF_SIGNED')
  expect(log).toHaveLength(1)
  expect(log[0]).toContain(`The certificate of ${home} isn't trusted (self-signed certificate)`)
  await own.stop()
  secure.close()
})

const others = {
  platform: 'http://p',
  objectStore: 'http://o',
  reports: 'http://r',
  countries: 'http://c',
  dictionary: 'http://d',
  c2cSocket: 'ws://s',
}

test.each([
  [{ line: ['http://a'] }, 'nothing is called "line"'],
  [{ captcha: { script: 1 } }, '"script" must be a text'],
  [{ captcha: { script: 'http://c' } }, '"captcha" needs a "clientId"'],
  [{ lines: 'http://a' }, '"lines" must be a list'],
  [{ lines: ['http://a'] }, 'beside "lines" there must be "platform", "objectStore"'],
  [{ ...others, lines: [] }, '"lines" must hold an address'],
  [
    { lines: ['exchange.test'] },
    '"lines" must be a whole address without "?" or "#", and not "exchange.test"',
  ],
  [{ platform: 'http://a/?x=1' }, '"platform" must be a whole address without "?" or "#"'],
  [[], 'it must hold names with their values'],
  [{ ownSites: ['https://a.test'] }, '"ownSites" must be a host'],
  [{ servedAs: ['a.test:8080'] }, '"servedAs" must be the name of a host, without a port'],
  [{ servedAs: ['*.a.test'] }, '"servedAs" must be the name of a host, without a port'],
  [{ proxy: 'proxy.test' }, '"proxy" must be the address of a machine'],
])('settings that can not work are refused with a reason: %j', (settings, reason) => {
  const file = join(place, 'settings.json')
  writeFileSync(file, JSON.stringify(settings))
  expect(() => readOwnSettings(file)).toThrow(reason)
})

test.each(['', 'abc', '-1', '65530'])('a port that can not work is refused with a reason: "%s"', (port) => {
  expect(() => readPort(port)).toThrow(`and not "${port}"`)
})

test('what the settings of another back end leave out is known', () => {
  const file = join(place, 'settings.json')
  writeFileSync(file, JSON.stringify({ ...others, lines: ['http://a'], helpSite: '' }))
  const missing = leftOut(readOwnSettings(file))
  expect(missing).toContain('shareSite')
  expect(missing).not.toContain('helpSite')
  expect(leftOut({ helpSite: '' })).toEqual([])
})

test('plain addresses beside a name that people open by https are known', () => {
  const own = { ...others, lines: ['https://a'], captcha: { script: 'http://c' } }
  expect(tooPlain({ ...own, servedAs: ['a.test'] })).toEqual(['objectStore', 'c2cSocket', 'captcha'])
  expect(tooPlain(own)).toEqual([])
})

test('a single setting leaves the others as the practice exchange has them', () => {
  const practice = completeSettings({ lines: ['http://a'], captcha: { script: 'http://c', clientId: '1' } })
  expect(completeSettings({ captcha: { clientId: '2' }, servedAs: ['a.test'] }, practice)).toEqual({
    ...practice,
    captcha: { script: 'http://c', clientId: '2' },
  })
})

test('an address may end in "/" or not', () => {
  const settings = (end: string) =>
    completeSettings({
      lines: [`http://a/x${end}`],
      platform: `http://b${end}`,
      objectStore: `http://c${end}`,
      helpSite: `http://d${end}`,
    })
  expect(settings('')).toMatchObject({
    lines: ['http://a/x'],
    platform: 'http://b',
    objectStore: 'http://c/',
    helpSite: 'http://d',
  })
  expect(settings('/')).toEqual(settings(''))
})

/** Signed by itself, and good for a hundred years. */
const certificate = {
  key: `-----BEGIN PRIVATE KEY-----
MIGHAgEAMBMGByqGSM49AgEGCCqGSM49AwEHBG0wawIBAQQgiei8/ulajx63+Y73
8Sk5BeVmmzmEHMfLZ5L8L5nJjeKhRANCAATLKJMOo8bvjTyYrw6ibRE60lBradbr
QEJnXdas4iq1gdn9/FOGiSeNEfSo1gHt/MJN6VFWTIJMQdP54hthqNfP
-----END PRIVATE KEY-----`,
  cert: `-----BEGIN CERTIFICATE-----
MIIBETCBuAIBATAKBggqhkjOPQQDAjAUMRIwEAYDVQQDDAlsb2NhbGhvc3QwIBcN
MjAwMTAxMDAwMDAwWhgPMjEyMDAxMDEwMDAwMDBaMBQxEjAQBgNVBAMMCWxvY2Fs
aG9zdDBZMBMGByqGSM49AgEGCCqGSM49AwEHA0IABMsokw6jxu+NPJivDqJtETrS
UGtp1utAQmdd1qziKrWB2f38U4aJJ40R9KjWAe38wk3pUVZMgkxB0/niG2Go188w
CgYIKoZIzj0EAwIDSAAwRQIgXrO9HlLUBZQtqBJaYl8Uggp6bMSfTpXu6sSpDxth
/R0CIQCEDQASiJPvsqU4gmc4lCWCW1d1JDQYqYD3/F3Py4DATA==
-----END CERTIFICATE-----`,
}
