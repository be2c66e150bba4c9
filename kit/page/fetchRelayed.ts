import { relayed } from '../relayed'

interface Options {
  method?: string
  headers?: Record<string, string>
  body?: string
  /** Two requests with one key are one order. */
  key?: string
  signal?: AbortSignal
}

/**
 * Like `fetch`, for requests to the app's back ends. They take the way of the native pages: a broken connection never
 * repeats them, and the back ends need not know of browsers. Files go straight to where they belong.
 */
export async function fetchRelayed(
  url: string,
  { method = 'GET', headers = {}, body, key, signal }: Options = {},
): Promise<Response> {
  const { status, headers: said, bytes } = await relayed({ method, url, headers, body, key }, signal)
  return new Response(bytes.length ? bytes : null, { status, headers: said })
}
