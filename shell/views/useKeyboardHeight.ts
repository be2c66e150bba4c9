import { phone } from '@kit'
import { onBeforeUnmount, shallowRef } from 'vue'

/** How much of the screen the keyboard covers, in pixels. */
export function useKeyboardHeight() {
  const height = shallowRef(0)
  onBeforeUnmount(phone.keyboard.onHeight((now) => (height.value = now)))
  return height
}
