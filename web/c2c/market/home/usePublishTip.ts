import { shallowRef } from 'vue'

const key = 'C2C_POPUP_NUMBER'

/** On the first three visits a few words say that everybody can place ads. */
export function usePublishTip() {
  const visits = Number(localStorage.getItem(key)) || 0
  if (visits < 5) localStorage.setItem(key, String(visits + 1))
  const isShown = shallowRef(visits < 3)
  return { isShown, close: () => void (isShown.value = false) }
}
