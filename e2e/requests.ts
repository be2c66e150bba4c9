import { gunzipSync } from 'node:zlib'
import { packHead, unpackHead } from '@kit/browser/relay'
import type { Page, Request, Response, Route } from 'playwright-core'

/** Calls of the native half pass through the app's server and name their path inside. */
const isCallOf = (path: string) => (request: Request) =>
  request.method() !== 'OPTIONS' &&
  (new URL(request.url()).pathname === path || Boolean(request.postData()?.includes(path)))

/** To a call of either half. */
export const isAnswerOf = (path: string) => (response: Response) => isCallOf(path)(response.request())

/** What the exchange has said in answer to a call. */
export async function saidIn(response: Response) {
  const answer = await response.body()
  const isRelayed = new URL(response.url()).pathname === '/relay'
  const { body } = isRelayed ? unpackHead(new Uint8Array(answer).buffer) : { body: answer }
  const isPacked = body[0] === 0x1f // no JSON begins so
  return JSON.parse((isPacked ? gunzipSync(body) : Buffer.from(body)).toString())
}

/** The app asks its server again for an answer that it hasn't got. */
const isAgain = (request: Request) => Boolean(request.postData()?.includes('"isStatusCheck":true'))
/** A server that has none, either. */
const hasNone = (route: Route) => route.fulfill({ body: Buffer.from(packHead({ failed: 'lost' })) })

/** Counts the requests of a path that leave the phone. With `isLost` the exchange gets them, but its answers get lost. */
export async function watchRequests(page: Page, path: string) {
  const isCall = isCallOf(path)
  let mayLeave: Promise<void> | undefined
  const requests = {
    sent: 0,
    /** What the last one said. */
    text: '',
    isLost: false,
    /** Keeps the next one back, until the returned function is called. That settles once its answer has come. */
    hold(): () => Promise<unknown> {
      let letGo = () => {}
      mayLeave = new Promise((resolve) => (letGo = resolve))
      const held = page.waitForRequest(isCall)
      return async () => {
        letGo()
        await (await held).response()
      }
    },
  }
  await page.route(
    ({ pathname }) => pathname === '/relay' || pathname === path,
    async (route) => {
      if (isAgain(route.request())) return requests.isLost ? hasNone(route) : route.fallback()
      if (!isCall(route.request())) return route.fallback()
      requests.sent++
      requests.text = route.request().postData() ?? ''
      const held = mayLeave
      mayLeave = undefined
      await held
      if (!requests.isLost) return route.fallback()
      await route.fetch()
      await route.abort()
    },
  )
  return requests
}

/** The next call of this path reaches the exchange, which does it; its answer gets lost. */
export async function loseAnswer(page: Page, path: string): Promise<void> {
  const isCall = isCallOf(path)
  let isLost = false
  await page.route(
    ({ pathname }) => pathname === '/relay' || pathname === path,
    async (route) => {
      if (!isCall(route.request())) return route.fallback()
      if (isLost) return route.fallback()
      isLost = true
      await route.fetch()
      await route.abort()
    },
  )
}
