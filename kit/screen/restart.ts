import { tabStorage } from '../page/storage'
import { frontPage, pages, stack } from './stack'

const key = 'where'

/** Starts the app anew, which then comes back to where its user is now. */
export function restartApp(): void {
  // Until the new page comes, its user goes on with this one.
  addEventListener('pagehide', keepPlace, { once: true })
  location.reload()
}

function keepPlace(): void {
  const open = stack.upperPages.filter(({ isClosed }) => !isClosed).map(({ address }) => address)
  const tab = stack.table.value.tabs[stack.selectedTab.value]?.path ?? ''
  if (frontPage()) tabStorage.setItem(key, JSON.stringify([tab, ...open]))
}

/** Goes back to where the app has been before it had to start afresh. */
export function restoreLocation(): void {
  const text = tabStorage.getItem(key)
  tabStorage.removeItem(key)
  if (!text) return
  const [tab, ...open] = JSON.parse(text) as string[]
  if (tab && tab !== pages.current()) pages.switchTab(tab)
  open.forEach(pages.open)
}
