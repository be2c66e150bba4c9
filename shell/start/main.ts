import { app as names } from '@common/runtime/app'
import { secretKeys } from '@common/runtime/deviceStorage'
import '@common/styles/tokens.css'
import { storeClockOffsetIn } from '@common/time/exchangeTime'
import { routes } from '@common/routes'
import { webHost } from '@common/routes/way'
import { within } from '@common/time/pauses'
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
const table = Object.entries(screens).map(([path, load]): [string, typeof load] => [
  path,
  () => {
    if (webPages.includes(path)) void prefetchWebApp(path !== webHost)
    // What a bad line has lost is asked for once more before anybody is bothered with it.
    return load().catch(load)
  },
])

void start()

/**
 * A function, and not the module itself: WebKit hands over a page's code while this module still waits for something.
 */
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
  // What breaks inside a view is as much an error as anything else, for reports and for tests.
  app.config.errorHandler = reportError
  startRuntime()
  await restore()

  const texts = useTexts()
  const firstPage = startScreen({
    pages: Object.fromEntries(table),
    tabs,
    start: seenGuide().isThere() ? undefined : routes.auth.guide(),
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
  // Until then the page shows the picture it came with; the app takes its place in one go.
  await firstPage
  app.mount('#app')
  void findLine()
  tabStorage.removeItem('failures')
  restoreLocation()
  repeatEarlyTap()
  // A code may be scanned before the rest of the app is there.
  bus.on('payment_scanned', async (code) => (await loadWithRetry(() => import('./launch'))).pay(code))
  void startTheRest()
}

/** At once, since all that the first screens ask for goes over the line that is found. */
async function findLine(): Promise<void> {
  const root = useRootStore()
  if ((await phone.network.type()) !== 'none' && !root.fixedLine()) await root.checkLine()
}

/** So long, in ms, the rest of the app waits at most. */
const waitForQuiet = 10_000

/** It waits until the first screen has come to rest. */
async function startTheRest(): Promise<void> {
  await within(waitForQuiet, networkIdle())
  // A newcomer logs in next, or registers.
  pages.prepare(routes.auth.login())
  const { App } = await loadWithRetry(() => import('./App'))
  new App().onLaunch()
  await networkIdle()
  const { keepWebAppPreloaded: keepWebHalfReady } = await loadWithRetry(() => import('../webapp/preload'))
  keepWebHalfReady()
}

/** A trader who has tapped on the picture gets the answer from the app. */
function repeatEarlyTap(): void {
  const root: (HTMLElement & { earlyTap?: [x: number, y: number] }) | null = document.getElementById('app')
  if (!root) return
  root.onclick = null
  if (root.earlyTap)
    document.elementFromPoint(...root.earlyTap)?.dispatchEvent(new MouseEvent('click', { bubbles: true }))
}
