/*
 * Keeps one switch for showing balances, stored on the device, and masks texts while it is off.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'

/**
 * Only a stored 1 shows balances; any other value hides them.
 */
const isVisibleOnDevice = () => deviceStorage.balanceVisibility.get() === 1

export const usePrivacy = defineStore('privacy', () => {
  const isOpen = shallowRef(isVisibleOnDevice())

  function toggle(): void {
    isOpen.value = !isOpen.value
    deviceStorage.balanceVisibility.set(isOpen.value ? 1 : 2)
  }

  return {
    isOpen,
    /** Another page may have changed the setting. */
    restore: () => void (isOpen.value = isVisibleOnDevice()),
    toggle,
    // The mask has a fixed length, so it doesn't give away how large the amount is.
    mask: (text: string): string => (isOpen.value ? text : '******'),
  }
})
