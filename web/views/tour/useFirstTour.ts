import { seenTour } from '@common/runtime/viewStorage'
import type { WebTextKey } from '@common/texts/web'
import { isDimmed } from '@common/views/dimming'
import { onScopeDispose } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import type { Place } from './tour'

/** The screen has to be rendered first. */
const pause = 600

export type Step = [
  at: string,
  title: WebTextKey,
  text: WebTextKey,
  side: Place['side'],
  align?: Place['align'],
]

/** The tour ends with the screen. */
export function useTour(): (steps: readonly Step[], done?: () => void) => Promise<void> {
  const { t } = useLanguage()
  let isOver = false
  let end = () => {}
  onScopeDispose(() => {
    isOver = true
    end()
  })

  return async (steps, done = () => {}) => {
    // If the code can't be loaded, the tour is shown next time.
    const tour = await import('./tour').catch(() => undefined)
    const places = steps
      .filter(([at]) => document.querySelector(at))
      .map(([at, title, text, side, align]) => ({ at, title: t(title), text: t(text), side, align }))
    // Don't cover an open sheet, unless the tour is about that sheet.
    const isInSheet = places.some(({ at }) => document.querySelector(at)?.closest('[role=dialog]'))
    if (!tour || !places.length || isOver || (isDimmed.value && !isInSheet)) return
    end()
    end = tour.startTour(places, done)
  }
}

/** Shows a tour once per device, after the screen has rendered. */
export function useFirstTour(): (key: string, steps: readonly Step[], done?: () => void) => void {
  const show = useTour()

  return (key, steps, done) => {
    if (seenTour(key).get()) return
    const isSeen = () => {
      seenTour(key).set(true)
      done?.()
    }
    setTimeout(() => void show(steps, isSeen), pause)
  }
}
