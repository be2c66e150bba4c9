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

/** Lets the visible page go first while this one is preloaded. */
const rest = () => (usePageVisibility().isShown() ? undefined : new Promise<void>(whenIdle))

/** Shows the requested screen, or waits until the app requests one. */
export async function startScreens(handOver: HandOver): Promise<void> {
  await rest()
  const router = createRouter({ history: createWebHashHistory(), routes: routeTable })
  const { go, hasFailed } = retryChunks(router)
  const member = viewerOf(router)

  /** An object, since error reporting sets properties on the root component and fails on a function. */
  const root = { render: () => h(App, { hasFailed: hasFailed.value, member: member.value }) }
  const app = createApp(root).use(createPinia()).use(useCurrency)
  app.config.globalProperties.$toast = toast
  // Prepare the texts and the member while the view is loading.
  let prepared: Promise<void>
  router.beforeEach(() => void (prepared = prepareScreen()))
  router.beforeResolve(() => prepared)

  await rest()
  app.use(router)
  const isMounted = router
    .isReady()
    .catch(() => {}) // the screen shows its own error
    .then(rest)
    .then(() => app.mount('#app'))
  /** Removes the native cover once the screen is rendered. */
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
    // Guests will have to log in first.
    if (!readToken())
      whenIdle(() => loadRouteLocation(router.resolve(routes.auth.login.path)).catch(() => {}))
  }

  await isMounted
  // Error reporting is larger than the screen, so it loads last.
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
