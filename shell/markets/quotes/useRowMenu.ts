import { useBusyEach } from '@common/async/busy'
import type { Market, Pair } from '@common/records/markets'
import { bus, pages } from '@kit'
import { onBeforeUnmount, shallowRef } from 'vue'
import { symbolPage } from '../search/searchSymbol'
import { vibrate } from '../../views/device'
import { useAnalysisStore } from '../../session/analysis'
import { useSymbolStore } from '../symbol'
import { useRequireLogin } from '../../session/useRequireLogin'
import { useUserStore } from '../../session/user'
import { toTop } from './order'

declare module '@kit/bus' {
  interface BusEvents {
    /** Whatever a long press has opened on a row closes. */
    close_popver: void
  }
}

const longPress = 600

/**
 * What a finger does on the rows of a list: a tap opens the pair, a long press its menu. `pairAt` tells which pair is
 * shown at a height of the screen.
 */
export function useRowMenu(market: Market, pairAt: (y: number) => Pair | undefined) {
  const symbols = useSymbolStore()
  const { run } = useBusyEach()
  const forMembers = useRequireLogin()
  /** The pair whose menu is open. */
  const opened = shallowRef<Pair>()
  let pressing: ReturnType<typeof setTimeout> | undefined
  let startedAt = 0
  let hasOpened = false

  const close = () => (opened.value = undefined)
  bus.on('close_popver', close)

  function press({ touches: [finger, another] }: TouchEvent) {
    release()
    hasOpened = false
    const pair = finger && pairAt(finger.clientY)
    if (!pair || another) return
    startedAt = finger.clientY
    pressing = setTimeout(() => open(pair), longPress)
    // A finger may drift sideways, but not turn the page.
    addEventListener('scroll', release, { capture: true, once: true, passive: true })
  }

  function move({ touches: [finger] }: TouchEvent) {
    if (Math.abs((finger?.clientY ?? 0) - startedAt) >= 0.1) release()
  }

  function release() {
    clearTimeout(pressing)
    removeEventListener('scroll', release, { capture: true })
  }

  /** Letting go of a row after a long press is no tap. */
  function lift(event: TouchEvent) {
    if (hasOpened && event.cancelable) event.preventDefault()
    release()
  }

  function open(pair: Pair) {
    bus.emit('close_popver') // in other lists too
    opened.value = pair
    hasOpened = true
    vibrate()
  }

  function tap(pair: Pair) {
    if (pair === opened.value) return
    const type = market === 'spot' ? 'spot' : 'contract'
    pages.open(symbolPage({ symbol: pair, type, priceScale: symbols[market].ticker(pair)?.priceScale }))
    useAnalysisStore().sendEvent({ eventName: 'coin_click', params: { coin: pair, type } })
  }

  function toggleFavourite(pair: Pair, isFavourite: boolean) {
    const type = isFavourite ? 'remove' : 'add'
    if (!useUserStore().isLoggedIn) close()
    forMembers(() =>
      run(pair, async () => {
        const isDone = await symbols.setFav({ symbol: pair, symbolType: market, type })
        if (isDone && opened.value === pair) close()
      }),
    )
  }

  function moveToTop(pair: Pair, order: readonly Pair[]) {
    symbols.setFavLocalList({ list: toTop(order, pair), type: market })
    setTimeout(() => opened.value === pair && close(), 200)
  }

  onBeforeUnmount(release)

  return { opened, close, press, move, lift, release, tap, toggleFavourite, moveToTop }
}
