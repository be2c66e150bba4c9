import { seenTour } from '@common/runtime/viewStorage'
import type { WebTextKey } from '@common/texts/web'
import { isDimmed } from '@common/views/dimming'
import { onScopeDispose } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import type { TourStep } from './tour'

/** The screen has to be rendered first. */
const startDelayMs = 600

export type Step = [
  selector: string,
  title: WebTextKey,
  text: WebTextKey,
  side: TourStep['side'],
  align?: TourStep['align'],
]

/** The tour ends with the screen. */
export function useTour(): (steps: readonly Step[], done?: () => void) => Promise<void> {
  const { t } = useLanguage()
  let isClosed = false
  let end = () => {}
  onScopeDispose(() => {
    isClosed = true
    end()
  })

  return async (steps, done = () => {}) => {
    // If the code can't be loaded, the tour is shown next time.
    const tour = await import('./tour').catch(() => undefined)
    const visible = steps
      .filter(([selector]) => document.querySelector(selector))
      .map(([selector, title, text, side, align]) => ({
        selector,
        title: t(title),
        text: t(text),
        side,
        align,
      }))
    // Don't cover an open sheet, unless the tour is about that sheet.
    const isInSheet = visible.some(({ selector }) =>
      document.querySelector(selector)?.closest('[role=dialog]'),
    )
    if (!tour || !visible.length || isClosed || (isDimmed.value && !isInSheet)) return
    end()
    end = tour.startTour(visible, done)
  }
}

/** Shows a tour once per device, after the screen has rendered. */
export function useFirstTour(): (key: string, steps: readonly Step[], done?: () => void) => void {
  const show = useTour()

  return (key, steps, done) => {
    if (seenTour(key).get()) return
    const finish = () => {
      seenTour(key).set(true)
      done?.()
    }
    setTimeout(() => void show(steps, finish), startDelayMs)
  }
}
