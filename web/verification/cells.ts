/*
 * Puts typed, pasted or deleted input into a row of digit cells, without changing the given array.
 */
import { normalizeDigits } from '@common/texts/cleanInput'
import { findCode } from '@common/verification/channels'

export function fillCells(
  cells: readonly string[],
  position: number,
  typed: string,
): { cells: string[]; next: number } {
  const previous = cells[position] ?? ''
  let digits = typed.length > 2 ? findCode(typed) : normalizeDigits(typed).replace(/\D/g, '')
  if (digits === undefined) return { cells: [...cells], next: position }
  // A digit typed beside the old one replaces it; more digits were pasted or autofilled.
  if (previous && digits.length === 2) digits = digits.replace(previous, '')
  const filled = cells.map((cell, index) => {
    // At least one cell is rewritten, so empty input clears it: `123...` at position 1 becomes
    // `1.3...`.
    if (index < position || index >= position + Math.max(1, digits.length)) return cell
    return digits[index - position] ?? ''
  })
  // Six digits from position 0 would give 6, which is capped at 5, the last cell.
  return { cells: filled, next: Math.min(position + digits.length, cells.length - 1) }
}
