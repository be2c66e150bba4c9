import { shallowReactive, shallowRef, watch } from 'vue'
import type { AlertOptions, ToastOptions, Waiting } from '../pages'
import { drop } from './drop'
import { isAppShown } from './foreground'

export const shownToast = shallowRef<{ text: string; place: NonNullable<ToastOptions['place']> }>()
export const shownWaiting = shallowRef<{ text: string }>()
/** One is shown at a time, the others wait for their turn. */
export const alerts = shallowReactive<(AlertOptions & { close(): void })[]>([])

let toastEnd: ReturnType<typeof setTimeout> | undefined

/**
 * A short text over everything, one at a time. It outlives the page that has raised it, and waits for a user who is in
 * another app. It lies on the title of the page, which everybody knows, and not on the figure that has just changed.
 */
export function toast(text: string, { place = 'top', duration = 2000 }: ToastOptions = {}): void {
  if (!text) return
  const mine = { text, place }
  shownToast.value = mine
  clearTimeout(toastEnd)
  const wait = () => void (toastEnd = setTimeout(end, duration))
  const end = () => {
    if (shownToast.value !== mine) return
    if (isAppShown.value) shownToast.value = undefined
    else watch(isAppShown, wait, { once: true })
  }
  wait()
}

/** Settles when the user has closed it. */
export function alert(options: AlertOptions): Promise<void> {
  return new Promise((resolve) => {
    const entry = {
      ...options,
      close() {
        drop(alerts, entry)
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
