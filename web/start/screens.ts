/*
 * Starts the Vue app: builds a hash router, mounts the root component once the first navigation
 * settles, and then calls `notifyRendered`. Each navigation runs `prepareScreen` beside the
 * loading of the route's component. The app around the page can navigate later through the exposed
 * `toPage`. `watchMember` supplies the member id that the root component receives, and error
 * reporting is imported after the mount.
 */
import { usePageVisibility } from '@common/runtime/runtime'
import { currencyOrValue, formatAbsoluteMoney } from '@common/numbers/fiatAmounts'
import { whenIdle } from '@common/async/idle'
import { readSettings } from '@common/runtime/settings'
import { routes } from '@common/routes'
import { notifyRendered, whenReady } from '@kit/page'
import { createPinia } from 'pinia'
import { createApp, h, nextTick, shallowRef, watch } from 'vue'
import { createRouter, createWebHashHistory, loadRouteLocation, type Router } from 'vue-router'
import { expose, post } from '../page/bridge'
import { onShown } from '../page/appEvents'
import { toast } from '../page/toast'
import { keepSession, readMemberId, readToken } from '../requests/session'
import { refreshTexts } from '../session/dictionary'
import App from './App.vue'
import { routeTable } from './routeTable'
import { prepareScreen } from './guard'
import { type LaunchParameters, createRoutePath } from './launchParameters'
import { retryChunks } from './retryChunks'

const yieldToVisiblePage = () => (usePageVisibility().isShown() ? undefined : new Promise<void>(whenIdle))

/** Shows the requested screen, or waits until the app requests one. */
export async function startScreens(parameters: LaunchParameters): Promise<void> {
  await yieldToVisiblePage()
  const router = createRouter({ history: createWebHashHistory(), routes: routeTable })
  const { go, hasFailed } = retryChunks(router)
  const member = watchMember(router)

  /** An object, since error reporting sets properties on the root component and fails on a function. */
  const root = { render: () => h(App, { hasFailed: hasFailed.value, member: member.value }) }
  const app = createApp(root).use(createPinia())
  Object.assign(app.config.globalProperties, {
    $toast: toast,
    $currency: currencyOrValue,
    $money: formatAbsoluteMoney,
  })
  let preparation: Promise<void>
  // `void` keeps the promise from the router, which would otherwise wait here before loading a
  // lazy route component. `beforeResolve` runs after that loading and waits for the same promise.
  router.beforeEach(() => void (preparation = prepareScreen()))
  router.beforeResolve(() => preparation)

  await yieldToVisiblePage()
  // Installing the router starts the first navigation, so the guards above must be registered by
  // now. The `afterEach` hooks below still catch it, because it finishes asynchronously.
  app.use(router)
  // `isReady` rejects when the first navigation fails; without the `catch`, nothing would be
  // mounted.
  const isMounted = router
    .isReady()
    .catch(() => {}) // the screen shows its own error
    .then(yieldToVisiblePage)
    .then(() => app.mount('#app'))
  /** Removes the native cover once the screen is rendered. */
  const uncover = () => void isMounted.then(() => nextTick()).then(notifyRendered)
  router.afterEach(({ path }) => void (path !== '/' && uncover()))
  // A failure uncovers on any path, even `/`, where a finished navigation leaves the cover in
  // place.
  watch(hasFailed, (hasFailed) => hasFailed && uncover())
  router.afterEach(() => void isMounted.then(() => whenIdle(refreshTexts)))

  expose('toPage', (page, token) => {
    // The token is stored before navigating, since `watchMember` reads the session after each
    // navigation.
    keepSession({ token })
    go(createRoutePath(page, parameters.query))
  })
  if (parameters.isWaiting) {
    // Sent after `toPage` is exposed, so a call made in reply finds its handler.
    whenReady(() => post({ action: 'ready' }))
    // Guests will have to log in first.
    if (!readToken())
      whenIdle(() => loadRouteLocation(router.resolve(routes.auth.login.path)).catch(() => {}))
  }

  await isMounted
  // Error reporting is larger than the screen, so it loads last.
  const { errorReporting } = readSettings()
  // A timer set in an animation frame normally fires after that frame is painted, so the import
  // doesn't hold it up.
  if (errorReporting)
    requestAnimationFrame(() =>
      setTimeout(async () => (await import('./errorReports')).reportErrors(app, router, errorReporting)),
    )
}

function watchMember(router: Router) {
  const member = shallowRef('')
  let token = ''
  function update() {
    member.value = readMemberId()
    token = readToken()
  }
  router.afterEach(update)
  // Covers a token that changed without a navigation here. An equal token ends the check early,
  // and a new token with the same member id doesn't trigger the ref.
  onShown(() => {
    if (token === readToken()) return
    update()
    void prepareScreen()
  })
  return member
}

/**
 * Must match the properties that `startScreens` assigns, because TypeScript doesn't compare
 * `Object.assign` with this declaration.
 */
declare module 'vue' {
  interface ComponentCustomProperties {
    $toast: typeof toast
    /** `$currency(1234.5, 2, '$')` */
    $currency: typeof currencyOrValue
    /** `$money(5280000, 'en')` */
    $money: typeof formatAbsoluteMoney
  }
}
