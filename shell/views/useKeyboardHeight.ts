/*
 * Follows the height of the keyboard, from 0 on, until the component unmounts.
 */
import { phone } from '@kit'
import { onBeforeUnmount, shallowRef } from 'vue'

export function useKeyboardHeight() {
  const height = shallowRef(0)
  onBeforeUnmount(phone.keyboard.onHeight((pixels) => (height.value = pixels)))
  return height
}
