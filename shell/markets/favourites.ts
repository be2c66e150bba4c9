import type { Market, Pair } from '@common/records/markets'
import { toast, waiting } from '@kit'
import { useTexts } from '../session/i18n'
import { useSymbolStore } from './symbol'

/**
 * Returns the changed ones. Shows each refusal, and a success only when all have changed. The caller reloads the
 * lists.
 */
export async function changeFavourites(
  type: 'add' | 'remove',
  symbolType: Market,
  pairs: readonly Pair[],
): Promise<Pair[]> {
  const { addFav, removeFav } = useSymbolStore()
  const change = type === 'add' ? addFav : removeFav
  waiting.show()
  const results = await Promise.all(pairs.map((symbol) => change({ symbol, symbolType })))
  const changed = pairs.filter((_, index) => results[index])
  waiting.close()
  const t = useTexts().value
  if (changed.length === pairs.length) toast(type === 'add' ? t.addSuccess : t.removeSuccess)
  return changed
}
