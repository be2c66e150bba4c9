/*
 * Closes the given positions at the market price after a confirmation, shows one outcome for all
 * of them and then reloads. The busy guard covers everything from the dialog to the end of the
 * reload.
 */
import { succeeded } from '@common/backend/endpoint'
import { useBusy } from '@common/async/busy'
import { bus } from '@kit'
import { useTexts } from '../../session/i18n'
import { openPopup } from '../../views/openPopup'
import { showOutcome } from '@common/async/outcome'
import { popups } from '../../views/popups'
import { usePositionStore } from '../positionStore'
import type { PositionEntry } from '../position'
import { sendMarketClose } from './usePositionActions'

export function useCloseAll(reload: () => Promise<unknown>) {
  const t = useTexts()
  const positionStore = usePositionStore()
  const { busy, run } = useBusy()

  /** The dialog names the pairs that a filter hides, because they are closed as well. */
  const closeAll = (entries: readonly PositionEntry[], shown = entries) =>
    run(async () => {
      // Compares by identity, so shown must contain the same objects as entries. By default both
      // are the same list and nothing counts as hidden.
      const visible = new Set(shown)
      const hidden = entries.filter((entry) => !visible.has(entry)).map(({ symbol }) => symbol)
      const isConfirmed =
        (await openPopup(popups.dialog, {
          type: 'allPing',
          count: entries.length,
          others: [...new Set(hidden)],
          eventName: 'contract_allping',
        })) !== undefined
      if (!isConfirmed) return
      // Some may have been closed while the dialog was open.
      const stillOpen = entries.filter(positionStore.find)
      const responses = await Promise.all(stillOpen.map((entry) => sendMarketClose(entry)))
      // One failure outweighs all successes, and of several the last is shown. If no position was
      // left to close, code 0 stands for success.
      const failure = responses.findLast((response) => !succeeded(response))
      if (showOutcome(failure ?? responses[0] ?? { code: 0 }, t.value.one_closeSuc))
        bus.emit('quon_check_positonModel', undefined)
      await reload()
    })

  return { closeAll, isClosing: busy }
}
