/*
 * Turns the touches on a list of pairs into taps and long presses, and carries out the actions of
 * the menu that a long press opens. A press starts a timer; moving, scrolling or lifting the
 * finger stops it through release, and otherwise open shows the menu. The lists share a bus event,
 * so opening a menu in one closes those in the others. Favourites and their order are changed
 * through the symbol store.
 */
import { useBusyEach } from '@common/async/busy'
import type { Market, Pair } from '@common/records/markets'
import { bus, pages } from '@kit'
import { onBeforeUnmount, shallowRef } from 'vue'
import { pairPage } from '../search/searchSymbol'
import { vibrate } from '../../views/device'
import { useAnalysisStore } from '../../session/analysis'
import { useSymbolStore } from '../symbol'
import { useRequireLogin } from '../../session/useRequireLogin'
import { useUserStore } from '../../session/user'
import { moveFirst } from './sorting'

declare module '@kit/bus' {
  interface BusEvents {
    /** Closes the menu of every list. */
    close_popver: void
  }
}

const longPressMs = 600

/** A tap opens the pair, a long press its menu. `pairAt` finds the pair at a screen position. */
export function useRowMenu(market: Market, pairAt: (y: number) => Pair | undefined) {
  const symbols = useSymbolStore()
  const { run: runOnce } = useBusyEach()
  const requireLogin = useRequireLogin()
  const openedPair = shallowRef<Pair>()
  let pressTimer: ReturnType<typeof setTimeout> | undefined
  let startY = 0
  let hasOpened = false

  const close = () => (openedPair.value = undefined)
  bus.on('close_popver', close)

  // Starts over with each touch. A second finger ends the press, since the old timer is cleared
  // before the check. The pair is looked up now and not when the timer ends, so the menu belongs
  // to the row first touched.
  function press({ touches: [finger, secondFinger] }: TouchEvent) {
    release()
    hasOpened = false
    const pair = finger && pairAt(finger.clientY)
    if (!pair || secondFinger) return
    startY = finger.clientY
    pressTimer = setTimeout(() => open(pair), longPressMs)
    // The finger may move sideways, but not scroll the page.
    addEventListener('scroll', release, { capture: true, once: true, passive: true })
  }

  function move({ touches: [finger] }: TouchEvent) {
    // Only vertical movement counts, and a tenth of a pixel is enough to end the press.
    if (Math.abs((finger?.clientY ?? 0) - startY) >= 0.1) release()
  }

  function release() {
    clearTimeout(pressTimer)
    // The capture flag has to match the one used for adding, or the listener would stay.
    removeEventListener('scroll', release, { capture: true })
  }

  /** The end of a long press must not count as a tap. */
  function lift(event: TouchEvent) {
    // Preventing the default of the touch's end keeps the browser from sending a click.
    if (hasOpened && event.cancelable) event.preventDefault()
    release()
  }

  function open(pair: Pair) {
    // The listener above clears openedPair in this list too, so the new pair is set only
    // afterwards.
    bus.emit('close_popver') // also in other lists
    openedPair.value = pair
    hasOpened = true
    vibrate()
  }

  function tap(pair: Pair) {
    // A tap on the row whose menu is open does not leave the page.
    if (pair === openedPair.value) return
    const { priceScale } = symbols[market].ticker(pair) ?? {}
    pages.open(pairPage({ symbol: pair, type: market, priceScale }))
    useAnalysisStore().sendEvent({ eventName: 'coin_click', params: { coin: pair, type: market } })
  }

  function toggleFavourite(pair: Pair, isFavourite: boolean) {
    const type = isFavourite ? 'remove' : 'add'
    if (!useUserStore().isLoggedIn) close()
    requireLogin(() =>
      runOnce(pair, async () => {
        const isDone = await symbols.setFav({ symbol: pair, symbolType: market, type })
        // Another menu may have opened during the request, and that one must stay. After a refusal
        // the menu stays open as well.
        if (isDone && openedPair.value === pair) close()
      }),
    )
  }

  function moveToTop(pair: Pair, order: readonly Pair[]) {
    symbols.setFavLocalList({ list: moveFirst(order, pair), type: market })
    // The menu closes 200 ms after the move, unless it belongs to another pair by then.
    setTimeout(() => openedPair.value === pair && close(), 200)
  }

  // Otherwise a pending timer would open a menu and vibrate after the list is gone.
  onBeforeUnmount(release)

  return { openedPair, close, press, move, lift, release, tap, toggleFavourite, moveToTop }
}
