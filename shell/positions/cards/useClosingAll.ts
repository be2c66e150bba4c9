import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { bus } from '@kit'
import { useTexts } from '../../session/i18n'
import { openPopup } from '../../views/openPopup'
import { showOutcome } from '@common/async/outcome'
import { popups } from '../../views/popups'
import { usePositionStore } from '../positionStore'
import type { PositionEntry } from '../position'
import { closeAtMarket } from './usePositionActions'

/** Closes every position at the market, after a question. */
export function useClosingAll(reload: () => Promise<unknown>) {
  const t = useTexts()
  const holdings = usePositionStore()
  const { busy, run } = useBusy()

  /** All means all: a trader who sees only some of them is told what else he closes. */
  const closeAll = (entries: readonly PositionEntry[], shown = entries) =>
    run(async () => {
      const seen = new Set(shown)
      const hidden = entries.filter((entry) => !seen.has(entry)).map(({ symbol }) => symbol)
      const isWanted = await openPopup(popups.dialog, {
        type: 'allPing',
        count: entries.length,
        others: [...new Set(hidden)],
        eventName: 'contract_allping',
      })
      if (isWanted === undefined) return
      // Some may have been closed while the question was open.
      const held = entries.filter(holdings.find)
      const answers = await Promise.all(held.map((entry) => closeAtMarket(entry)))
      const failure = answers.findLast((answer) => !succeeded(answer))
      if (showOutcome(failure ?? answers[0] ?? { code: 0 }, t.value.one_closeSuc))
        bus.emit('quon_check_positonModel', undefined)
      await reload()
    })

  return { closeAll, isClosing: busy }
}
