/** The phone layer for the native shell. Web views and local pages import `@kit/page` instead. */
export * from './phone'
export * from './pages'
export { pausePreloading } from './preloading'
export { bus, type BusEvents } from './bus'
export { fetchFiles, preload } from './chunks'
export {
  alert,
  closePopups,
  createFloatingView,
  createPopup,
  idleTime,
  isCovered,
  prepareLayer,
  updateTitle,
  nextRender,
  pages,
  networkIdle,
  startScreen,
  tabBar,
  toast,
  usePage,
  usePopup,
  waiting,
  watchFront,
  webCookies,
  whenAppShown,
  runWhenIdle,
} from './screen'
export { default as WebView } from './screen/WebView.vue'
