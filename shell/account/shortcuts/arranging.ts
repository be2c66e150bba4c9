import type { Shortcut } from '../../session/shortcuts'

export const mostShortcuts = 7

/** The services with these codes, in this order. What no shelf of the catalogue holds disappears. */
export const shortcutsOf = (codes: readonly string[], catalogue: readonly Shortcut[]): Shortcut[] =>
  [...new Set(codes)]
    .map((code) => catalogue.find((shortcut) => shortcut.code === code))
    .filter((shortcut) => shortcut !== undefined)

/** At the end, as long as there is room for it. */
export const withShortcut = (codes: readonly string[], code: string): readonly string[] =>
  codes.includes(code) || codes.length >= mostShortcuts ? codes : [...codes, code]

export const isSameOrder = (codes: readonly string[], others: readonly string[]): boolean =>
  codes.length === others.length && codes.every((code, place) => code === others[place])
