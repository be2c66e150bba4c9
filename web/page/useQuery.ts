import type { Route } from '@common/routes/way'
import { useRoute } from 'vue-router'

/** Reads the route's parameters: `const { orderNo } = useQuery(routes.c2c.chat)`. */
export function useQuery<To extends Pick<Route, 'read'>>(route: To): ReturnType<To['read']> {
  const { query, params } = useRoute()
  return route.read({ ...query, ...params }) as ReturnType<To['read']>
}
