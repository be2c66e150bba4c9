// @vitest-environment node
import { request } from 'node:http'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from './testing'

let office: Awaited<ReturnType<typeof exchangeForTests>>
let control: URL
beforeAll(async () => {
  office = await exchangeForTests()
  const line = office.said.find((each) => each.startsWith('faults'))
  control = new URL(line?.split(' ').at(-1) ?? '')
})
afterAll(() => office.exchange.stop())

const turn = (path: string, headers = {}, method = 'POST') =>
  new Promise<number | undefined>((resolve, reject) => {
    request(control, { path, method, headers }, (answer) => resolve(answer.resume().statusCode))
      .on('error', reject)
      .end()
  })
const code = async () => (await (await fetch(`${office.line}/uc/check/login`)).json()) as unknown
const refuseLogins = '/path?path=/uc/check/login&kind=refused&code=9'

test('a person can turn the faults from outside', async () => {
  expect(await turn(refuseLogins)).toBe(200)
  expect(await code()).toMatchObject({ code: 9 })
  expect(await turn('/clear')).toBe(200)
  expect(await code()).toMatchObject({ code: 4000 })
  expect(await turn('/answers?texts=1')).toBe(200)
  expect(await code()).toMatchObject({ code: '4000' })
  expect(await turn('/clear')).toBe(200)
  expect(await turn('/line')).toBe(400)
  expect(await turn('//')).toBe(400)
  expect(await turn('/deposit?member=13800000001&coin=usdt&amount=5')).toBe(200)
  expect(await turn('/deposit?member=nobody@example.com&coin=USDT&amount=5')).toBe(400)
})

test.each([
  ['a form on another page', { origin: 'http://elsewhere.example' }],
  ['a page without an origin', { origin: 'null' }],
  ['a page of another program on this machine', { origin: 'http://localhost:1' }],
  ['a picture on another page', { 'sec-fetch-site': 'cross-site' }],
  ['a site whose name leads to this machine', { host: 'elsewhere.example' }],
])('%s can not', async (_, headers) => {
  expect(await turn(refuseLogins, headers)).toBe(403)
  expect(await turn('/', headers, 'GET')).toBe(403)
  expect(await code()).toMatchObject({ code: 4000 })
})
