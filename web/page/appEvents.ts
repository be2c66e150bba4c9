import { getCurrentScope, onScopeDispose } from 'vue'
import { expose } from './bridge'

/** A listener ends with the component that added it. */
function createAppEvent(name: 'onShow' | 'orderMoved') {
  const listeners = new Set<() => void>()
  let isListening = false
  return (listener: () => void): void => {
    if (!isListening) expose(name, () => listeners.forEach((listen) => listen()))
    isListening = true
    listeners.add(listener)
    if (getCurrentScope()) onScopeDispose(() => listeners.delete(listener))
  }
}

export const onShown = createAppEvent('onShow')

/** Runs when one of the member's C2C trades has changed. */
export const onOrderUpdate = createAppEvent('orderMoved')
