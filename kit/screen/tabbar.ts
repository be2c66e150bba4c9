import { shallowReactive, shallowRef } from 'vue'
import type { TabBar } from '../pages'
import { nextPaint } from './motion'
import { frontPage, pages, stack } from './stack'

/** Texts that replace those of the page table, by the tab's index. */
const texts = shallowReactive<Record<number, string>>({})
const hiddenFor = shallowRef(-1)

export const textOf = (index: number) => texts[index] ?? stack.table.value.tabs[index]?.text ?? ''
export const isBarHidden = () => hiddenFor.value === stack.selectedTab.value

export const tabBar: TabBar = {
  setText: (index, text) => void (texts[index] = text),
  show: () => void (hiddenFor.value = -1),
  hide: () => void (hiddenFor.value = stack.selectedTab.value),
}

/** Shows the tab and calls its page's tap listeners, also when it was in front already. */
export function tapTab(index: number): void {
  const tab = stack.table.value.tabs[index]
  if (!tab) return
  pages.switchTab(tab.path)
  void nextPaint().then(() => frontPage()?.tapTab())
}
