/** Returns whether an address may be opened outside the app: only complete `http` and `https` addresses. */
export function isOutsideAddress(address: unknown): address is string {
  return typeof address === 'string' && /^https?:\/\/[^/\\?#\s]/i.test(address)
}

/** Decodes a text, or returns nothing if its encoding is invalid. */
export function decodeText(text: string): string | undefined {
  try {
    return decodeURIComponent(text)
  } catch {
    return undefined
  }
}

/**
 * Returns the outside address in a text that may be encoded up to twice, by paths and messages. A text that already is an
 * address stays as it is, because it may contain "%".
 */
export function parseOutsideAddress(text: unknown): string | undefined {
  let address = String(text ?? '')
  try {
    for (let decodings = 0; !isOutsideAddress(address) && decodings < 2; decodings++)
      address = decodeURIComponent(address)
  } catch {
    return undefined
  }
  return isOutsideAddress(address) ? address : undefined
}

/**
 * Adds encoded values to a path or an address, and leaves out missing ones. Never concatenate values into an address: use this
 * function, or the braces of an endpoint's path.
 */
export function withQuery(
  path: string,
  fields: Readonly<Record<string, string | number | boolean | null | undefined>>,
): string {
  const pairs = Object.entries(fields)
    .filter(([, value]) => value != null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
  if (!pairs.length) return path
  const separator = !path.includes('?') ? '?' : /[?&]$/.test(path) ? '' : '&'
  return path + separator + pairs.join('&')
}

/** Returns a value of the page's query, or with "hash" of the query in its fragment. */
export function getQueryString(name: string, mode: 'history' | 'hash' = 'history'): string | null {
  const query = mode === 'hash' ? /\?(.*)/s.exec(location.hash)?.[1] : location.search.slice(1)
  for (const pair of (query ?? '').split('&')) {
    const [key = '', ...value] = pair.split('=')
    if (key.toLowerCase() === name.toLowerCase()) return decode(value.join('='))
  }
  return null
}

/** Also decodes "%u4E2D" and "%E9" from older pages. */
const decode = (value: string): string =>
  decodeText(value) ??
  value.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, long: string, short: string) =>
    String.fromCharCode(parseInt(long ?? short, 16)),
  )
