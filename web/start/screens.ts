import { usePageVisibility } from '@common/runtime/runtime'
import { whenIdle } from '@common/async/idle'
import { readSettings } from '@common/runtime/settings'
import { routes } from '@common/routes'
import { notifyRendered, whenReady } from '@kit/page'
import { createPinia } from 'pinia'
import { createApp, h, nextTick, watch } from 'vue'
import { createRouter, createWebHashHistory, loadRouteLocation } from 'vue-router'
import { expose, post } from '../page/bridge'
import { toast } from '../page/toast'
import { keepSession, readToken } from '../requests/session'
import { renewTexts } from '../session/dictionary'
import { useCurrency } from '../session/useCurrency'
import App from './App.vue'
import { routeTable } from './areas'
import { prepareScreen } from './guard'
import { type HandOver, routeOf } from './handover'
import { retryChunks } from './retryChunks'
import { viewerOf } from './viewer'

/** Nobody waits for a page that is started ahead: after each step it leaves the phone to the page in front. */
const rest = () => (usePageVisibility().isShown() ? undefined : new Promise<void>(whenIdle))

/** Shows the screen that the app has asked for, or waits until it asks for one. */
export async function startScreens(handOver: HandOver): Promise<void> {
  await rest()
  const router = createRouter({ history: createWebHashHistory(), routes: routeTable })
  const { go, hasFailed } = retryChunks(router)
  const member = viewerOf(router)

  /** A record and no bare function: error reports put marks on the root, and a function leaves them nothing to put them on. */
  const root = { render: () => h(App, { hasFailed: hasFailed.value, member: member.value }) }
  const app = createApp(root).use(createPinia()).use(useCurrency)
  app.config.globalProperties.$toast = toast
  // Texts and member are on their way while the view is still being fetched.
  let prepared: Promise<void>
  router.beforeEach(() => void (prepared = prepareScreen()))
  router.beforeResolve(() => prepared)

  await rest()
  app.use(router)
  const isMounted = router
    .isReady()
    .catch(() => {}) // a screen that failed says so by itself
    .then(rest)
    .then(() => app.mount('#app'))
  /** What lies over the page goes as soon as the screen stands, so that the next picture shows it. */
  const uncover = () => void isMounted.then(() => nextTick()).then(notifyRendered)
  router.afterEach(({ path }) => void (path !== '/' && uncover()))
  watch(hasFailed, (hasFailed) => hasFailed && uncover())
  router.afterEach(() => void isMounted.then(() => whenIdle(renewTexts)))

  expose('toPage', (page, token) => {
    keepSession({ token })
    go(routeOf(page, handOver.carried))
  })
  if (handOver.waits) {
    whenReady(() => post({ action: 'ready' }))
    // A guest will be asked to log in first.
    if (!readToken())
      whenIdle(() => loadRouteLocation(router.resolve(routes.auth.login.path)).catch(() => {}))
  }

  await isMounted
  // Reports wait until the screen stands, for they are larger than it.
  const { errorReporting } = readSettings()
  if (errorReporting)
    requestAnimationFrame(() =>
      setTimeout(async () => (await import('./errorReports')).reportErrors(app, router, errorReporting)),
    )
}

declare module 'vue' {
  interface ComponentCustomProperties {
    $toast: typeof toast
  }
}
