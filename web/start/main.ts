import '@kit/styles/base.css'
import '@common/styles/tokens.css'
import { installDateMethods } from '@common/dates'
import { whenIdle } from '@common/idle'
import { keepTimeIn } from '@common/exchangeTime'
import { pauseAfter } from '@common/pauses'
import { readSettings } from '@common/settings'
import { isDimmed } from '@common/views/dimming'
import { cookies, installPageScript, tellDimmed, tellDrawn, whenReady } from '@kit/page'
import { createPinia } from 'pinia'
import { createApp, h, nextTick, shallowRef, watch } from 'vue'
import { createRouter, createWebHashHistory, loadRouteLocation } from 'vue-router'
import { prepareScreen } from './guard'
import { keepHandOver, readHandOver, routeOf } from './handover'
import App from './App.vue'
import { expose, post } from '../page/bridge'
import { startHalf } from '../start/half'
import { keepSession, readMemberId, readToken } from '../requests/session'
import { routes } from './areas'
import { toast } from '../page/toast'
import { useCurrency } from '../session/useCurrency'
import { whenShown } from './whenShown'

installPageScript()
installDateMethods()
keepTimeIn(cookies)
startHalf()
watch(isDimmed, tellDimmed)

const handOver = readHandOver(location.search)
keepHandOver(handOver)
if (location.search) {
  // From here on the address holds the route alone: no session that could end up in a report or a log.
  history.replaceState(null, '', location.pathname + (handOver.route ? `#${handOver.route}` : location.hash))
}

const router = createRouter({ history: createWebHashHistory(), routes })
/** How often in a row a bad line has lost the code of a screen. One failure alone is nobody's business. */
const failures = shallowRef(0)
/** Whatever is lost on the way there is asked for again. */
const go = (path: string) => void router.replace(path).catch(() => {})
/** What lies over the page goes as soon as the screen stands, so that the next picture shows it. */
const uncover = () => void isMounted.then(() => nextTick()).then(tellDrawn)
let wanted = ''
let again: ReturnType<typeof setTimeout> | undefined
router.beforeEach(({ fullPath }) => {
  wanted = fullPath
  clearTimeout(again)
})
router.onError((_, { fullPath }) => {
  if (fullPath !== wanted) return // somebody has gone elsewhere meanwhile
  again = setTimeout(() => go(fullPath), pauseAfter(++failures.value))
  if (failures.value > 1) uncover()
})
router.afterEach(() => void (failures.value = 0))
router.afterEach(({ path }) => void (path !== '/' && uncover()))

/** Whom the screen is shown to. Who comes back to it as somebody else finds nothing of the last member on it. */
const member = shallowRef('')
let token = ''
function greet() {
  member.value = readMemberId()
  token = readToken()
}
router.afterEach(greet)
whenShown(() => {
  if (token === readToken()) return
  greet()
  void prepareScreen()
})

/** A record and no bare function: error reports put marks on the root, and a function leaves them nothing to put them on. */
const root = { render: () => h(App, { hasFailed: failures.value > 1, member: member.value }) }
const app = createApp(root).use(createPinia()).use(useCurrency)
app.config.globalProperties.$toast = toast
// Texts and member are on their way while the view is still being fetched.
let prepared: Promise<void>
router.beforeEach(() => void (prepared = prepareScreen()))
router.beforeResolve(() => prepared)
app.use(router)

expose('setCookie', cookies.set)
expose('toPage', (page, token) => {
  keepSession({ token })
  go(routeOf(page, handOver.carried))
})
if (handOver.waits) {
  whenReady(() => post({ action: 'ready' }))
  // Whoever isn't logged in will be asked to first.
  if (!readToken()) whenIdle(() => loadRouteLocation(router.resolve('/login')).catch(() => {}))
}

// Not awaited here: the views' own code waits for this module to end.
const isMounted: Promise<unknown> = router
  .isReady()
  .catch(() => {}) // a screen that failed says so by itself
  .then(() => app.mount('#app'))
void isMounted.then(reportErrors)

/** Reports wait until the screen stands, for they are larger than it. */
function reportErrors(): void {
  const { errorReporting } = readSettings()
  if (!errorReporting) return
  requestAnimationFrame(() =>
    setTimeout(async () => (await import('../start/errorReports')).reportErrors(app, router, errorReporting)),
  )
}

declare module 'vue' {
  interface ComponentCustomProperties {
    $toast: typeof toast
  }
}
