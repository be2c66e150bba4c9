import { tabStorage } from '../page/storage'
import { frontPage, pages, stack } from './stack'

const key = 'where'

/** Reloads the app, which then returns to the current page. */
export function restartApp(): void {
  // Saved late, because the user can still navigate until the new document arrives.
  addEventListener('pagehide', saveLocation, { once: true })
  location.reload()
}

function saveLocation(): void {
  const addresses = stack.upperPages.filter(({ isClosed }) => !isClosed).map(({ address }) => address)
  const tab = stack.table.value.tabs[stack.selectedTab.value]?.path ?? ''
  if (frontPage()) tabStorage.setItem(key, JSON.stringify([tab, ...addresses]))
}

export function restoreLocation(): void {
  const text = tabStorage.getItem(key)
  tabStorage.removeItem(key)
  if (!text) return
  const [tab, ...addresses] = JSON.parse(text) as string[]
  if (tab && tab !== pages.current()) pages.switchTab(tab)
  addresses.forEach(pages.open)
}
