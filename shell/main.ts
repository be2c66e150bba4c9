import '@common/styles/tokens.css'
import { usePhone } from '@kit/phone'
import { browserPhone } from '@kit/browser'
import { startScreen, tabBar } from '@kit/screen'
import { measures } from '@kit/screen/measures'
import Screen from '@kit/screen/Screen.vue'
import { createPinia } from 'pinia'
import { createApp, watchEffect, type Component } from 'vue'
import { arrived } from './lib/arrived'
import { restore } from './start'
import { useI18nStore, useTexts } from './store/i18n'

/** Values that open an account: they never lie on the device in the clear. */
const secrets = ['quon_token', 'quon_key', 'tarv_lumo_token', 'cookie', 'web:cookies']

const tabs = [
  { path: '/pages/home/home', picture: 'home' },
  { path: '/pages/exchange/quotesNew', picture: 'quotes' },
  { path: '/pages/exchange/spotNew', picture: 'spot' },
  { path: '/pages/exchange/contractNew', picture: 'contract' },
  { path: '/pages/exchange/property', picture: 'assets' },
]

/** Numbers and texts can be written as figures in every page; the exact arithmetic behind it comes beside the page. */
const figures = arrived(() => import('@common/numbers/methods')).then(({ installNumberMethods }) =>
  installNumberMethods(),
)

/** A page's path is its file's place. */
const pages = Object.fromEntries(
  Object.entries(import.meta.glob<{ default: Component }>('./pages/**/[a-z]*.vue')).map(([file, load]) => [
    file.slice(1, -'.vue'.length),
    () => Promise.all([load(), figures]).then(([page]) => page),
  ]),
)

usePhone(await browserPhone({ appId: '__UNI__D41E8B3', version: '3.20.0', secrets, measures }))
const app = createApp(Screen).use(createPinia())
await restore()

const texts = useTexts()
startScreen({
  pages,
  tabs: tabs.map(({ path, picture }) => ({
    path,
    text: '',
    icon: `/static/public/tabs/${picture}.svg`,
    selectedIcon: `/static/public/tabs/${picture}-active.svg`,
  })),
  words: () => ({
    again: texts.value.reloadAgain,
    back: texts.value.back,
    close: texts.value.confirm,
    openOutside: texts.value.openOutside,
  }),
})
watchEffect(() => {
  const { shouye, quotes, spot, contract, zichan } = texts.value
  for (const [index, text] of [shouye, quotes, spot, contract, zichan].entries()) tabBar.setText(index, text)
  document.documentElement.lang = useI18nStore().langCode.replace('_', '-')
})
app.mount('#app')

// The rest of the app waits until the first screen has come to rest.
const whenIdle = window.requestIdleCallback ?? ((run: () => void) => setTimeout(run, 200))
whenIdle(() => void arrived(() => import('./App')).then(({ App }) => new App().onLaunch()), { timeout: 1000 })
whenIdle(
  () => void arrived(() => import('./lib/bridge/webHalf')).then(({ keepWebHalfReady }) => keepWebHalfReady()),
)
void arrived(() => import('./components/chart/chartView')).then(({ makeChartReady }) => makeChartReady())
