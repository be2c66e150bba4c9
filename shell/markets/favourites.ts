import type { Market, Pair } from '@common/records/markets'
import { toast, waiting } from '@kit'
import { useTexts } from '../session/i18n'
import { useSymbolStore } from './symbol'

/**
 * Adds or removes several favourites at once and gives those with which it went well. What the exchange refuses it
 * says itself; that all went well is said only when it did. The lists are still to be loaded again.
 */
export async function changeFavourites(
  type: 'add' | 'remove',
  symbolType: Market,
  pairs: readonly Pair[],
): Promise<Pair[]> {
  const { addFav, removeFav } = useSymbolStore()
  const change = type === 'add' ? addFav : removeFav
  waiting.show()
  const answers = await Promise.all(pairs.map((symbol) => change({ symbol, symbolType })))
  const changed = pairs.filter((_, place) => answers[place])
  waiting.close()
  const t = useTexts().value
  if (changed.length === pairs.length) toast(type === 'add' ? t.addSuccess : t.removeSuccess)
  return changed
}
