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
