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

export type Tab = 'optional' | 'spot' | 'contract' | 'rank'
type SubTab = 'spot' | 'contract'

const markets = ['spot', 'contract'] as const
/** Favourites older than this, in ms, are loaded again when the tab is shown. */
const staleAfter = 60_000

/** What the quotes tab shows, and what keeps it up to date while it is in front. */
export function useQuotesTab() {
  const page = usePage()
  const user = useUserStore()
  const symbols = useSymbolStore()
  const fiat = useFiatStore()
  const activeTab = shallowRef<Tab>(user.isLoggedIn ? 'optional' : 'spot')
  const activeOptionalSub = shallowRef<SubTab>('spot')
  /** Favourites belong to a member: without one there is no page for them. */
  const shownPages = computed<Tab[]>(() =>
    user.isLoggedIn ? ['optional', 'spot', 'contract', 'rank'] : ['spot', 'contract', 'rank'],
  )
  const hasNetwork = shallowRef(true)
  const isShow = shallowRef(false)
  const triggered = shallowReactive({ spot: false, contract: false })
  const member = () => user.quonUserInfo.id || user.quonUserInfo.uid
  const prices = { spot: useAsyncData(symbols.getSpot), contract: useAsyncData(symbols.getContract) }
  const favourites = {
    spot: useAsyncData(() => symbols.loadFavourites('spot'), member),
    contract: useAsyncData(() => symbols.loadFavourites('contract'), member),
  }
  let renewedAt = monotonicNow()

  provideInView(() => isShow.value)

  function isInView(market: Market): boolean {
    if (activeTab.value !== 'optional')
      return market === (activeTab.value === 'contract' ? 'contract' : 'spot')
    const chosen = { spot: symbols.spotFavList, contract: symbols.contractFavList }
    return market === activeOptionalSub.value && chosen[market].length > 0
  }
  const isLive = useLiveTickers(isInView)

  /** When the prices of each market were left. Pairs without trades have no ticker that would renew them later. */
  const leftAt = { spot: Infinity, contract: Infinity }
  const isFollowed = (market: Market) => page.isSeen() && isInView(market)

  function catchUp(market: Market): void {
    if (!isFollowed(market)) return void (leftAt[market] = Math.min(leftAt[market], monotonicNow()))
    if (monotonicNow() - leftAt[market] > shortBackgroundMs) void prices[market].renew()
    leftAt[market] = Infinity
  }
  for (const market of markets)
    watch(
      () => isFollowed(market),
      () => catchUp(market),
    )

  function renew() {
    renewedAt = monotonicNow()
    for (const market of markets) if (user.isLoggedIn) void favourites[market].renew()
  }

  /** The user has pulled a list down. */
  async function reload(market: Market) {
    triggered[market] = true
    await prices[market].renew()
    triggered[market] = false
  }

  async function checkNetwork() {
    hasNetwork.value = (await phone.network.type()) !== 'none'
  }

  function show() {
    isShow.value = true
    symbols.initFavLocal()
    void fiat.refresh()
    if (monotonicNow() - renewedAt > staleAfter) renew()
  }

  function hide() {
    isShow.value = false
    bus.emit('close_popver')
  }

  void checkNetwork()

  // Whoever looks at the markets opens a pair next.
  page.onShow(preloadChart)
  page.onShow(() => {
    show()
    clearVisibleOrder()
    const wanted = deviceStorage.favouritesTab.get()
    if (!wanted) return
    deviceStorage.favouritesTab.forget()
    activeTab.value = user.isLoggedIn ? 'optional' : 'spot'
    activeOptionalSub.value = wanted === 'spot' ? 'spot' : 'contract'
  })
  page.onHide(hide)

  bus.on('app_show', () => page.isShown() && show())
  const stopListening = [
    phone.runtime.onBackground(hide),
    phone.network.onChange(({ connected }) => (hasNetwork.value = connected)),
    onReconnect(() => {
      renewedAt = 0 // answers may have been lost
      for (const market of markets) {
        leftAt[market] = -Infinity
        catchUp(market)
      }
      if (isShow.value) show()
    }),
  ]
  page.onUnload(() => {
    for (const stop of stopListening) stop()
  })

  bus.on('quon_logout', () => (activeTab.value = 'spot'))

  watch([activeTab, activeOptionalSub], () => bus.emit('close_popver'))

  return {
    activeTab,
    activeOptionalSub,
    shownPages,
    hasNetwork,
    checkNetwork,
    prices,
    favourites,
    isLive,
    triggered,
    reload,
  }
}
