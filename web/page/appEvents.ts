import { getCurrentScope, onScopeDispose } from 'vue'
import { expose } from './bridge'

/** What the app around a page says to its listeners there. A listener ends with the component that made it. */
function heard(name: 'onShow' | 'orderMoved') {
  const listeners = new Set<() => void>()
  let isListening = false
  return (listener: () => void): void => {
    if (!isListening) expose(name, () => listeners.forEach((listen) => listen()))
    isListening = true
    listeners.add(listener)
    if (getCurrentScope()) onScopeDispose(() => listeners.delete(listener))
  }
}

/** The user sees this page again. */
export const onShown = heard('onShow')

/** Something has happened in one of the member's orders with others. */
export const onOrderUpdate = heard('orderMoved')
