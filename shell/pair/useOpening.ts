import { useCountDown } from '@common/async/countDown'
import { exchangeNow } from '@common/time/exchangeTime'
import { shallowRef, watch } from 'vue'

/** Counts down to the start of trading, if that is still to come, and calls `begin` at that moment. */
export function useOpening(opensAt: () => number, begin: () => void) {
  const isOpen = shallowRef(true)
  const { left, start, stop } = useCountDown(() => {
    isOpen.value = true
    begin()
  })
  watch(
    opensAt,
    (time) => {
      stop()
      const wait = time - exchangeNow()
      isOpen.value = wait <= 0
      if (wait > 0) start(wait)
    },
    { immediate: true },
  )
  return { isOpen, left }
}
