import { hasInjectionContext, inject } from 'vue'
import type { SystemFacts } from '../phone'
import { livePage } from './page'
import { frontPage } from './stack'

// The same numbers as in kit/styles/base.css.
const widestPhone = 500
const boxWidth = 390
const boxHeight = 844
const tabBarHeight = 50

let insets: { top: number; bottom: number } | undefined

/** What the cut-out and the home bar of the device take. Reading it costs a layout, so it is kept until a turn. */
function safeInsets(): { top: number; bottom: number } {
  if (!insets) {
    const style = getComputedStyle(document.documentElement)
    const size = (name: string) => parseFloat(style.getPropertyValue(name)) || 0
    insets = { top: size('--safe-top'), bottom: size('--safe-bottom') }
    addEventListener('resize', () => (insets = undefined), { once: true })
  }
  return insets
}

const isBox = () => innerWidth > widestPhone

/** Sizes of the phone's screen in CSS pixels, as they are at the moment of reading. */
export const measures: Pick<
  SystemFacts,
  'screenWidth' | 'screenHeight' | 'windowHeight' | 'statusBarHeight' | 'safeAreaBottom'
> = {
  get screenWidth() {
    return isBox() ? boxWidth : innerWidth
  },
  get screenHeight() {
    return isBox() ? Math.min(innerHeight, boxHeight) : innerHeight
  },
  /** A page that is being set up asks for its own window, though another may still be in front. */
  get windowHeight() {
    const page = (hasInjectionContext() ? inject(livePage, undefined) : undefined) ?? frontPage()
    const bar = page?.isTab ? tabBarHeight + measures.safeAreaBottom : 0
    return measures.screenHeight - bar
  },
  get statusBarHeight() {
    return isBox() ? 0 : safeInsets().top
  },
  get safeAreaBottom() {
    return isBox() ? 0 : safeInsets().bottom
  },
}
