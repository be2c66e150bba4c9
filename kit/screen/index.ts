import { inject, nextTick, watch } from 'vue'
import type { PageContext, PageTable, PopupContext } from '../pages'
import { floats } from './floating'
import { followApp, isAppShown } from './foreground'
import { livePage } from './page'
import { livePopup, popups, topPopup } from './popups'
import { frontPage, startPages } from './stack'

export { webCookies } from './cookies'
export { createFloatingView } from './floating'
export { idleTime, networkIdle, runWhenIdle } from './motion'
export { nameScreen } from './name'
export { alert, toast, waiting } from './notices'
export { closePopups, createPopup } from './popups'
export { layAhead, pages } from './stack'
export { tabBar } from './tabbar'

/**
 * Takes the pages of the app, before `Screen.vue` is mounted. Whatever was on the screen ends. Settles once the
 * first page has its code, or can't have it.
 */
export function startScreen(table: PageTable): Promise<void> {
  for (const popup of popups.splice(0)) popup.page.unload()
  floats.splice(0)
  followApp()
  return startPages(table)
}

/** Does a pop-up or a floating page lie over the pages? */
export const isCovered = (): boolean =>
  topPopup() !== undefined || floats.some(({ isShown }) => isShown.value)

/** Later tells whether the page that is in front now still is. */
export function watchFront(): () => boolean {
  const page = frontPage()
  return () => frontPage() === page
}

/** Settles as soon as the user can see the app. */
export async function whenAppShown(): Promise<void> {
  if (isAppShown.value) return
  await new Promise<void>((resolve) => watch(isAppShown, () => resolve(), { once: true }))
}

/** Runs a step, if one is given, once the view shows what has been changed just now. */
export const nextRender = (step = () => {}): Promise<void> => nextTick(step)

/** The page, tab or pop-up that a component belongs to. Called in its setup. */
export function usePage(): PageContext {
  const page = inject(livePage)
  if (!page) throw new Error('usePage is for the setup of a page and its parts')
  return page.context
}

/** The pop-up window that a component belongs to, with what its caller has given. Called in its setup. */
export function usePopup(): PopupContext {
  const popup = inject(livePopup)
  if (!popup) throw new Error('usePopup is for the setup of a pop-up page and its parts')
  const { window } = popup
  return {
    ...popup.page.context,
    window,
    extra: <Value>(name: string, otherwise: Value) =>
      (window.extras[name] ?? Reflect.get(window, name) ?? otherwise) as Value,
  }
}
