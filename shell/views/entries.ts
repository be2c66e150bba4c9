export type Entry = Record<string, unknown>

/** What identifies the marked entry: without a value it is the first one. Zero is a value, an empty text is none. */
export const currentKey = (value: unknown, list: readonly Entry[], key: string): unknown =>
  value === undefined || value === null || value === '' ? list[0]?.[key] : value
