/*
 * Decodes the values of the page's query before the route reads them; one that can't be decoded is
 * passed on unchanged.
 */
import { decodeText } from '@common/texts/addresses'
import type { Route } from '@common/routes/route'
import { usePage } from '@kit'

export function useQuery<To extends Pick<Route, 'read'>>(route: To): ReturnType<To['read']> {
  const query = Object.entries(usePage().query).map(([name, text]) => [name, decodeText(text) ?? text])
  return route.read(Object.fromEntries(query)) as ReturnType<To['read']>
}
