import { normalizeDigits } from '@common/texts/cleanInput'
import { codeIn } from '@common/verification/channels'

/** What six cells hold and which of them is next, after `typed` is all that stands in the one at `place`. */
export function typeInto(
  cells: readonly string[],
  place: number,
  typed: string,
): { cells: string[]; next: number } {
  const old = cells[place] ?? ''
  let digits = typed.length > 2 ? codeIn(typed) : normalizeDigits(typed).replace(/\D/g, '')
  if (digits === undefined) return { cells: [...cells], next: place }
  // A digit beside the old one takes its place; more of them were pasted or come from a message.
  if (old && digits.length === 2) digits = digits.replace(old, '')
  const filled = cells.map((cell, index) => {
    if (index < place || index >= place + Math.max(1, digits.length)) return cell
    return digits[index - place] ?? ''
  })
  return { cells: filled, next: Math.min(place + digits.length, cells.length - 1) }
}
