import type { ChangeStatus, HttpRequest } from '../phone'
import { fetchStatus, sendViaRelay } from '../relayClient'

interface Options extends Partial<Pick<HttpRequest, 'method' | 'headers' | 'key' | 'isReadOnly'>> {
  body?: string
  signal?: AbortSignal
}

/**
 * Like `fetch`, for requests to the app's back ends. They take the way of the native pages: a broken connection never
 * repeats them, and the back ends need not know of browsers. Files go straight to where they belong.
 */
export async function fetchRelayed(
  url: string,
  { method = 'GET', headers = {}, signal, ...more }: Options = {},
): Promise<Response> {
  const { status, headers: said, bytes } = await sendViaRelay({ method, url, headers, ...more }, signal)
  // It never left the app. No other response may have the status 0.
  if (!status) return Response.error()
  return new Response(bytes.length ? bytes : null, { status, headers: said })
}

/** See `changeStatus` of the phone. */
export async function fetchChangeStatus(url: string, key: string, age?: number): Promise<ChangeStatus> {
  const status = await fetchStatus(url, key, age)
  return typeof status === 'string'
    ? status
    : { ...status, text: new TextDecoder().decode(status.bytes), bytes: undefined }
}
