import { bus, usePopup } from '@kit'
import { readonly, shallowRef } from 'vue'

/** A native pop-up from the inside: what it was asked, and the two ways out. `PopupPage` draws its frame. */
export function usePopupPage<Answer = void>() {
  const popup = usePopup()
  const isOpen = shallowRef(false)
  popup.onShow(() => (isOpen.value = true))
  // Also when the phone's own button has taken it away.
  popup.onUnload(() => (isOpen.value = false))

  function close(): void {
    isOpen.value = false
    popup.window.close('fade-out')
  }

  return {
    /** An input by its name; 0 and "0" count as given. */
    extra: popup.extra,
    isOpen: readonly(isOpen),
    /** Leaves without an answer. */
    close,
    answer(value: Answer): void {
      const eventName = popup.extra('eventName', '')
      if (eventName) bus.emit(eventName, value)
      close()
    },
  }
}
