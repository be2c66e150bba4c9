import { app as names } from '@common/runtime/app'
import { secretKeys } from '@common/runtime/deviceStorage'
import '@common/styles/tokens.css'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { routes } from '@common/routes'
import { webHost } from '@common/routes/route'
import { withTimeout } from '@common/time/delays'
import { bus } from '@kit/bus'
import { phone, usePhone } from '@kit/phone'
import { browserPhone } from '@kit/browser'
import { whenOutdated } from '@kit/page/outdated'
import { tabStorage } from '@kit/page/storage'
import { pages, networkIdle, startScreen, webCookies } from '@kit/screen'
import { restoreLocation, restartApp } from '@kit/screen/restart'
import { measures } from '@kit/screen/measures'
import Screen from '@kit/screen/Screen.vue'
import { createPinia } from 'pinia'
import { createApp, watchEffect } from 'vue'
import { loadWithRetry } from '@common/async/loadWithRetry'
import { seenGuide } from '../account/guide/seen'
import { screens } from '../pages/table'
import { restore } from '../session/restore'
import { useI18nStore, useTexts } from '../session/i18n'
import { useRootStore } from '../session/root'
import { startRuntime } from '../realtime/runtime'
import { prefetchWebApp } from '../webapp/prefetch'
import { nameTabs, tabs } from './tabs'

const webPages: string[] = [webHost, routes.auth.login(), routes.auth.register()]
const pageLoaders = Object.entries(screens).map(([path, load]): [string, typeof load] => [
  path,
  () => {
    if (webPages.includes(path)) void prefetchWebApp(path !== webHost)
    // On a bad line, a page is requested twice before an error is shown.
    return load().catch(load)
  },
])

void start()

/** Not top-level `await`: WebKit runs the code of other chunks while this module is still waiting. */
async function start(): Promise<void> {
  usePhone(
    await browserPhone({
      appId: names.id,
      version: names.version,
      secrets: [...secretKeys(), 'web:cookies'],
      measures,
    }),
  )
  storeClockOffsetIn(webCookies)
  const app = createApp(Screen).use(createPinia())
  app.config.errorHandler = reportError
  startRuntime()
  await restore()

  const texts = useTexts()
  const firstPage = startScreen({
    pages: Object.fromEntries(pageLoaders),
    tabs,
    start: seenGuide().isStored() ? undefined : routes.auth.guide(),
    words: () => ({
      failed: texts.value.loadFail,
      again: texts.value.reloadAgain,
      back: texts.value.back,
      close: texts.value.confirm,
      openOutside: texts.value.openOutside,
    }),
  })
  watchEffect(() => {
    nameTabs(texts.value)
    document.documentElement.lang = useI18nStore().langCode.replace('_', '-')
  })
  whenOutdated(restartApp)
  // The prerendered screen stays until the first screen can replace it.
  await firstPage
  app.mount('#app')
  void findLine()
  tabStorage.removeItem('failures')
  restoreLocation()
  repeatEarlyTap()
  // A code may be scanned before the rest of the app has loaded.
  bus.on('payment_scanned', async (code) =>
    (await loadWithRetry(() => import('./launch'))).payAfterLogin(code),
  )
  void startTheRest()
}

/** Runs at once, since the requests of the first screen use the line that is found. */
async function findLine(): Promise<void> {
  const root = useRootStore()
  if ((await phone.network.type()) !== 'none' && !root.fixedLine()) await root.checkLine()
}

const maxStartDelayMs = 10_000

async function startTheRest(): Promise<void> {
  await withTimeout(maxStartDelayMs, networkIdle())
  pages.prepare(routes.auth.login())
  const { App } = await loadWithRetry(() => import('./App'))
  new App().onLaunch()
  await networkIdle()
  const { keepWebAppPreloaded } = await loadWithRetry(() => import('../webapp/preload'))
  keepWebAppPreloaded()
}

/** Repeats a tap on the prerendered screen in the app. */
function repeatEarlyTap(): void {
  const root: (HTMLElement & { earlyTap?: [x: number, y: number] }) | null = document.getElementById('app')
  if (!root) return
  root.onclick = null
  if (root.earlyTap)
    document.elementFromPoint(...root.earlyTap)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
}
