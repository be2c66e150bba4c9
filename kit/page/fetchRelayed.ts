import type { HttpRequest } from '../phone'
import { sendViaRelay } from '../relayClient'

interface Options extends Partial<Pick<HttpRequest, 'method' | 'headers' | 'key' | 'isReadOnly'>> {
  body?: string
  signal?: AbortSignal
}

/**
 * Like `fetch`, for requests to the app's back ends. They go through the app's server: browsers never repeat them, and the
 * back ends need no CORS headers. Files are uploaded directly.
 */
export async function fetchRelayed(
  url: string,
  { method = 'GET', headers = {}, signal, ...more }: Options = {},
): Promise<Response> {
  const {
    status,
    headers: responseHeaders,
    bytes,
  } = await sendViaRelay({ method, url, headers, ...more }, signal)
  // Only an error response can have the status 0.
  if (!status) return Response.error()
  return new Response(bytes.length ? bytes : null, { status, headers: responseHeaders })
}
