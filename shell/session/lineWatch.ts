import { phone } from '@kit'
import { defineStore } from 'pinia'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { setLineSearch } from '../requests/otherLine'
import { useRootStore } from './root'

/** From one look at the line to the next, in ms. Whoever notices sooner that it is dead says so. */
const pause = 10_000

/**
 * Keeps the app on a line that lives. The line in use is left when it is dead and others aren't. One that the user has
 * fixed by hand is taken up again as soon as it is back.
 */
export const useLineWatch = defineStore('lineWatch', () => {
  const root = useRootStore()
  let checking: Promise<boolean> | undefined
  let isAway = false

  async function look(): Promise<boolean> {
    const { findWorkingLine: livingLine } = await loadWithRetry(() => import('../requests/lines'))
    const inUse = root.exchangeUrl
    const fixed = root.fixedLine()
    let line: string | undefined
    for (const wanted of new Set([fixed ?? inUse, inUse])) {
      line = await livingLine(root.lineList, wanted)
      if (line === wanted) break
    }
    // The user may have chosen another one meanwhile.
    const isOpen = root.exchangeUrl === inUse && root.fixedLine() === fixed
    if (line && line !== inUse && isOpen) root.setExchangeUrl(line)
    return line !== undefined
  }

  /** Something got no answer: is the line dead? Moves the app to one that lives, and tells whether there is one. */
  const check = (): Promise<boolean> => (checking ??= look().finally(() => (checking = undefined)))

  setLineSearch(check)

  const checkFixed = () => root.fixedLine() && void check()
  checkFixed()
  phone.network.onChange(({ connected }) => connected && checkFixed())
  phone.runtime.onBackground(() => (isAway = true))
  phone.runtime.onForeground(() => (isAway = false))
  setInterval(() => isAway || void check(), pause)

  return { check }
})
