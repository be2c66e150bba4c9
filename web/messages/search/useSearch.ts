import { articles, type FoundAnnouncement } from '@common/backend/articles'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { inbox, type MessageHit } from '@common/backend/support'
import { call } from '@common/halves/half'
import { useFirstLoad } from '@common/asking/useFirstLoad'
import { plainText } from '@common/texts/richText'
import { ways } from '@common/ways'
import { pages } from '@kit/page'
import { computed, onScopeDispose, shallowReactive, shallowRef, watch } from 'vue'
import { showOutside } from '../../page/outside'
import { callPlatform } from '../../requests/platform'
import { holds } from './marks'

export interface Hit {
  from: 'exchange' | 'chat' | 'news'
  /** Plain words, like the text, whatever somebody has written. */
  title: string
  text: string
  time?: number | string
  open(): void
}

/** Fewer letters would find everything. */
const fewest = 2
/** A member who has typed nothing for so long, in ms, waits for what there is. */
const pause = 300

/**
 * Looks through the member's messages and chats and the exchange's news at once. Each letter narrows down what has been
 * found before; the rest follows with the answers.
 */
export function useSearch() {
  const query = shallowRef('')
  const isLongEnough = computed(() => query.value.length >= fewest)

  /** What the back ends are asked for. */
  const asked = shallowRef<string>()
  let later: ReturnType<typeof setTimeout> | undefined
  function ask(): void {
    clearTimeout(later)
    asked.value = isLongEnough.value ? query.value : undefined
  }
  watch(query, () => {
    clearTimeout(later)
    later = setTimeout(ask, pause)
  })
  onScopeDispose(() => clearTimeout(later))

  /** By their place, in the order in which they have answered first: what is there never moves down. */
  const found = shallowReactive(new Map<number, { query: string; hits: readonly Hit[] }>())
  const sources = [
    async (wanted: string) => {
      const answer = await call(inbox.search, { query: wanted, page: 0 })
      return hitsIn(answer, answer.data?.content.map(hitOfMessage))
    },
    async (keyword: string) => {
      const answer = await callPlatform(articles.searchAnnouncements, { keyword })
      return hitsIn(answer, answer.data?.results.map(hitOfNews))
    },
  ].map((search, place) => {
    const source = useFirstLoad(
      async () => {
        const wanted = asked.value ?? ''
        const answer = await search(wanted)
        return { ...answer, data: answer.data && { query: wanted, hits: answer.data } }
      },
      () => asked.value,
    )
    watch(
      () => source.data,
      (data) => data && found.set(place, data),
    )
    return source
  })

  return {
    query,
    isLongEnough,
    ask,
    hits: computed(() => {
      if (!isLongEnough.value) return []
      const isFound = ({ title, text }: Hit) => holds(title, query.value) || holds(text, query.value)
      return [...found.values()].flatMap(({ query: its, hits }) =>
        its === query.value ? hits : hits.filter(isFound),
      )
    }),
    /** Of all that hasn't been found. */
    load: computed(() => {
      const failed = sources.filter(({ state }) => state === 'failed')
      const isUnderway = asked.value !== query.value || sources.some(({ state }) => state === 'loading')
      return {
        state: isUnderway ? ('loading' as const) : failed.length ? ('failed' as const) : ('there' as const),
        reason: failed[0]?.reason,
        needsLogin: failed.some(({ needsLogin }) => needsLogin),
        again: () => Promise.all(failed.map((source) => source.again())),
      }
    }),
  }
}

const hitsIn = (answer: Envelope, hits?: readonly Hit[]): Envelope<readonly Hit[]> =>
  hits && (succeeded(answer) || succeeded(answer, 200))
    ? { code: 0, data: hits }
    : { ...answer, data: undefined }

const hitOfMessage = ({ type, title, content, time, otcOrderNo = '', orderDirection }: MessageHit): Hit => ({
  from: type ? 'chat' : 'exchange',
  title: plainText(title ?? ''),
  text: plainText(content ?? ''),
  time,
  open: () =>
    pages.open(
      type
        ? ways.c2c.chat({ orderNo: otcOrderNo, direction: orderDirection ?? 0 })
        : ways.messages.ofSystem(),
    ),
})

const hitOfNews = ({ name, snippet = '', updated_at: time, html_url }: FoundAnnouncement): Hit => ({
  from: 'news',
  title: plainText(name),
  text: plainText(snippet),
  time,
  open: () => showOutside(html_url),
})
