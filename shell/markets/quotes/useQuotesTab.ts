/*
 * Holds the state of the quotes page: the chosen tab, the price and favourite lists, and whether
 * the page is visible. The tab and the favourites market decide which market is in view, and that
 * steers both the live tickers and the reloading of prices after an absence. Showing, hiding,
 * background, network and reconnect events all end in show, hide or updatePrices, which share the
 * visibility flag and the load times. The caller gets the refs to render and the functions for a
 * manual reload and a network check.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import type { Market } from '@common/records/markets'
import { provideInView } from '@common/views/inView'
import { bus, phone, usePage } from '@kit'
import { computed, shallowReactive, shallowRef, watch } from 'vue'
import { clearVisibleOrder } from '../../session/visibleOrder'
import { preloadChart } from '../../webapp/chartView'
import { useAsyncData } from '@common/async/useAsyncData'
import { monotonicNow } from '@common/time/monotonicNow'
import { onReconnect, shortBackgroundMs } from '../../realtime/connectionLoss'
import { useFiatStore } from '../../session/fiat'
import { useSymbolStore } from '../symbol'
import { useUserStore } from '../../session/user'
import { useLiveTickers } from './useLiveTickers'

export type Tab = 'favourites' | 'spot' | 'contract' | 'rank'

const markets = ['spot', 'contract'] as const
const maxAgeMs = 60_000

export function useQuotesTab() {
  const page = usePage()
  const user = useUserStore()
  const symbols = useSymbolStore()
  const fiat = useFiatStore()
  const activeTab = shallowRef<Tab>(user.isLoggedIn ? 'favourites' : 'spot')
  const favouritesMarket = shallowRef<Market>('spot')
  const shownPages = computed<Tab[]>(() =>
    user.isLoggedIn ? ['favourites', 'spot', 'contract', 'rank'] : ['spot', 'contract', 'rank'],
  )
  const hasNetwork = shallowRef(true)
  const isVisible = shallowRef(false)
  const isRefreshing = shallowReactive({ spot: false, contract: false })
  const member = () => user.quonUserInfo.id || user.quonUserInfo.uid
  const prices = { spot: useAsyncData(symbols.getSpot), contract: useAsyncData(symbols.getContract) }
  const favourites = {
    spot: useAsyncData(() => symbols.loadFavourites('spot'), member),
    contract: useAsyncData(() => symbols.loadFavourites('contract'), member),
  }
  let favouritesLoadedAt = monotonicNow()

  // Components below the page follow this flag, which also turns false when the app goes to the
  // background while the page stays open.
  provideInView(() => isVisible.value)

  // At most one market is in view. The rank tab counts as spot, and the favourites tab counts as
  // its chosen market only if that has favourites; with an empty list neither market gets live
  // tickers.
  function isInView(market: Market): boolean {
    if (activeTab.value !== 'favourites')
      return market === (activeTab.value === 'contract' ? 'contract' : 'spot')
    const favouritePairs = { spot: symbols.spotFavList, contract: symbols.contractFavList }
    return market === favouritesMarket.value && favouritePairs[market].length > 0
  }
  const isLive = useLiveTickers(isInView)

  /** When each market was left. Pairs without trades send no tickers, so their prices have to be loaded again. */
  const hiddenSince = { spot: Infinity, contract: Infinity }
  const isUpdated = (market: Market) => page.isSeen() && isInView(market)

  // Notes the time when a market is left and decides on its return whether to load. Math.min keeps
  // the earliest time, so a second call while hidden does not shorten the absence, and a -Infinity
  // set on reconnect survives until the market is seen. On return, Infinity gives a difference of
  // -Infinity, so nothing is loaded.
  function updatePrices(market: Market): void {
    if (!isUpdated(market)) return void (hiddenSince[market] = Math.min(hiddenSince[market], monotonicNow()))
    if (monotonicNow() - hiddenSince[market] > shortBackgroundMs) void prices[market].refresh()
    hiddenSince[market] = Infinity
  }
  for (const market of markets)
    watch(
      () => isUpdated(market),
      () => updatePrices(market),
    )

  // The time is noted before the answers arrive, so showing the page again meanwhile does not
  // request the lists twice.
  function reloadFavourites() {
    favouritesLoadedAt = monotonicNow()
    for (const market of markets) if (user.isLoggedIn) void favourites[market].refresh()
  }

  async function reload(market: Market) {
    isRefreshing[market] = true
    await prices[market].refresh()
    isRefreshing[market] = false
  }

  async function checkNetwork() {
    hasNetwork.value = (await phone.network.type()) !== 'none'
  }

  // Runs when the page is shown, when the app returns to it, and after a reconnect while it is
  // visible, so it has to bear repeated calls. Favourites are loaded again only if the last load
  // began over 60 seconds ago.
  function show() {
    isVisible.value = true
    symbols.initFavLocal()
    void fiat.refresh()
    if (monotonicNow() - favouritesLoadedAt > maxAgeMs) reloadFavourites()
  }

  function hide() {
    isVisible.value = false
    bus.emit('close_popver')
  }

  void checkNetwork()

  page.onShow(preloadChart)
  page.onShow(() => {
    show()
    clearVisibleOrder()
    // The stored market is a request for a single visit. It is removed once read, or each later
    // visit would switch the tab again.
    const requestedMarket = deviceStorage.favouritesTab.get()
    if (!requestedMarket) return
    deviceStorage.favouritesTab.remove()
    activeTab.value = user.isLoggedIn ? 'favourites' : 'spot'
    favouritesMarket.value = requestedMarket === 'spot' ? 'spot' : 'contract'
  })
  page.onHide(hide)

  // The app can return while another page is on top, so the page is asked first.
  bus.on('app_show', () => page.isShown() && show())
  const unsubscribers = [
    phone.runtime.onBackground(hide),
    phone.network.onChange(({ connected }) => (hasNetwork.value = connected)),
    onReconnect(() => {
      favouritesLoadedAt = 0 // responses may have been lost
      for (const market of markets) {
        // A market in view is loaded at once. For the other one the mark stays until it comes into
        // view.
        hiddenSince[market] = -Infinity
        updatePrices(market)
      }
      if (isVisible.value) show()
    }),
  ]
  page.onUnload(() => {
    for (const unsubscribe of unsubscribers) unsubscribe()
  })

  // Logging out removes the favourites from shownPages, so that tab must not stay active.
  bus.on('quon_logout', () => (activeTab.value = 'spot'))

  watch([activeTab, favouritesMarket], () => bus.emit('close_popver'))

  return {
    activeTab,
    favouritesMarket,
    shownPages,
    hasNetwork,
    checkNetwork,
    prices,
    favourites,
    isLive,
    isRefreshing,
    reload,
  }
}
