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
import { completeSettings, findMissing, readOwnSettings, readPort, findPlainHttp } from './settings'

const directory = mkdtempSync(join(tmpdir(), 'served-'))
const folder = join(directory, 'app')
let app: RunningServer
let address: string

const backEnd = createServer((request, response) => {
  let body = ''
  request.on('data', (piece) => (body += piece))
  request.on('end', () => {
    requests.push({ url: request.url, method: request.method, headers: request.headers, body })
    const path = request.url ?? ''
    if (path === '/silent') response.on('close', () => (isAborted = true))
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
let requests: (Pick<IncomingMessage, 'url' | 'method' | 'headers'> & { body: string })[] = []
let isAborted = false
let backEndUrl: string

/** Requests of pages have an origin, those of Node don't. */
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
  writeFileSync(join(directory, 'secret.txt'), 'outside')

  await new Promise<void>((resolve) => backEnd.listen(0, '127.0.0.1', resolve))
  backEndUrl = `http://127.0.0.1:${(backEnd.address() as AddressInfo).port}`
  const settings = { lines: [backEndUrl], shareSite: '</script><b>$&', servedAs: ['phones.example'] }
  app = await startServer({ folder, settings })
  address = `http://127.0.0.1:${app.port}`
  vi.stubGlobal('fetch', (to: string, more?: RequestInit) =>
    realFetch(to, { ...more, headers: { ...more?.headers, origin } }),
  )
})
beforeEach(() => {
  requests = []
  origin = address
})
afterAll(async () => {
  vi.unstubAllGlobals()
  await app.stop()
  backEnd.closeAllConnections()
  backEnd.close()
  rmSync(directory, { recursive: true })
})

/** Sends the path and host exactly as given. */
const requestAs = (host: string, path: string, more: RequestOptions = {}, body = '') =>
  new Promise<{ status?: number; headers: IncomingMessage['headers'] }>((resolve, reject) => {
    const options = { port: app.port, host: '127.0.0.1', path, headers: { host }, ...more }
    plainRequest(options, (response) =>
      resolve({ status: response.resume().statusCode, headers: response.headers }),
    )
      .on('error', reject)
      .end(body)
  })

const send = (url: string, more: { method?: string; headers?: Record<string, string>; body?: string } = {}) =>
  relayedHttp(`${address}/relay`).send({ method: 'GET', url, ...more }).response

test('writes the settings into the page, including markup in their texts', async () => {
  const page = await (await fetch(address)).text()
  const [, text = ''] =
    /<script type="application\/json" id="settings" data-version="[\w-]+">(.*?)<\/script><\/head>/.exec(
      page,
    ) ?? []
  expect(JSON.parse(text)).toMatchObject({ lines: [backEndUrl], shareSite: '</script><b>$&' })
  expect(page.endsWith('<body>the app</body></html>')).toBe(true)
})

test('lets browsers cache a page of a web view only under the current version', async () => {
  const version = /data-version="([\w-]+)"/.exec(await (await fetch(address)).text())?.[1]
  const cacheOf = async (path: string) => (await fetch(address + path)).headers.get('cache-control')
  expect(await cacheOf(`/hybrid/html/page.html?v=${version}`)).toContain('immutable')
  expect(await cacheOf('/hybrid/html/page.html?v=older')).toBe('no-cache')
  expect(await cacheOf(`/?v=${version}`)).toBe('no-cache')
})

test('serves parts of older and newer builds', async () => {
  mkdirSync(join(directory, 'earlier/assets'), { recursive: true })
  writeFileSync(join(directory, 'earlier/assets/index-0001.js'), 'old()')
  expect(await (await fetch(`${address}/assets/index-0001.js`)).text()).toBe('old()')
  // A newer build appears while the server runs.
  expect((await fetch(`${address}/assets/index-0002.js`)).status).toBe(404)
  writeFileSync(join(folder, 'assets/index-0002.js'), 'new()')
  expect(await (await fetch(`${address}/assets/index-0002.js`)).text()).toBe('new()')
})

test('serves files with a hash in their name compressed and as immutable', async () => {
  const response = await fetch(`${address}/assets/index-1234.js`)
  expect(await response.text()).toBe('run()')
  expect(response.headers.get('content-type')).toContain('text/javascript')
  expect(response.headers.get('content-encoding')).toBe('gzip')
  expect(response.headers.get('cache-control')).toContain('immutable')
})

test.each(['/../secret.txt', '/assets/../../secret.txt', '/%2e%2e/secret.txt', '/..%2fsecret.txt', '//'])(
  'serves no file outside the app: %s',
  async (path) => expect((await requestAs('localhost', path)).status).toBe(404),
)

test('relays headers that a page can not set, and returns cookies', async () => {
  const headers = { Cookie: 'sid=0', 'user-agent': 'phone', 'x-auth-token': 't', Host: 'elsewhere' }
  const response = await send(`${backEndUrl}/coins?v=1`, { method: 'POST', headers, body: 'a=ä' })
  expect(requests).toMatchObject([{ url: '/coins?v=1', method: 'POST', body: 'a=ä' }])
  expect(requests[0]?.headers).toMatchObject({
    cookie: 'sid=0',
    'user-agent': 'phone',
    'x-auth-token': 't',
    host: backEndUrl.slice('http://'.length),
  })
  expect(response).toMatchObject({ status: 200, text: '{"data":"比特幣"}' })
  expect(response.headers['set-cookie']).toBe('sid=1; Path=/; HttpOnly, b=2')
})

/** Pages of the previous version send an id for each request. */
type Change = Partial<RelayedRequest> & { id?: string; isAgain?: boolean }

const sendChange = (fields: Change, signal?: AbortSignal) =>
  fetch(`${address}/relay`, {
    method: 'POST',
    body: JSON.stringify({ method: 'POST', url: `${backEndUrl}/order`, headers: {}, ...fields }),
    signal,
  }).then((response) => response.text())

test('sends a change to the back end once when its key is repeated', async () => {
  expect(await sendChange({ key: 'order-1' })).toContain('"status":200')
  expect(await sendChange({ key: 'order-1' })).toContain('"status":200')
  expect(await sendChange({ key: 'order-1', isStatusCheck: true, age: 1 })).toContain('"status":200')
  expect(requests.map(({ headers }) => headers['idempotency-key'])).toEqual(['order-1'])
})

test.each([
  ['a member', { 'X-Auth-Token': 't' }, 1, '"status":200'],
  ['a guest, but not by the key, which may be that of a login', {}, 2, 'unknown'],
])(
  'returns the response to a page of the previous version for %s',
  async (_, headers, expectedRequests, found) => {
    const [key, id] = [`order-of-${expectedRequests}`, `request-of-${expectedRequests}`]
    await sendChange({ id, key, headers })
    expect(await sendChange({ id, isAgain: true, age: 1 })).toContain('"status":200')
    await sendChange({ id: `${id}-again`, key, headers })
    expect(requests).toHaveLength(expectedRequests)
    expect(await sendChange({ id: key, isAgain: true, age: 1 })).toContain(found)
  },
)

test('completes a change whose phone has disconnected, and stores the response', async () => {
  const controller = new AbortController()
  const lost = sendChange({ key: 'order-3', url: `${backEndUrl}/slow` }, controller.signal)
  await expect.poll(() => requests).toHaveLength(1)
  controller.abort()
  await expect(lost).rejects.toThrow()
  const status = (key: string, age?: number) => sendChange({ key, isStatusCheck: true, age })
  expect(await status('order-3')).toContain('underWay')
  await expect.poll(() => status('order-3')).toContain('done')
  // Another process may have sent it.
  expect(await status('order-4', 1)).toContain('unknown')
})

test('reports a change as not sent when the back end refuses the connection', async () => {
  const closed = createServer()
  await new Promise<void>((resolve) => closed.listen(0, '127.0.0.1', resolve))
  const { port } = closed.address() as AddressInfo
  await new Promise((resolve) => closed.close(resolve))
  const otherApp = await startServer({
    folder,
    settings: { lines: [`http://127.0.0.1:${port}`] },
    log: () => {},
  })
  origin = `http://127.0.0.1:${otherApp.port}`
  const order = { method: 'POST', url: `http://127.0.0.1:${port}/order` }
  expect(await relayedHttp(`${origin}/relay`).send(order).response).toMatchObject({ status: 0 })
  await otherApp.stop()
})

test('limits the memory for unfinished requests of one caller', async () => {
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
  await expect.poll(() => send(`${backEndUrl}/coins`)).toMatchObject({ status: 200 })
})

test('sends the response headers before the back end responds, so that browsers never repeat a request', async () => {
  const controller = new AbortController()
  const response = await fetch(`${address}/relay`, {
    method: 'POST',
    body: JSON.stringify({ method: 'GET', url: `${backEndUrl}/silent`, headers: {} }),
    signal: controller.signal,
  })
  expect(response.status).toBe(200)
  expect(response.headers.get('x-accel-buffering')).toBe('no')
  await expect.poll(() => requests).toHaveLength(1)
  controller.abort()
})

test.each([
  [undefined, '127.0.0.1'],
  ['127.0.0.1', '10.1.1.1'],
  ['127.0.0.1, 10.1.1.1', '10.2.2.2'],
])(
  'forwards the caller as reported by trusted proxies (%s) and ignores all other headers',
  async (proxy, caller) => {
    const otherApp = await startServer({ folder, settings: { lines: [backEndUrl], proxy } })
    origin = `http://127.0.0.1:${otherApp.port}`
    const names = ['X-Forwarded-For', 'X-Real-IP', 'Forwarded', 'True-Client-IP', 'CF-Connecting-IPv6']
    const headers = Object.fromEntries(names.map((name) => [name, '6.6.6.6']))
    const response = await fetch(`${origin}/relay`, {
      method: 'POST',
      body: JSON.stringify({ method: 'GET', url: `${backEndUrl}/coins`, headers }),
      headers: { 'x-forwarded-for': '6.6.6.6, 10.2.2.2, 10.1.1.1' },
    })
    await response.arrayBuffer()
    expect(requests).toHaveLength(1)
    expect(requests[0]?.headers['x-forwarded-for']).toBe(caller)
    expect(JSON.stringify(requests)).not.toContain('6.6.6.6')
    await otherApp.stop()
  },
)

test('completes pending requests before stopping', async () => {
  const otherApp = await startServer({ folder, settings: { lines: [backEndUrl] } })
  origin = `http://127.0.0.1:${otherApp.port}`
  const order = relayedHttp(`${origin}/relay`).send({ method: 'POST', url: `${backEndUrl}/slow` }).response
  await expect.poll(() => requests).toHaveLength(1)
  const ended = otherApp.stop(10_000)
  expect(await order).toMatchObject({ status: 200, text: 'done' })
  await ended
  await expect(fetch(origin)).rejects.toThrow()
})

test('carries out an order that arrives over an idle connection while stopping, then closes it', async () => {
  const otherApp = await startServer({ folder, settings: { lines: [backEndUrl] } })
  origin = `http://127.0.0.1:${otherApp.port}`
  const agent = new Agent({ keepAlive: true, maxSockets: 1 })
  const order = () => {
    const body = JSON.stringify({ method: 'POST', url: `${backEndUrl}/order`, headers: {} })
    const more = { port: otherApp.port, agent, method: 'POST', headers: { host: origin.slice(7), origin } }
    return requestAs('', '/relay', more, body)
  }
  expect((await order()).headers.connection).toBe('keep-alive')
  const ended = otherApp.stop(10_000)
  await new Promise((resolve) => setTimeout(resolve, 200))
  expect(await order()).toMatchObject({ status: 200, headers: { connection: 'close' } })
  await expect.poll(() => requests).toHaveLength(2)
  await ended
})

test('rejects malformed requests without logging them', async () => {
  const log: string[] = []
  const otherApp = await startServer({
    folder,
    settings: { lines: [backEndUrl] },
    log: (text) => log.push(text),
  })
  origin = `http://127.0.0.1:${otherApp.port}`
  const malformed = [
    { method: `GET\n${'x'.repeat(1e5)}` },
    { headers: { a: 'b\nc: d' } },
    { headers: { a: {} } },
  ]
  for (const request of malformed) {
    const body = JSON.stringify({ method: 'GET', url: backEndUrl, headers: {}, ...request })
    expect((await fetch(`${origin}/relay`, { method: 'POST', body })).status).toBe(400)
  }
  expect([requests, log]).toEqual([[], []])
  await otherApp.stop()
})

test('logs once that a back end fails and once that it responds again', async () => {
  const log: string[] = []
  const otherBackEnd = createServer((_, response) => response.end())
  await new Promise<void>((resolve) => otherBackEnd.listen(0, '127.0.0.1', resolve))
  const { port } = otherBackEnd.address() as AddressInfo
  const url = `http://127.0.0.1:${port}`
  const otherApp = await startServer({ folder, settings: { lines: [url] }, log: (text) => log.push(text) })
  origin = `http://127.0.0.1:${otherApp.port}`
  const sendRequest = () =>
    relayedHttp(`${origin}/relay`)
      .send({ method: 'GET', url: `${url}/?token=secret` })
      .response.catch(() => {})

  await sendRequest()
  await new Promise((resolve) => otherBackEnd.close(resolve).closeAllConnections())
  await sendRequest()
  await sendRequest()
  await new Promise<void>((resolve) => otherBackEnd.listen(port, '127.0.0.1', resolve))
  await sendRequest()
  await sendRequest()
  expect(log).toEqual([
    expect.stringMatching(`^${url} doesn't answer: .*ECONNREFUSED`),
    `${url} answers again.`,
  ])
  await otherApp.stop()
  otherBackEnd.closeAllConnections()
  otherBackEnd.close()
})

test('returns responses of any status, and follows redirects only within the back end', async () => {
  expect(await send(`${backEndUrl}/missing`)).toMatchObject({ status: 404, text: 'no such thing' })
  expect(await send(`${backEndUrl}/away`)).toMatchObject({ status: 302, text: 'moved' })
  expect(await send(`${backEndUrl}/near`)).toMatchObject({ status: 200 })
})

test('rejects when the response breaks off', async () => {
  await expect(send(`${backEndUrl}/broken`)).rejects.toThrow()
})

test('cancels the request to the back end when the caller aborts', async () => {
  const task = relayedHttp(`${address}/relay`).send({ method: 'GET', url: `${backEndUrl}/silent` })
  await expect.poll(() => requests).toHaveLength(1)
  task.abort()
  await expect(task.response).rejects.toThrow()
  await expect.poll(() => isAborted).toBe(true)
})

test.each([
  ['an address that the settings do not name', () => 'http://127.0.0.2/'],
  ['the app itself', () => `${address}/`],
  ['another scheme', () => 'file:///etc/passwd'],
  ['no address', () => 'coins'],
])('does not relay to %s', async (_, url) => {
  await expect(send(url())).rejects.toThrow('no response')
  expect(requests).toEqual([])
})

test('does not relay for pages of other sites', async () => {
  origin = 'http://elsewhere.example'
  await expect(send(`${backEndUrl}/coins`)).rejects.toThrow('no response: 403')
  expect(requests).toEqual([])
})

test.each(['elsewhere.example', 'localhost.elsewhere.example'])(
  'refuses the host %s, which another site may have pointed to this machine',
  async (host) => {
    expect((await requestAs(host, '/')).status).toBe(403)
    const headers = { host, origin: `http://${host}` }
    const body = JSON.stringify({ method: 'GET', url: `${backEndUrl}/coins`, headers: {} })
    expect((await requestAs(host, '/relay', { method: 'POST', headers }, body)).status).toBe(403)
    expect(requests).toEqual([])
  },
)

test.each(['localhost', '127.0.0.1', '[::1]', 'phones.example'])('serves the app as %s', async (host) => {
  expect((await requestAs(`${host}:${app.port}`, '/')).status).toBe(200)
})

test('allows a page only its own scripts', async () => {
  const { headers } = await requestAs('localhost', '/')
  const scriptHash = createHash('sha256').update('start()').digest('base64')
  const [, scripts] = /script-src ([^;]*)/.exec(String(headers['content-security-policy'])) ?? []
  expect(scripts?.split(' ')).toEqual(["'self'", "'wasm-unsafe-eval'", `'sha256-${scriptHash}'`])
})

test('sandboxes pages for outside scripts and gives them no settings', async () => {
  const response = await fetch(`${address}/hybrid/guests/guest.html`)
  expect(response.headers.get('content-security-policy')).toMatch(/^sandbox (?!.*same-origin)/)
  expect(await response.text()).toBe('<html><head></head></html>')
})

test('logs an untrusted certificate once', async () => {
  const secure = createSecureServer(certificate, (_, response) => response.end())
  await new Promise<void>((resolve) => secure.listen(0, '127.0.0.1', resolve))
  const url = `https://127.0.0.1:${(secure.address() as AddressInfo).port}`
  const log: string[] = []
  const otherApp = await startServer({ folder, settings: { lines: [url] }, log: (text) => log.push(text) })
  origin = `http://127.0.0.1:${otherApp.port}`
  for (const path of ['/a', '/b'])
    await expect(
      relayedHttp(`${origin}/relay`).send({ method: 'GET', url: url + path }).response,
    ).rejects.toThrow('SELF_SIGNED')
  expect(log).toHaveLength(1)
  expect(log[0]).toContain(`The certificate of ${url} isn't trusted (self-signed certificate)`)
  await otherApp.stop()
  secure.close()
})

const otherSettings = {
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
  [{ ...otherSettings, lines: [] }, '"lines" must hold an address'],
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
])('rejects invalid settings with a reason: %j', (settings, reason) => {
  const file = join(directory, 'settings.json')
  writeFileSync(file, JSON.stringify(settings))
  expect(() => readOwnSettings(file)).toThrow(reason)
})

test.each(['', 'abc', '-1', '65530'])('rejects an invalid port with a reason: "%s"', (port) => {
  expect(() => readPort(port)).toThrow(`and not "${port}"`)
})

test('finds settings of another back end that are missing', () => {
  const file = join(directory, 'settings.json')
  writeFileSync(file, JSON.stringify({ ...otherSettings, lines: ['http://a'], helpSite: '' }))
  const missing = findMissing(readOwnSettings(file))
  expect(missing).toContain('shareSite')
  expect(missing).not.toContain('helpSite')
  expect(findMissing({ helpSite: '' })).toEqual([])
})

test('finds plain http addresses when the app is served under a host name', () => {
  const otherApp = { ...otherSettings, lines: ['https://a'], captcha: { script: 'http://c' } }
  expect(findPlainHttp({ ...otherApp, servedAs: ['a.test'] })).toEqual([
    'objectStore',
    'c2cSocket',
    'captcha',
  ])
  expect(findPlainHttp(otherApp)).toEqual([])
})

test('completes the settings with those of the practice exchange', () => {
  const practice = completeSettings({ lines: ['http://a'], captcha: { script: 'http://c', clientId: '1' } })
  expect(completeSettings({ captcha: { clientId: '2' }, servedAs: ['a.test'] }, practice)).toEqual({
    ...practice,
    captcha: { script: 'http://c', clientId: '2' },
  })
})

test('accepts addresses with and without a final "/"', () => {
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

/** Self-signed, valid until 2120. */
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
