/** Sets a parameter of an address as it is given; an empty value takes it out. */
export function changeURLParam(address: string, name: string, value?: string | number | null): string {
  const text = typeof value === 'string' ? value.trim() : value || ''
  const escaped = name.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')
  const parameter = new RegExp(`([?&])(${escaped}=)[^&]*(&?)`, 'i')
  if (!text) {
    return address.replace(parameter, (_, joint: string, __, next: string) =>
      joint === '?' && next ? '?' : next,
    )
  }
  if (parameter.test(address))
    return address.replace(
      parameter,
      (_, joint: string, key: string, next: string) => joint + key + text + next,
    )
  const joint = !address.includes('?') ? '?' : address.endsWith('?') ? '' : '&'
  return `${address}${joint}${name}=${text}`
}
