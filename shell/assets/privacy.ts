import { deviceStorage } from '@common/runtime/deviceStorage'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'

const read = () => deviceStorage.showsAssets.get() === 1

/** Does the member let everybody who looks over his shoulder see what he owns? */
export const usePrivacy = defineStore('privacy', () => {
  const isOpen = shallowRef(read())

  function toggle(): void {
    isOpen.value = !isOpen.value
    deviceStorage.showsAssets.set(isOpen.value ? 1 : 2)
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
