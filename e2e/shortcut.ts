import type { Page } from 'playwright-core'

interface Mounted {
  __vue_app__: { config: { globalProperties: { $pinia: { _s: Map<string, Shortcuts> } } } }
}

interface Shortcuts {
  clickTab(shortcut: { code: string; needLogin: boolean }): void
}

/** Taps one of the shortcuts that people put on their home tab, at the moment that the mark "tap" tells. */
export const tapShortcut = (page: Page, code: string, needLogin = true) =>
  page.evaluate(
    (shortcut) => {
      const mounted = document.getElementById('app') as unknown as Mounted
      performance.mark('tap')
      mounted.__vue_app__.config.globalProperties.$pinia._s.get('user')?.clickTab(shortcut)
    },
    { code, needLogin },
  )
