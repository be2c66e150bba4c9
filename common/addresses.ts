/** May this address be opened outside the app? Only whole `http` and `https` addresses. */
export function isOutsideAddress(address: unknown): address is string {
  return typeof address === 'string' && /^https?:\/\/[^/\\?#\s]/i.test(address)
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
