import { seenTour } from '@common/halves/keptInPages'
import type { WebTextKey } from '@common/texts/web'
import { isDimmed } from '@common/views/dimming'
import { onScopeDispose } from 'vue'
import { useLanguage } from '../../session/useLanguage'
import type { Place } from './tour'

/** The screen has to be drawn first, in ms. */
const pause = 600

export type Step = [
  at: string,
  title: WebTextKey,
  text: WebTextKey,
  side: Place['side'],
  align?: Place['align'],
]

/** Whoever hasn't seen a tour to its end is shown it once the screen is there. It ends with the screen. */
export function useFirstTour(): (key: string, steps: readonly Step[], done?: () => void) => void {
  const { t } = useLanguage()
  let isOver = false
  let end = () => {}
  onScopeDispose(() => {
    isOver = true
    end()
  })

  return (key, steps, done) => {
    if (seenTour(key).get()) return
    setTimeout(async () => {
      // On a bad line it waits for the next time.
      const tour = await import('./tour').catch(() => undefined)
      // What isn't on the screen can't be shown.
      const places = steps
        .filter(([at]) => document.querySelector(at))
        .map(([at, title, text, side, align]) => ({ at, title: t(title), text: t(text), side, align }))
      // Whoever is quick knows his way: nothing comes between him and an open sheet, unless it is about that sheet.
      const isInSheet = places.some(({ at }) => document.querySelector(at)?.closest('[role=dialog]'))
      if (!tour || !places.length || isOver || (isDimmed.value && !isInSheet)) return
      end = tour.startTour(places, () => {
        seenTour(key).set(true)
        done?.()
      })
    }, pause)
  }
}
