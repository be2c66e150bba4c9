import { activities } from '@common/backend/activities'
import { rowsOf, succeeded } from '@common/backend/endpoint'
import { call } from '../../requests/exchange'
import { useNews } from '../useNews'
import { hiddenBanners } from './hidden'

/** What is advertised on the home tab, without what its user doesn't want to see again. */
export const useBanners = (pulls: () => number) =>
  useNews('home_banners', pulls, async () => {
    const answer = await call(activities.advertisements, { pageNo: 1, pageSize: 20, advertiseLocation: 0 })
    const hidden = hiddenBanners()
    return succeeded(answer)
      ? rowsOf(answer.data?.content, 'url')?.filter(({ id }) => !hidden.has(String(id)))
      : undefined
  })
