import type { Way } from '@common/ways/way'
import { useRoute } from 'vue-router'

/** What this screen was opened with: `const { orderNo } = useQuery(ways.c2c.chat)`. */
export function useQuery<To extends Pick<Way, 'read'>>(way: To): ReturnType<To['read']> {
  const { query, params } = useRoute()
  return way.read({ ...query, ...params }) as ReturnType<To['read']>
}
