/*
 * Carries out one request for a client and reduces the response to status, plain headers and text,
 * leaving the parsing to the caller.
 */
import type { ClientOptions } from '@common/backend/client'
import { encodeBody, fetchRelayed } from '@kit/page'

/** Files are sent directly; everything else is relayed. */
export const send: ClientOptions['send'] = async (
  { method, url, headers, type, body, key, isReadOnly },
  signal,
) => {
  const isFile = body instanceof FormData
  // For a FormData body `fetch` writes the content type itself, since it must name the boundary
  // between the parts.
  const allHeaders = body && !isFile ? { ...headers, 'content-type': `${type};charset=UTF-8` } : headers
  const response = isFile
    ? await fetch(url, { method, headers, body, signal, credentials: 'omit' })
    : await fetchRelayed(url, {
        method,
        headers: allHeaders,
        body: encodeBody({ body, headers: allHeaders }),
        key,
        isReadOnly,
        signal,
      })
  return {
    status: response.status,
    headers: Object.fromEntries(response.headers),
    text: await response.text(),
  }
}
