/*
 * Gives the screen its own texts: the page table's words if present, otherwise English.
 */
import type { ScreenWords } from '../pages'
import { stack } from './stack'

const english: ScreenWords = {
  failed: "Couldn't load this page",
  again: 'Try again',
  back: 'Back',
  close: 'OK',
  openOutside: 'Open in the browser',
}

export const wording = (): ScreenWords => stack.table.value.words?.() ?? english
