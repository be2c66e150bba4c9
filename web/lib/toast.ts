import { shallowRef } from 'vue'

/** The notice over the screen. Waiting stands until it is closed; a text goes by itself. */
export const notice = shallowRef<{ text: string; isWaiting: boolean }>()

let end: ReturnType<typeof setTimeout> | undefined

/** A short text in the middle of the screen; the latest one replaces the one before. */
export function toast(text: string | undefined): void {
  if (!text) return
  clearTimeout(end)
  notice.value = { text, isWaiting: false }
  end = setTimeout(() => (notice.value = undefined), 2000)
}

/** Shows that something runs, and keeps taps away from the screen until the answer is called. */
export function showWaiting(text = ''): () => void {
  clearTimeout(end)
  const shown = { text, isWaiting: true }
  notice.value = shown
  return () => {
    if (notice.value === shown) notice.value = undefined
  }
}
