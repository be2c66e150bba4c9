/*
 * Lets the user reorder or delete favourites in a floating view that is separate from the page and
 * exchanges messages with it. Opening starts a timer and waits for the view's first message, then
 * sends it the texts and lists; its later events save, delete or close. The open view and the
 * timer are shared by all steps, and closing resets both.
 */
import { isList } from '@common/backend/endpoint'
import { splitPair } from '@common/records/pairs'
import type { Market, Pair } from '@common/records/markets'
import { bus, createFloatingView, toast, usePage, waiting, type FloatingView } from '@kit'
import { changeFavourites } from '../favourites'
import { useTexts } from '../../session/i18n'
import { useSymbolStore } from '../symbol'

declare module '@kit/bus' {
  interface BusEvents {
    /** Favourites were deleted and the lists reloaded. */
    updateFav: void
  }
}

const panelTimeoutMs = 6000

export function useFavouritesEditor() {
  const t = useTexts()
  const symbols = useSymbolStore()
  let editor: FloatingView | undefined
  let loadTimer: ReturnType<typeof setTimeout> | undefined

  // Also called by close, so that neither the timer nor the waiting sign outlives the panel.
  function stopWaiting() {
    clearTimeout(loadTimer)
    waiting.close()
  }

  function close() {
    stopWaiting()
    editor?.close('slide-out-bottom', 300)
    editor = undefined
  }

  function open(market: Market, favourites: readonly Pair[]) {
    // Covers the loading time too: a second tap does not create a second panel.
    if (editor) return
    waiting.show()
    const view = (editor = createFloatingView('modify'))
    const callPanel = (name: string, value: unknown) => view.call(name, JSON.stringify(value))
    // Stays undefined until the panel reports an order, and belongs to this one opening.
    let newOrder: Pair[] | undefined

    // The panel may fail to load on a bad line. The next tap loads it again.
    loadTimer = setTimeout(() => {
      close()
      toast(t.value.networkError)
    }, panelTimeoutMs)

    view.onTitle(({ event, data }) => {
      // The panel is only shown and filled once it has sent this, as a sign that it can take
      // calls.
      if (event === 'message') {
        stopWaiting()
        view.show('slide-in-bottom', 300)
        const { editChoice, baocun, bizhong, top, drag, selectAll, shanchu } = t.value
        callPanel('setLanguage', { editChoice, baocun, bizhong, top, drag, selectAll, shanchu })
        view.call('setEditType', market)
        callPanel('setOld', market === 'spot' ? symbols.favSpotLocal : symbols.favContractLocal)
        callPanel('setData', favourites.map(toRow))
      }
      if (event === 'close') close()
      if (event === 'save') {
        symbols.setFavLocalList({ list: parsePairs(data), type: market })
        close()
      }
      // Only remembered here. It reaches the store when a deletion succeeds; a save brings its own
      // list.
      if (event === 'order') newOrder = parsePairs(data)
      if (event === 'delete') void remove(market, parsePairs(data), newOrder)
    })
  }

  /** The panel stays open when nothing could be deleted. */
  async function remove(market: Market, pairs: Pair[], newOrder: Pair[] | undefined) {
    if (!pairs.length) return
    const removed = await changeFavourites('remove', market, pairs)
    if (!removed.length) return
    if (newOrder) {
      // With the new order C, A, B and only A removed, C, B is stored. Refused pairs keep their
      // new places.
      const list = newOrder.filter((pair) => !removed.includes(pair))
      symbols.setFavLocalList({ list, type: market })
    }
    close()
    // The event must wait for the reload, since its listeners count on fresh lists.
    await symbols.getFavList()
    bus.emit('updateFav')
  }

  const page = usePage()
  // Closes with the page: a notice or an expired session may have opened another one.
  page.onHide(() => editor && close())
  // True means that the press was used up by closing the panel; false leaves it to the page.
  page.onBackPress(() => {
    if (!editor) return false
    close()
    return true
  })

  return { open }
}

function toRow(coinCode: Pair) {
  const [symbol, unit] = splitPair(coinCode)
  return { coinCode, symbol, unit }
}

/**
 * Data from the panel is of unknown type. Anything but a list becomes an empty one, and a deletion
 * then ends at once.
 */
const parsePairs = (data: unknown): Pair[] =>
  isList(data) ? data.filter((pair) => typeof pair === 'string') : []
