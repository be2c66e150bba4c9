import { getCurrentScope, onScopeDispose } from 'vue'
import { expose } from '../page/bridge'

const listeners = new Set<() => void>()
let isListening = false

/** Calls each time that somebody sees this page again, as the app around it tells. Ends with the component that made it. */
export function whenShown(listener: () => void): void {
  if (!isListening) expose('onShow', () => listeners.forEach((listen) => listen()))
  isListening = true
  listeners.add(listener)
  if (getCurrentScope()) onScopeDispose(() => listeners.delete(listener))
}
