/*
 * Tells whether trading has begun and counts down to it. A new opening time ends the old
 * countdown; a past time or 0 means open at once, without a call of onOpen.
 */
import { useCountDown } from '@common/async/countDown'
import { exchangeNow } from '@common/time/exchangeTime'
import { shallowRef, watch } from 'vue'

export function useOpening(opensAt: () => number, onOpen: () => void) {
  const isOpen = shallowRef(true)
  const { left, start, stop } = useCountDown(() => {
    isOpen.value = true
    onOpen()
  })
  watch(
    opensAt,
    (time) => {
      stop()
      const waitMs = time - exchangeNow()
      isOpen.value = waitMs <= 0
      if (waitMs > 0) start(waitMs)
    },
    { immediate: true },
  )
  return { isOpen, left }
}
