/*
 * Gives the shared gate what it needs from the web page: the stored security settings, a way to
 * renew them, a dialog and a popup for missing proofs. The popup is mounted once, outside the tree
 * of the calling component, and its render function reads the two refs, so later calls only have
 * to change those.
 */
import { usePage } from '@common/half'
import { gateWith } from '@common/proofs/gate'
import type { Need } from '@common/proofs/needs'
import { h, render, shallowRef } from 'vue'
import { useUserStore } from '../session/userStore'
import { confirm } from '../views/dialog/ask'
import ProofsPopup from './ProofsPopup.vue'

const missing = shallowRef<{ needs: readonly Need[]; title?: string }>()
const isShown = shallowRef(false)
let place: HTMLElement | undefined

function showNeeds(needs: readonly Need[], title?: string): void {
  missing.value = { needs, title }
  isShown.value = true
  if (place) return
  place = document.body.appendChild(document.createElement('div'))
  const close = () => void (isShown.value = false)
  // The hash without its query: `#/orders?id=1` gives `/orders`, and an empty hash gives
  // undefined.
  const from = /^#([^?]*)/.exec(location.hash)?.[1]
  render(
    h(() => h(ProofsPopup, { show: isShown.value, ...missing.value, from, onClose: close })),
    place,
  )
}

/** May the member do this with his money? If not, he hears why. */
export const may = gateWith({
  security: () => useUserStore().setting,
  renew: () => useUserStore().getSetting(),
  place: () => usePage().isShown(),
  confirm,
  showNeeds,
})
