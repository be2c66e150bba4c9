/*
 * Has a route parse the parameters of the current address, so the result has that route's own
 * type.
 */
import type { Route } from '@common/routes/route'
import { useRoute } from 'vue-router'

/** Reads the route's parameters: `const { orderNo } = useQuery(routes.c2c.chat)`. */
export function useQuery<RouteType extends Pick<Route, 'read'>>(
  route: RouteType,
): ReturnType<RouteType['read']> {
  const { query, params } = useRoute()
  // Path parameters come last and win over query parameters of the same name.
  return route.read({ ...query, ...params }) as ReturnType<RouteType['read']>
}
