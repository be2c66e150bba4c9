import type { Page } from 'playwright-core'

interface MountedApp {
  __vue_app__: { config: { globalProperties: { $pinia: { _s: Map<string, ShortcutStore> } } } }
}

interface ShortcutStore {
  clickTab(shortcut: { code: string; needLogin: boolean }): void
}

/** Opens a shortcut of the home tab, and sets the performance mark "tap" for measurements. */
export async function tapShortcut(page: Page, code: string, needLogin = true): Promise<void> {
  await page.waitForFunction(() => '__vue_app__' in (document.getElementById('app') ?? {}))
  await page.evaluate(
    (shortcut) => {
      const app = document.getElementById('app') as unknown as MountedApp
      performance.mark('tap')
      app.__vue_app__.config.globalProperties.$pinia._s.get('user')?.clickTab(shortcut)
    },
    { code, needLogin },
  )
}
