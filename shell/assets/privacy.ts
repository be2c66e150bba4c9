import { phone } from '@kit'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'

const key = 'QUON_SHOW_ASSETS'
const read = () => (phone.storage.get(key) || '1') === '1'

/** Does the member let everybody who looks over his shoulder see what he owns? */
export const usePrivacy = defineStore('privacy', () => {
  const isOpen = shallowRef(read())

  function toggle(): void {
    isOpen.value = !isOpen.value
    phone.storage.set(key, isOpen.value ? 1 : 2)
  }

  return {
    isOpen,
    /** Other screens have the same switch. */
    look: () => void (isOpen.value = read()),
    toggle,
    /** The figure, or what stands in its place. */
    shown: (figure: string): string => (isOpen.value ? figure : '******'),
  }
})
