import { usePage } from '@kit'
import { useFirstLoad, type FirstLoad } from '@common/asking/useFirstLoad'
import { useUserStore } from '../../session/user'
import { useSymbolStore } from '../symbol'

export interface FreshPairs {
  pairs: FirstLoad
  favourites: FirstLoad
}

/** Brings lists and favourites up to date each time the page is shown. Until then there is what there was. */
export function useFreshPairs(isReady = () => true): FreshPairs {
  const symbols = useSymbolStore()
  const user = useUserStore()
  const pairs = useFirstLoad(symbols.getAllSymbolData, () => isReady() || undefined)
  const favourites = useFirstLoad(symbols.getFavList, () =>
    isReady() ? user.quonUserInfo.id || user.quonUserInfo.uid : undefined,
  )

  usePage().onShow(() => {
    if (pairs.state === 'there') void pairs.renew()
    if (favourites.state === 'there') void favourites.renew()
  })
  return { pairs, favourites }
}
