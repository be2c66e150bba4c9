import type { Page } from 'playwright-core'

interface MountedApp {
  __vue_app__: { config: { globalProperties: { $pinia: { _s: Map<string, ShortcutStore> } } } }
}

interface ShortcutStore {
  clickTab(shortcut: { code: string; needLogin: boolean }): void
}

/** Opens a shortcut of the home tab, and sets the performance mark "tap" for measurements. */
export const tapShortcut = (page: Page, code: string, needLogin = true) =>
  page.evaluate(
    (shortcut) => {
      const app = document.getElementById('app') as unknown as MountedApp
      performance.mark('tap')
      app.__vue_app__.config.globalProperties.$pinia._s.get('user')?.clickTab(shortcut)
    },
    { code, needLogin },
  )
