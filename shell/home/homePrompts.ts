import { routes } from '@common/routes'
import { isCovered, pages, phone, runWhenIdle } from '@kit'
import { shallowRef, watch } from 'vue'

/** How long, in ms, the phone is left alone before something comes up unasked. */
const calm = 1500

/** Is the home tab in front, with nothing over it? */
export const isAtHome = () => pages.current() === routes.markets.home.path && !isCovered()

/** Looks for something that a person should hear of, and gives the way to show it. */
type Finding = () => Promise<(() => void) | undefined>

/**
 * Tells people who have come to rest on the home tab what they should know: one thing at a time, the most important one
 * first. A person who is doing something isn't disturbed.
 */
export function schedulePrompt(...findings: Finding[]): void {
  const isInFront = shallowRef(true)
  phone.runtime.onBackground(() => (isInFront.value = false))
  phone.runtime.onForeground(() => (isInFront.value = true))

  watch(
    () => isInFront.value && isAtHome(),
    async (isThere, _, onLeave) => {
      let callOff = () => {}
      let hasLeft = !isThere
      onLeave(() => {
        hasLeft = true
        callOff()
      })
      for (const find of findings) {
        if (hasLeft) return
        const show = await find()
        if (!show) continue
        if (!hasLeft) callOff = runWhenIdle(calm, show)
        return
      }
    },
    { immediate: true },
  )
}
