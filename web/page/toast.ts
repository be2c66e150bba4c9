import { readingTimeMs } from '@common/texts/readingTime'
import { shallowRef } from 'vue'

interface Notice {
  text: string
  /** Something runs. */
  isWaiting?: boolean
  /** Nothing on the screen can be tapped meanwhile. */
  isShut?: boolean
}

/** The notice over the screen. Waiting stands until it is closed; a text goes by itself. */
export const notice = shallowRef<Notice>()

let end: ReturnType<typeof setTimeout> | undefined

/** A short text at the upper edge of the screen; the latest one replaces the one before. */
export function toast(text: string | undefined): void {
  if (!text) return
  clearTimeout(end)
  notice.value = { text }
  end = setTimeout(() => (notice.value = undefined), readingTimeMs(text))
}

/** Shows that something runs, and keeps taps away from the screen until the answer is called. */
export const showWaiting = (text = ''): (() => void) => shut({ text, isWaiting: true })

/** Says something last: from now on the screen can't be tapped, unless the answer is called. */
export const toastAndLock = (text: string): (() => void) => shut({ text })

function shut(words: Notice): () => void {
  clearTimeout(end)
  const shown = { ...words, isShut: true }
  notice.value = shown
  return () => {
    if (notice.value === shown) notice.value = undefined
  }
}
