import { phone } from '@kit'
import { onBeforeUnmount, shallowRef } from 'vue'

/** Returns how many pixels of the screen the keyboard covers. */
export function useKeyboardHeight() {
  const height = shallowRef(0)
  onBeforeUnmount(phone.keyboard.onHeight((pixels) => (height.value = pixels)))
  return height
}
