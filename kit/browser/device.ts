/*
 * Implements the phone's network, clipboard, keyboard and haptics with what a browser offers, and
 * opens web addresses in a new tab. Network and keyboard turn browser events into calls of their
 * listeners. Features that a browser lacks lead to a fallback value or to nothing, not to an
 * error.
 */
import { copyText } from '../page/copy'
import { removeFocus } from '../screen/focus'
import type { Clipboard, Haptics, Keyboard, Network, NetworkStatus } from '../phone'
import { createListeners } from './listeners'

export function browserNetwork(): Network {
  const changes = createListeners<NetworkStatus>()
  const status = (): NetworkStatus => ({ connected: networkType() !== 'none', type: networkType() })
  addEventListener('online', () => changes.notify(status()))
  addEventListener('offline', () => changes.notify(status()))
  return { type: async () => networkType(), onChange: changes.add }
}

function networkType(): string {
  // Comes first because a connection type may be reported even while offline.
  if (!navigator.onLine) return 'none'
  const { connection }: Navigator & { connection?: { type?: string } } = navigator
  return connection?.type ?? 'unknown'
}

export const browserClipboard: Clipboard = {
  write: copyText,
  async read() {
    try {
      return await navigator.clipboard.readText()
    } catch {
      // Covers a refused permission as well as a browser without this clipboard.
      return undefined
    }
  },
}

/** The keyboard covers the page without resizing it; only the visual viewport shrinks. */
export function browserKeyboard(): Keyboard {
  const heights = createListeners<number>()
  const view = window.visualViewport
  let lastHeight = 0
  view?.addEventListener('resize', () => {
    // Zooming in shrinks the viewport too, so its height is multiplied by the scale: of 800, a
    // view of 250 at scale 2 shows 500, which leaves 300 covered.
    const covered = document.documentElement.clientHeight - view.height * view.scale
    const height = Math.max(0, Math.round(covered))
    // Resizing that doesn't change the rounded height isn't reported.
    if (height === lastHeight) return
    lastHeight = height
    heights.notify(height)
  })
  return {
    hide() {
      const { activeElement } = document
      // Buttons and links keep the focus for users of a hardware keyboard.
      if (activeElement instanceof HTMLElement && !activeElement.matches('button, a, [tabindex]'))
        removeFocus(activeElement)
    },
    onHeight: heights.add,
  }
}

export const browserHaptics: Haptics = { impact: () => void navigator.vibrate?.(110) }

export function openOutside(address: string): void {
  if (/^https?:\/\//i.test(address)) window.open(address, '_blank', 'noopener')
}
