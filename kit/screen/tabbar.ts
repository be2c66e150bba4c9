import { shallowReactive, shallowRef } from 'vue'
import type { Overlay, TabBar } from '../pages'
import { drop } from './drop'
import { nextPaint } from './motion'
import { frontPage, pages, stack } from './stack'

/** Texts set while the app runs, by the tab's place. */
const texts = shallowReactive<Record<number, string>>({})
/** The tab that has hidden the bar for itself. */
const hiddenFor = shallowRef(-1)

interface LiveOverlay {
  width: number
  height: number
  isShown: boolean
  tap(): void
}

export const overlays = shallowReactive<LiveOverlay[]>([])

export const textOf = (index: number) => texts[index] ?? stack.table.value.tabs[index]?.text ?? ''
export const isBarHidden = () => hiddenFor.value === stack.selectedTab.value

export const tabBar: TabBar = {
  setText: (index, text) => void (texts[index] = text),
  show: () => void (hiddenFor.value = -1),
  hide: () => void (hiddenFor.value = stack.selectedTab.value),
}

/** Shows the tab, and tells its page of the tap, also when it was in front already. */
export function tapTab(index: number): void {
  const tab = stack.table.value.tabs[index]
  if (!tab) return
  pages.switchTab(tab.path)
  void nextPaint().then(() => frontPage()?.tapTab())
}

/** Width and height are given in 1/750 of the screen's width. The box takes taps from the tab items below it. */
export function createOverlay(size: { width: number; height: number }, onTap: () => void): Overlay {
  const entry = (isShown: boolean): LiveOverlay => ({ ...size, isShown, tap: onTap })
  let current = entry(false)
  overlays.push(current)

  function change(isShown: boolean): void {
    const at = overlays.indexOf(current)
    if (at >= 0) overlays[at] = current = entry(isShown)
  }
  return {
    show: () => change(true),
    hide: () => change(false),
    close: () => drop(overlays, current),
  }
}
