import { deviceStorage } from '@common/runtime/deviceStorage'
import { readSettings } from '@common/runtime/settings'
import { isInApp } from '@kit/page'
import { expose, post } from '../page/bridge'

declare global {
  /** Set by a host page to choose the line; ends with "/". */
  var apiUrl: string | undefined
}

let chosenLine: string | undefined

/** Keeps one line for the life of the page, unless a host names another. */
export function readLine(): string {
  chosenLine ??= deviceStorage.line.get() || readSettings().lines.at(-1) || ''
  return (globalThis.apiUrl || chosenLine).replace(/\/$/, '')
}

const lineCheckTimeoutMs = 8000
let lineCheck: Promise<void> | undefined

/** Has the app check the line. If it switches, `lineChange` arrives before this resolves. */
export function findOtherLine(): Promise<void> {
  if (!isInApp) return Promise.resolve()
  lineCheck ??= new Promise((resolve) => {
    const timer = setTimeout(end, lineCheckTimeoutMs)
    const stop = expose('lineChecked', end)
    function end() {
      clearTimeout(timer)
      stop()
      lineCheck = undefined
      resolve()
    }
    post({ action: 'lineFails' })
  })
  return lineCheck
}
