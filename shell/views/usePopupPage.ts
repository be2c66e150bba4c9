import { bus, usePopup } from '@kit'
import { readonly, shallowRef } from 'vue'
import type { Popup } from './popups'

type AnyPopup = Popup<object, unknown>
type Input<Of> = Of extends Popup<infer Value, unknown> ? Value : never
type Result<Of> = Of extends Popup<object, infer Value> ? Value : never

/** Returns what a pop-up was opened with: `const { closeItem } = useExtras<typeof positionPopups.close>()`. */
export const useExtras = <Of extends AnyPopup>() => usePopup().window.extras as Input<Of>

/** `PopupPage` draws the frame. */
export function usePopupPage<Of extends AnyPopup = Popup>({
  staysOnBack = false,
}: {
  /** The phone's back button doesn't close it. */
  staysOnBack?: boolean
} = {}) {
  const popup = usePopup()
  const isOpen = shallowRef(false)
  if (staysOnBack) popup.onBackPress(() => true)
  popup.onShow(() => (isOpen.value = true))
  // Also after the phone's back button.
  popup.onUnload(() => (isOpen.value = false))

  function close(): void {
    isOpen.value = false
    popup.window.close('fade-out')
  }

  return {
    extras: popup.window.extras as Input<Of>,
    isOpen: readonly(isOpen),
    close,
    answer(value: Result<Of>): void {
      const eventName = popup.extra('eventName', '')
      if (eventName) bus.emit(eventName, value)
      close()
    },
  }
}
