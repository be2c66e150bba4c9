import { readingTimeMs } from '@common/texts/readingTime'
import { shallowRef } from 'vue'

interface Notice {
  text: string
  hasSpinner?: boolean
  isBlocking?: boolean
}

/** Spinners stay until closed; texts disappear by themselves. */
export const notice = shallowRef<Notice>()

let hideTimer: ReturnType<typeof setTimeout> | undefined

export function toast(text: string | undefined): void {
  if (!text) return
  clearTimeout(hideTimer)
  notice.value = { text }
  hideTimer = setTimeout(() => (notice.value = undefined), readingTimeMs(text))
}

/** Shows a spinner and blocks taps until the returned function is called. */
export const showSpinner = (text = ''): (() => void) => showBlocking({ text, hasSpinner: true })

/** Shows a text and blocks taps until the returned function is called. */
export const toastAndLock = (text: string): (() => void) => showBlocking({ text })

function showBlocking(content: Notice): () => void {
  clearTimeout(hideTimer)
  const shown: Notice = { ...content, isBlocking: true }
  notice.value = shown
  return () => {
    if (notice.value === shown) notice.value = undefined
  }
}
