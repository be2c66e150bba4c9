import type { PageFunctions, ReadableKey, WritableKey } from '@common/halves/bridge'
import { onBeforeUnmount, type Ref, shallowRef } from 'vue'
import { expose, post } from '../page/bridge'

/** Page functions that take the stored text of a setting. */
type Answer = 'setUnitType' | 'setKlineSetup' | 'setOrderConfirm' | 'setMarketPing'

interface Places {
  /** On the device, where the native screens read it. */
  key: ReadableKey & WritableKey
  /** In this view, which shows its copy until the device has answered. */
  copy: string
  answer: Answer & keyof PageFunctions
}

/** A setting that lies on the device, as text; empty while nobody has chosen anything. */
export function useDeviceSetting({ key, copy, answer }: Places): {
  stored: Readonly<Ref<string>>
  store: (text: string) => void
} {
  const stored = shallowRef(localStorage.getItem(copy) ?? '')
  let isChosen = false

  // An answer that comes after the user's own choice is old.
  const stop = expose(answer, (text: string) => void (isChosen || (stored.value = text)))
  onBeforeUnmount(stop)
  post({ action: 'getStorage', key, methodName: answer })

  function store(text: string) {
    isChosen = true
    stored.value = text
    localStorage.setItem(copy, text)
    post({ action: 'setStorage', key, content: text })
  }
  return { stored, store }
}
