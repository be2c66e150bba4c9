import { gunzipSync } from 'node:zlib'
import { packHead, unpackHead } from '@kit/browser/relay'
import type { Page, Request, Response, Route } from 'playwright-core'

/** Relayed requests contain the path in their body. */
const isRequestTo = (path: string) => (request: Request) =>
  request.method() !== 'OPTIONS' &&
  (new URL(request.url()).pathname === path || Boolean(request.postData()?.includes(path)))

export const isResponseOf = (path: string) => (response: Response) => isRequestTo(path)(response.request())

/** Parses the response of the exchange, relayed or not. */
export async function readResponse(response: Response) {
  const content = await response.body()
  const isRelayed = new URL(response.url()).pathname === '/relay'
  const { body } = isRelayed ? unpackHead(new Uint8Array(content).buffer) : { body: content }
  const isCompressed = body[0] === 0x1f // gzip; JSON never starts with this byte
  return JSON.parse((isCompressed ? gunzipSync(body) : Buffer.from(body)).toString())
}

const isStatusCheck = (request: Request) => Boolean(request.postData()?.includes('"isStatusCheck":true'))
const reportNoResponse = (route: Route) => route.fulfill({ body: Buffer.from(packHead({ failed: 'lost' })) })

/** Counts the requests to a path. With `isLost` the exchange receives them, but its responses are lost. */
export async function watchRequests(page: Page, path: string) {
  const isCall = isRequestTo(path)
  let released: Promise<void> | undefined
  const requests = {
    sent: 0,
    /** The body of the latest one. */
    text: '',
    isLost: false,
    /** Holds the next one back until the returned function is called, which resolves with its response. */
    hold(): () => Promise<unknown> {
      let release = () => {}
      released = new Promise((resolve) => (release = resolve))
      const request = page.waitForRequest(isCall)
      return async () => {
        release()
        await (await request).response()
      }
    },
  }
  await page.route(
    ({ pathname }) => pathname === '/relay' || pathname === path,
    async (route) => {
      if (isStatusCheck(route.request())) return requests.isLost ? reportNoResponse(route) : route.fallback()
      if (!isCall(route.request())) return route.fallback()
      requests.sent++
      requests.text = route.request().postData() ?? ''
      const request = released
      released = undefined
      await request
      if (!requests.isLost) return route.fallback()
      await route.fetch()
      await route.abort()
    },
  )
  return requests
}

/** Lets the exchange carry out the next request to this path, but loses the response. */
export async function loseResponse(page: Page, path: string): Promise<void> {
  const isCall = isRequestTo(path)
  let isLost = false
  await page.route(
    ({ pathname }) => pathname === '/relay' || pathname === path,
    async (route) => {
      if (isLost || !isCall(route.request())) return route.fallback()
      isLost = true
      await route.fetch()
      await route.abort()
    },
  )
}
