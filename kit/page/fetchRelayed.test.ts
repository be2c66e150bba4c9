// @vitest-environment node: happy-dom allows a response with the status 0
import { expect, test, vi } from 'vitest'
import { packHead } from '../browser/relay'
import { fetchRelayed } from './fetchRelayed'

test('returns status 0 for a change that never reached the back end', async () => {
  // A head without any body bytes. `fetchRelayed` has to turn its status 0 into
  // `Response.error()`, because the `Response` constructor throws a RangeError for 0.
  const notSent = packHead({ status: 0, headers: {} }).slice()
  vi.stubGlobal('fetch', async () => new Response(new Blob([notSent])))
  const response = await fetchRelayed('https://a.lines.test/otc/release', { method: 'POST' })
  vi.unstubAllGlobals()
  expect([response.status, await response.text()]).toEqual([0, ''])
})
