/*
 * Breaks the connection on a change's first request and checks that the follow-up question carries
 * the same id and an age from the clock that moved on.
 */
import { expect, test, vi } from 'vitest'
import { packHead, type RelayedRequest } from './browser/relay'
import { relayed } from './relayed'

test('a phone that has slept after an order says how long ago that was', async () => {
  const minutes = 10 * 60_000
  const sentAt = Date.now()
  // Stands still as during sleep, so the age can only come from `Date.now`.
  vi.spyOn(performance, 'now').mockReturnValue(1000)
  const asked: RelayedRequest[] = []
  vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) => {
    asked.push(JSON.parse(body))
    if (asked.length > 1) return new Response(new Blob([packHead({ status: 200, headers: {} }).slice()]))
    vi.spyOn(Date, 'now').mockReturnValue(sentAt + minutes)
    throw new TypeError('Failed to fetch')
  })
  const answer = await relayed({ method: 'POST', url: 'https://a.lines.test/order', headers: {} })
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  expect(answer.status).toBe(200)
  expect(asked.at(-1)).toMatchObject({ isAgain: true, id: asked[0]?.id })
  // `relayed` reads the date slightly after `sentAt`, so the age may fall just short of 600,000.
  expect(asked.at(-1)?.age).toBeGreaterThanOrEqual(minutes - 1000)
})
