import { readingTimeMs } from '@common/texts/readingTime'
import { shallowRef } from 'vue'

interface Notice {
  text: string
  /** Shows a spinner. */
  isWaiting?: boolean
  /** Blocks taps on the screen. */
  isShut?: boolean
}

/** Spinners stay until closed; texts disappear by themselves. */
export const notice = shallowRef<Notice>()

let end: ReturnType<typeof setTimeout> | undefined

/** Shows a short text at the top, replacing the previous one. */
export function toast(text: string | undefined): void {
  if (!text) return
  clearTimeout(end)
  notice.value = { text }
  end = setTimeout(() => (notice.value = undefined), readingTimeMs(text))
}

/** Shows a spinner and blocks taps until the returned function is called. */
export const showWaiting = (text = ''): (() => void) => shut({ text, isWaiting: true })

/** Shows a text and blocks taps until the returned function is called. */
export const toastAndLock = (text: string): (() => void) => shut({ text })

function shut(words: Notice): () => void {
  clearTimeout(end)
  const shown = { ...words, isShut: true }
  notice.value = shown
  return () => {
    if (notice.value === shown) notice.value = undefined
  }
}
