/**
 * Writes the values into the places of a text: "{count}" and "${name}". A place without a value stays.
 * "{count|day|days}" is the first word for one, and the second for any other number.
 */
export function fill(text: string, values: Readonly<Record<string, string | number>>): string {
  return text.replace(
    /\$?\{(\w+)(?:\|([^{}|]*)\|([^{}|]*))?\}/g,
    (place, name: string, one?: string, more?: string) => {
      if (!Object.hasOwn(values, name)) return place
      const value = values[name]
      // An answer may lack what its type promises.
      return String((Number(value) === 1 ? one : more) ?? value ?? '--')
    },
  )
}

/**
 * The same for texts which are written without places in the dictionaries of some exchanges, such as "not less than" or
 * "Change": there the value comes behind the text, as `findQuoted` says it.
 */
export function fillOrFollow(
  text: string,
  values: Readonly<Record<string, string | number>>,
  behind = Object.values(values).join(' '),
): string {
  if (/\{\w+[|}]/.test(text)) return fill(text, values)
  // Chinese and Japanese write words without a gap.
  const isJoined = /^\s|[\p{Script=Han}\p{Script=Kana}\p{Script=Hira}]{2}/u.test(
    text.slice(-1) + behind.slice(0, 1),
  )
  return (text + (isJoined ? '' : ' ') + behind).trim()
}
