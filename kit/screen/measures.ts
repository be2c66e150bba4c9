import { hasInjectionContext, inject } from 'vue'
import type { ScreenMeasures } from '../browser/system'
import { pageKey } from './page'
import { frontPage } from './stack'

// The same numbers as in kit/styles/base.css.
const maxPhoneWidth = 500
const boxWidth = 390
const boxHeight = 844
const tabBarHeight = 50

let insets: { top: number; bottom: number } | undefined

/** Reading the insets forces a layout, so they are cached until the screen is resized. */
function safeInsets(): { top: number; bottom: number } {
  if (!insets) {
    const style = getComputedStyle(document.documentElement)
    const size = (name: string) => parseFloat(style.getPropertyValue(name)) || 0
    insets = { top: size('--safe-top'), bottom: size('--safe-bottom') }
    addEventListener('resize', () => (insets = undefined), { once: true })
  }
  return insets
}

const isWideScreen = () => innerWidth > maxPhoneWidth

export const measures: ScreenMeasures = {
  get screenWidth() {
    return isWideScreen() ? boxWidth : innerWidth
  },
  get screenHeight() {
    return isWideScreen() ? Math.min(innerHeight, boxHeight) : innerHeight
  },
  /** During the setup of a page this is the height of its own window, though another may still be in front. */
  get windowHeight() {
    const page = (hasInjectionContext() ? inject(pageKey, undefined) : undefined) ?? frontPage()
    const bar = page?.isTab ? tabBarHeight + measures.safeAreaBottom : 0
    return measures.screenHeight - bar
  },
  get statusBarHeight() {
    return isWideScreen() ? 0 : safeInsets().top
  },
  get safeAreaBottom() {
    return isWideScreen() ? 0 : safeInsets().bottom
  },
}
