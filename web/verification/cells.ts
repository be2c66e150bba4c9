import { normalizeDigits } from '@common/texts/cleanInput'
import { codeIn } from '@common/verification/channels'

/** Returns the cells after the input at `index` has changed to `typed`, and the index of the next cell. */
export function fillCells(
  cells: readonly string[],
  place: number,
  typed: string,
): { cells: string[]; next: number } {
  const previous = cells[place] ?? ''
  let digits = typed.length > 2 ? codeIn(typed) : normalizeDigits(typed).replace(/\D/g, '')
  if (digits === undefined) return { cells: [...cells], next: place }
  // A digit typed beside the old one replaces it; more digits were pasted or autofilled.
  if (previous && digits.length === 2) digits = digits.replace(previous, '')
  const filled = cells.map((cell, index) => {
    if (index < place || index >= place + Math.max(1, digits.length)) return cell
    return digits[index - place] ?? ''
  })
  return { cells: filled, next: Math.min(place + digits.length, cells.length - 1) }
}
