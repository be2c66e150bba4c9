// @vitest-environment node
import { afterAll, beforeAll, expect, test } from 'vitest'
import { exchangeForTests } from '../testing'

let office: Awaited<ReturnType<typeof exchangeForTests>>
beforeAll(async () => void (office = await exchangeForTests()))
afterAll(() => office.exchange.stop())

test('a person can turn the faults from outside, a web page cannot', async () => {
  // The log line that begins with "faults" ends with the control address, so its last word is the
  // base of each call below.
  const control =
    office.said
      .find((line) => line.startsWith('faults'))
      ?.split(' ')
      .at(-1) ?? ''
  const turn = async (call: string, headers = {}) =>
    (await fetch(control + call, { method: 'POST', headers })).status
  const code = async () => (await (await fetch(`${office.line}/uc/check/login`)).json()) as unknown

  expect(await turn('/path?path=/uc/check/login&kind=refused&code=9', { origin: 'http://elsewhere' })).toBe(
    403,
  )
  // Still the answer from before any fault: the refused call must have changed nothing, which the
  // 403 alone wouldn't prove.
  expect(await code()).toMatchObject({ code: 4000 })
  expect(await turn('/path?path=/uc/check/login&kind=refused&code=9')).toBe(200)
  expect(await code()).toMatchObject({ code: 9 })
  expect(await turn('/clear')).toBe(200)
  expect(await code()).toMatchObject({ code: 4000 })
  // Without its parameters a call is turned down with 400 instead of setting a fault for no
  // particular line.
  expect(await turn('/line')).toBe(400)
})
