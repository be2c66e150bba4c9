// @vitest-environment node: others take a response with the status 0
import { expect, test, vi } from 'vitest'
import { packHead } from '../browser/relay'
import { fetchRelayed } from './fetchRelayed'

test('a change that has got lost before anybody could act on it is told from one without an answer', async () => {
  const never = packHead({ status: 0, headers: {} }).slice()
  vi.stubGlobal('fetch', async () => new Response(new Blob([never])))
  const response = await fetchRelayed('https://a.lines.test/otc/release', { method: 'POST' })
  vi.unstubAllGlobals()
  expect([response.status, await response.text()]).toEqual([0, ''])
})
