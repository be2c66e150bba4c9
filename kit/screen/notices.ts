import { shallowReactive, shallowRef, watch } from 'vue'
import type { AlertOptions, ToastOptions, Waiting } from '../pages'
import { removeItem } from './removeItem'
import { isAppShown } from './foreground'

export const shownToast = shallowRef<{ text: string; place: NonNullable<ToastOptions['place']> }>()
export const shownWaiting = shallowRef<{ text: string }>()
/** The first one is shown, the others are queued. */
export const alerts = shallowReactive<(AlertOptions & { close(): void })[]>([])

let toastTimer: ReturnType<typeof setTimeout> | undefined

/**
 * Shows a short text above everything, one at a time. It stays while the app is in the background. At the top by default, where
 * it covers the page's title and no changed amount.
 */
export function toast(text: string, { place = 'top', durationMs = 2000 }: ToastOptions = {}): void {
  if (!text) return
  const current = { text, place }
  shownToast.value = current
  clearTimeout(toastTimer)
  const startTimer = () => void (toastTimer = setTimeout(hide, durationMs))
  const hide = () => {
    if (shownToast.value !== current) return
    if (isAppShown.value) shownToast.value = undefined
    else watch(isAppShown, startTimer, { once: true })
  }
  startTimer()
}

export function alert(options: AlertOptions): Promise<void> {
  return new Promise((resolve) => {
    const entry = {
      ...options,
      close() {
        removeItem(alerts, entry)
        resolve()
      },
    }
    alerts.push(entry)
  })
}

export const waiting: Waiting = {
  show: (text = '') => void (shownWaiting.value = { text }),
  close: () => void (shownWaiting.value = undefined),
}
