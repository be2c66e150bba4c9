import { inject, nextTick, watch } from 'vue'
import type { PageContext, PageTable, PopupContext } from '../pages'
import { floatingViews } from './floating'
import { watchForeground, isAppShown } from './foreground'
import { pageKey } from './page'
import { popupKey, popups, topPopup } from './popups'
import { frontPage, startPages } from './stack'

export { webCookies } from './cookies'
export { createFloatingView } from './floating'
export { idleTime, networkIdle, runWhenIdle } from './motion'
export { updateTitle } from './title'
export { alert, toast, waiting } from './notices'
export { closePopups, createPopup } from './popups'
export { prepareLayer, pages } from './stack'
export { tabBar } from './tabbar'

/**
 * Sets the pages of the app, before `Screen.vue` is mounted, and closes all that were open. Resolves once the code of the
 * first page has loaded or failed to.
 */
export function startScreen(table: PageTable): Promise<void> {
  for (const popup of popups.splice(0)) popup.page.unload()
  floatingViews.splice(0)
  watchForeground()
  return startPages(table)
}

export const isCovered = (): boolean =>
  topPopup() !== undefined || floatingViews.some(({ isShown }) => isShown.value)

/** Returns a function that checks whether the page that is in front now still is. */
export function watchFront(): () => boolean {
  const page = frontPage()
  return () => frontPage() === page
}

export async function whenAppShown(): Promise<void> {
  if (isAppShown.value) return
  await new Promise<void>((resolve) => watch(isAppShown, () => resolve(), { once: true }))
}

export const nextRender = (step = () => {}): Promise<void> => nextTick(step)

/** Returns the page, tab or pop-up that a component belongs to. Called in its setup. */
export function usePage(): PageContext {
  const page = inject(pageKey)
  if (!page) throw new Error('usePage is for the setup of a page and its parts')
  return page.context
}

/** Returns the pop-up that a component belongs to, with the inputs of its caller. Called in its setup. */
export function usePopup(): PopupContext {
  const popup = inject(popupKey)
  if (!popup) throw new Error('usePopup is for the setup of a pop-up page and its parts')
  const { window } = popup
  return {
    ...popup.page.context,
    window,
    extra: <Value>(name: string, fallback: Value) =>
      (window.extras[name] ?? Reflect.get(window, name) ?? fallback) as Value,
  }
}
