import { decodeText } from '@common/texts/addresses'
import type { Route } from '@common/routes/way'
import { usePage } from '@kit'

/** What this page was opened with: `const { articleId } = useQuery(routes.help.article)`. */
export function useQuery<To extends Pick<Route, 'read'>>(way: To): ReturnType<To['read']> {
  const given = Object.entries(usePage().query).map(([name, text]) => [name, decodeText(text) ?? text])
  return way.read(Object.fromEntries(given)) as ReturnType<To['read']>
}
