/** May this address be opened outside the app? Only whole `http` and `https` addresses. */
export function isOutsideAddress(address: unknown): address is string {
  return typeof address === 'string' && /^https?:\/\/[^/\\?#\s]/i.test(address)
}

/** What an encoded text says; nothing when it isn't encoded as it should be. */
export function decoded(text: string): string | undefined {
  try {
    return decodeURIComponent(text)
  } catch {
    return undefined
  }
}

/**
 * The outside address in a text that may be encoded up to twice, as it is after a way through paths and messages. What
 * already is an address is left alone: its own "%" belong to it.
 */
export function readOutsideAddress(text: unknown): string | undefined {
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
 * Adds values to a path or an address, each of them encoded; missing ones are left out. Every value that goes into an
 * address passes through here, or through the braces of an endpoint's path.
 */
export function withQuery(
  path: string,
  fields: Readonly<Record<string, string | number | boolean | null | undefined>>,
): string {
  const pairs = Object.entries(fields)
    .filter(([, value]) => value != null)
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(String(value))}`)
  if (!pairs.length) return path
  const joint = !path.includes('?') ? '?' : /[?&]$/.test(path) ? '' : '&'
  return path + joint + pairs.join('&')
}

/** One value of the page's own address: of its query, or with "hash" of the query in its fragment. */
export function getQueryString(name: string, mode: 'history' | 'hash' = 'history'): string | null {
  const query = mode === 'hash' ? /\?(.*)/s.exec(location.hash)?.[1] : location.search.slice(1)
  for (const pair of (query ?? '').split('&')) {
    const [found = '', ...value] = pair.split('=')
    if (found.toLowerCase() === name.toLowerCase()) return decode(value.join('='))
  }
  return null
}

/** Older pages write "%u4E2D" and "%E9". */
const decode = (value: string): string =>
  decoded(value) ??
  value.replace(/%u([\da-f]{4})|%([\da-f]{2})/gi, (_, long: string, short: string) =>
    String.fromCharCode(parseInt(long ?? short, 16)),
  )
