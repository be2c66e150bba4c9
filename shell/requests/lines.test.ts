/*
 * Checks that loadBaseConfig accepts nothing but a JSON object from a 2xx response: valid JSON
 * with status 404, a list and HTML all give `undefined`.
 */
import { expect, test } from 'vitest'
import { testShell } from '../testing'
import { loadBaseConfig } from './lines'

test.each([
  ['{"defi":{"chain":1}}', 200, { defi: { chain: 1 } }],
  ['{"defi":{}}', 404, undefined],
  ['[]', 200, undefined],
  ['<html>', 200, undefined],
])('the base configuration %s with status %i gives %o', async (text, status, config) => {
  const { http } = testShell()
  const loaded = loadBaseConfig('https://objects.test/')
  http.last('https://objects.test/base.json?v=').answer(text, { status })
  expect(await loaded).toEqual(config)
})
