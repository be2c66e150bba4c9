import { isList } from '@common/backend/endpoint'
import { splitPair } from '@common/records/pairs'
import type { Market, Pair } from '@common/records/markets'
import { bus, createFloatingView, toast, usePage, waiting, type FloatingView } from '@kit'
import { changeFavourites } from '../favourites'
import { useTexts } from '../../session/i18n'
import { useSymbolStore } from '../symbol'

declare module '@kit/bus' {
  interface BusEvents {
    /** Favourites were deleted, and the lists loaded again. */
    updateFav: void
  }
}

/** How long the sheet may take to come, in ms. */
const waitForSheet = 6000

/** The sheet in which the user arranges and deletes the favourites of one market. It is a local page of its own. */
export function useFavouritesEditor() {
  const t = useTexts()
  const symbols = useSymbolStore()
  let editor: FloatingView | undefined
  let deadline: ReturnType<typeof setTimeout> | undefined

  function hasCome() {
    clearTimeout(deadline)
    waiting.close()
  }

  function close() {
    hasCome()
    editor?.close('slide-out-bottom', 300)
    editor = undefined
  }

  function open(market: Market, favourites: readonly Pair[]) {
    if (editor) return
    waiting.show()
    const view = (editor = createFloatingView('modify'))
    const tell = (name: string, value: unknown) => view.call(name, JSON.stringify(value))
    /** What the user has arranged and not saved yet. */
    let arranged: Pair[] | undefined

    // Its page may be lost on a bad line. The next tap then asks for it again.
    deadline = setTimeout(() => {
      close()
      toast(t.value.networkError)
    }, waitForSheet)

    view.onTitle(({ event, data }) => {
      if (event === 'message') {
        hasCome()
        view.show('slide-in-bottom', 300)
        const { editChoice, baocun, bizhong, top, drag, selectAll, shanchu } = t.value
        tell('setLanguage', { editChoice, baocun, bizhong, top, drag, selectAll, shanchu })
        view.call('setEditType', market === 'spot' ? 'spot' : 'contract')
        tell('setOld', market === 'spot' ? symbols.favSpotLocal : symbols.favContractLocal)
        tell('setData', favourites.map(asRow))
      }
      if (event === 'close') close()
      if (event === 'save') {
        symbols.setFavLocalList({ list: pairsIn(data), type: market })
        close()
      }
      if (event === 'order') arranged = pairsIn(data)
      if (event === 'delete') void remove(market, pairsIn(data), arranged)
    })
  }

  /** The sheet stays when nothing could be deleted. */
  async function remove(market: Market, pairs: Pair[], arranged: Pair[] | undefined) {
    if (!pairs.length) return
    const removed = await changeFavourites('remove', market, pairs)
    if (!removed.length) return
    if (arranged) {
      const list = arranged.filter((pair) => !removed.includes(pair))
      symbols.setFavLocalList({ list, type: market })
    }
    close()
    await symbols.getFavList()
    bus.emit('updateFav')
  }

  const page = usePage()
  // A notice, or the end of the session, has led somewhere else: that isn't to lie below the sheet.
  page.onHide(() => editor && close())
  // The way back leads out of the sheet, not out of the page below it.
  page.onBackPress(() => {
    if (!editor) return false
    close()
    return true
  })

  return { open }
}

function asRow(coinCode: Pair) {
  const [symbol, unit] = splitPair(coinCode)
  return { coinCode, symbol, unit }
}

const pairsIn = (data: unknown): Pair[] =>
  isList(data) ? data.filter((pair) => typeof pair === 'string') : []
