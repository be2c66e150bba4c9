/*
 * Keeps one shared reactive flag for whether the app is in front, flipped by phone callbacks.
 */
import { shallowRef } from 'vue'
import { phone } from '../phone'

export const isAppShown = shallowRef(true)

export function watchForeground(): void {
  isAppShown.value = true
  phone.runtime.onForeground(() => (isAppShown.value = true))
  phone.runtime.onBackground(() => (isAppShown.value = false))
}
