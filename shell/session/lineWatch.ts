/*
 * Keeps the app on a line that responds, by searching every ten seconds in the foreground and
 * whenever `check` is called. A search tries the fixed line first, then the one in use, and
 * switches only if the user has changed neither meanwhile. Overlapping calls share one search.
 */
import { phone } from '@kit'
import { defineStore } from 'pinia'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { setLineSearch } from '../requests/otherLine'
import { useRootStore } from './root'

const checkIntervalMs = 10_000

/** Returns to a line that the user has fixed by hand as soon as that responds again. */
export const useLineWatch = defineStore('lineWatch', () => {
  const root = useRootStore()
  let checking: Promise<boolean> | undefined
  let isInBackground = false

  async function switchToWorkingLine(): Promise<boolean> {
    const { findWorkingLine } = await loadWithRetry(() => import('../requests/lines'))
    const inUse = root.exchangeUrl
    const fixed = root.fixedLine()
    let line: string | undefined
    for (const preferred of new Set([fixed ?? inUse, inUse])) {
      line = await findWorkingLine(root.lineList, preferred)
      if (line === preferred) break
    }
    // The user may have chosen another line meanwhile.
    const isUnchanged = root.exchangeUrl === inUse && root.fixedLine() === fixed
    if (line && line !== inUse && isUnchanged) root.setExchangeUrl(line)
    return line !== undefined
  }

  // Cleared after a failure too, or later calls would get the same rejected promise.
  const check = (): Promise<boolean> =>
    (checking ??= switchToWorkingLine().finally(() => (checking = undefined)))

  setLineSearch(check)

  const checkFixed = () => root.fixedLine() && void check()
  checkFixed()
  phone.network.onChange(({ connected }) => connected && checkFixed())
  phone.runtime.onBackground(() => (isInBackground = true))
  phone.runtime.onForeground(() => (isInBackground = false))
  setInterval(() => isInBackground || void check(), checkIntervalMs)

  return { check }
})
