import { routes } from '@common/routes'
import { isCovered, pages, phone, runWhenIdle } from '@kit'
import { shallowRef, watch } from 'vue'

const idleDelayMs = 1500

export const isAtHome = () => pages.current() === routes.markets.home.path && !isCovered()

type PromptFinder = () => Promise<(() => void) | undefined>

/** Shows one prompt at a time, in the order of the finders, once the user is idle. Stops with the calling scope. */
export function schedulePrompt(...finders: PromptFinder[]): void {
  const isInFront = shallowRef(true)
  phone.runtime.onBackground(() => (isInFront.value = false))
  phone.runtime.onForeground(() => (isInFront.value = true))

  watch(
    () => isInFront.value && isAtHome(),
    async (isVisible, _, onLeave) => {
      let cancelPrompt = () => {}
      let hasLeft = !isVisible
      onLeave(() => {
        hasLeft = true
        cancelPrompt()
      })
      for (const find of finders) {
        if (hasLeft) return
        const show = await find()
        if (!show) continue
        if (!hasLeft) cancelPrompt = runWhenIdle(idleDelayMs, show)
        return
      }
    },
    { immediate: true },
  )
}
