// @vitest-environment node
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { createServer, request as plainRequest, type IncomingMessage } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { relayedHttp } from '@kit/browser/http'
import { startServer, type RunningServer } from '.'
import { completeSettings, readOwnSettings } from './settings'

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
  writeFileSync(join(folder, 'index.html'), '<html><head></head><body>the app</body></html>')
  writeFileSync(join(folder, 'assets/index-1234.js'), 'run()')
  writeFileSync(join(folder, 'assets/index-1234.js.gz'), gzipSync('run()'))
  writeFileSync(join(place, 'secret.txt'), 'outside')

  await new Promise<void>((resolve) => backEnd.listen(0, '127.0.0.1', resolve))
  line = `http://127.0.0.1:${(backEnd.address() as AddressInfo).port}`
  app = await startServer({ folder, settings: { lines: [line], shareSite: '</script><b>$&' } })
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

const send = (url: string, more: { method?: string; headers?: Record<string, string>; body?: string } = {}) =>
  relayedHttp(`${address}/relay`).send({ method: 'GET', url, ...more }).answer

test('a page gets the settings, whatever texts they hold', async () => {
  const page = await (await fetch(address)).text()
  const [, text = ''] =
    /<script type="application\/json" id="settings">(.*?)<\/script><\/head>/.exec(page) ?? []
  expect(JSON.parse(text)).toMatchObject({ lines: [line], shareSite: '</script><b>$&' })
  expect(page.endsWith('<body>the app</body></html>')).toBe(true)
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
  async (path) => {
    const status = await new Promise((resolve, reject) => {
      plainRequest({ port: app.port, host: '127.0.0.1', path }, (answer) => resolve(answer.statusCode))
        .on('error', reject)
        .end()
    })
    expect(status).toBe(404)
  },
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
  await vi.waitFor(() => expect(asked).toHaveLength(1))
  task.abort()
  await expect(task.answer).rejects.toThrow()
  await vi.waitFor(() => expect(hungUp).toBe(true))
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
  await expect(send(`${line}/coins`)).rejects.toThrow('for the app only')
  expect(asked).toEqual([])
})

test.each([
  [{ line: ['http://a'] }, 'nothing is called "line"'],
  [{ captcha: { script: 1 } }, '"script" must be a text'],
  [{ lines: 'http://a' }, '"lines" must be a list of texts'],
  [{ lines: ['http://a'] }, 'beside "lines", "platform" must be a whole address'],
  [{ lines: ['exchange.test'] }, '"lines" must hold whole addresses'],
])('settings that can not work are refused with a reason: %j', (settings, reason) => {
  const file = join(place, 'settings.json')
  writeFileSync(file, JSON.stringify(settings))
  expect(() => readOwnSettings(file)).toThrow(reason)
})

test('a single setting leaves the others as the practice exchange has them', () => {
  const practice = completeSettings({ lines: ['http://a'], captcha: { script: 'http://c', clientId: '1' } })
  expect(completeSettings({ captcha: { clientId: '2' }, objectStore: 'http://o' }, practice)).toMatchObject({
    lines: ['http://a'],
    captcha: { script: 'http://c', clientId: '2' },
    objectStore: 'http://o/',
  })
})
