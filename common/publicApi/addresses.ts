/** Sets a query parameter without encoding it. An empty value removes the parameter. */
export function changeURLParam(address: string, name: string, value?: string | number | null): string {
  // The number 0 becomes empty here and removes the parameter, whereas the text "0" is kept.
  const text = typeof value === 'string' ? value.trim() : value || ''
  const escaped = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const parameter = new RegExp(`([?&])(${escaped}=)[^&]*(&?)`, 'i')
  if (!text) {
    // In "?x=1&y=2" the match includes the "&", so "?" has to replace both separators.
    return address.replace(parameter, (_, separator: string, __, next: string) =>
      separator === '?' && next ? '?' : next,
    )
  }
  // A function inserts the text literally; in a replacement string "$&" would repeat the match.
  if (parameter.test(address))
    return address.replace(
      parameter,
      (_, separator: string, key: string, next: string) => separator + key + text + next,
    )
  const separator = !address.includes('?') ? '?' : address.endsWith('?') ? '' : '&'
  return `${address}${separator}${name}=${text}`
}
