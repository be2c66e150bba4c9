/*
 * Restores, extends and compares lists of shortcut codes without changing the lists passed in.
 */
import type { Shortcut } from '../../session/shortcuts'

export const maxShortcuts = 7

/**
 * The set keeps the first place of a repeated code.
 */
export const shortcutsOf = (codes: readonly string[], catalogue: readonly Shortcut[]): Shortcut[] =>
  [...new Set(codes)]
    .map((code) => catalogue.find((shortcut) => shortcut.code === code))
    .filter((shortcut) => shortcut !== undefined)

export const addShortcut = (codes: readonly string[], code: string): readonly string[] =>
  codes.includes(code) || codes.length >= maxShortcuts ? codes : [...codes, code]

/**
 * Without the length check, "ab" would equal "abc", as `every` looks only at the first list.
 */
export const isSameOrder = (codes: readonly string[], others: readonly string[]): boolean =>
  codes.length === others.length && codes.every((code, index) => code === others[index])
