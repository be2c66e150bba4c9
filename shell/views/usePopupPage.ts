import { bus, usePopup } from '@kit'
import { readonly, shallowRef } from 'vue'
import type { Popup } from './popups'

type Any = Popup<object, unknown>
type Takes<Of> = Of extends Popup<infer What, unknown> ? What : never
type Gives<Of> = Of extends Popup<object, infer What> ? What : never

/** What a pop-up was asked: `const { closeItem } = useExtras<typeof positionPopups.close>()`. */
export const useExtras = <Of extends Any>() => usePopup().window.extras as Takes<Of>

/**
 * A native pop-up from the inside, by its description: what it was asked, and the two ways out. `PopupPage` draws its
 * frame.
 */
export function usePopupPage<Of extends Any = Popup>({
  staysOnBack = false,
}: {
  /** The phone's own button doesn't take it away. */
  staysOnBack?: boolean
} = {}) {
  const popup = usePopup()
  const isOpen = shallowRef(false)
  if (staysOnBack) popup.onBackPress(() => true)
  popup.onShow(() => (isOpen.value = true))
  // Also when the phone's own button has taken it away.
  popup.onUnload(() => (isOpen.value = false))

  function close(): void {
    isOpen.value = false
    popup.window.close('fade-out')
  }

  return {
    extras: popup.window.extras as Takes<Of>,
    isOpen: readonly(isOpen),
    /** Leaves without an answer. */
    close,
    answer(value: Gives<Of>): void {
      const eventName = popup.extra('eventName', '')
      if (eventName) bus.emit(eventName, value)
      close()
    },
  }
}
