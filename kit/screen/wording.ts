import type { ScreenWords } from '../pages'
import { stack } from './stack'

const english: ScreenWords = {
  failed: "Couldn't load this page",
  again: 'Try again',
  back: 'Back',
  close: 'OK',
  openOutside: 'Open in the browser',
}

/** The few words that the screen itself says, in the language of the moment. */
export const wording = (): ScreenWords => stack.table.value.words?.() ?? english
