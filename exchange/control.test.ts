// @vitest-environment node
import { request } from 'node:http'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from './testing'

let setup: Awaited<ReturnType<typeof exchangeForTests>>
let control: URL
beforeAll(async () => {
  setup = await exchangeForTests()
  // The control address appears only in the log, as the last word of the entry starting with
  // "faults". Without that entry, `new URL('')` throws and the setup fails.
  const line = setup.logLines.find((entry) => entry.startsWith('faults'))
  control = new URL(line?.split(' ').at(-1) ?? '')
})
afterAll(() => setup.exchange.stop())

/**
 * The options override the path of `control`, so "//" is sent exactly as written. Only the status
 * matters here; `resume()` discards the body so that the connection is released.
 */
const send = (path: string, headers = {}, method = 'POST') =>
  new Promise<number | undefined>((resolve, reject) => {
    request(control, { path, method, headers }, (response) => resolve(response.resume().statusCode))
      .on('error', reject)
      .end()
  })
const code = async () => (await (await fetch(`${setup.line}/uc/check/login`)).json()) as unknown
const refuseLogins = '/path?path=/uc/check/login&kind=refused&code=9'

test('controls faults by HTTP requests', async () => {
  expect(await send(refuseLogins)).toBe(200)
  expect(await code()).toMatchObject({ code: 9 })
  expect(await send('/clear')).toBe(200)
  expect(await code()).toMatchObject({ code: 4000 })
  expect(await send('/answers?texts=1')).toBe(200)
  // The fault of the login path is gone by now, so this is the usual code, turned into a string by
  // `texts=1`.
  expect(await code()).toMatchObject({ code: '4000' })
  expect(await send('/clear')).toBe(200)
  expect(await send('/line')).toBe(400)
  expect(await send('//')).toBe(400)
  // The member is found by phone number here, and the coin is accepted in lower case.
  expect(await send('/deposit?member=13800000001&coin=usdt&amount=5')).toBe(200)
  expect(await send('/deposit?member=nobody@example.com&coin=USDT&amount=5')).toBe(400)
})

test.each([
  ['a form on another page', { origin: 'http://elsewhere.example' }],
  ['a page without an origin', { origin: 'null' }],
  ['a page of another program on this machine', { origin: 'http://localhost:1' }],
  ['a picture on another page', { 'sec-fetch-site': 'cross-site' }],
  ['a site whose name leads to this machine', { host: 'elsewhere.example' }],
])('refuses requests from %s', async (_, headers) => {
  expect(await send(refuseLogins, headers)).toBe(403)
  expect(await send('/', headers, 'GET')).toBe(403)
  // A refused request must not have set its fault either, otherwise the code would be 9.
  expect(await code()).toMatchObject({ code: 4000 })
})
