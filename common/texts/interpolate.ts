/**
 * Replaces the placeholders of a text: "{count}" and "${name}". Placeholders without a value stay. "{count|day|days}" becomes
 * the first word for 1, and the second for any other number.
 */
export function interpolate(text: string, values: Readonly<Record<string, string | number>>): string {
  return text.replace(
    /\$?\{(\w+)(?:\|([^{}|]*)\|([^{}|]*))?\}/g,
    (placeholder, name: string, singular?: string, plural?: string) => {
      if (!Object.hasOwn(values, name)) return placeholder
      const value = values[name]
      // A response may lack a field of its type.
      return String((Number(value) === 1 ? singular : plural) ?? value ?? '--')
    },
  )
}

/**
 * Replaces the placeholders, or appends the values: in the dictionaries of some exchanges these texts have none, such as "not
 * less than".
 */
export function interpolateOrAppend(
  text: string,
  values: Readonly<Record<string, string | number>>,
  appended = Object.values(values).join(' '),
): string {
  if (/\{\w+[|}]/.test(text)) return interpolate(text, values)
  // Chinese and Japanese have no spaces between words.
  const needsNoSpace = /^\s|[\p{Script=Han}\p{Script=Kana}\p{Script=Hira}]{2}/u.test(
    text.slice(-1) + appended.slice(0, 1),
  )
  return (text + (needsNoSpace ? '' : ' ') + appended).trim()
}
