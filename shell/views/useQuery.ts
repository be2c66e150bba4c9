import { decoded } from '@common/texts/addresses'
import type { Way } from '@common/ways/way'
import { usePage } from '@kit'

/** What this page was opened with: `const { articleId } = useQuery(ways.help.article)`. */
export function useQuery<To extends Pick<Way, 'read'>>(way: To): ReturnType<To['read']> {
  const given = Object.entries(usePage().query).map(([name, text]) => [name, decoded(text) ?? text])
  return way.read(Object.fromEntries(given)) as ReturnType<To['read']>
}
