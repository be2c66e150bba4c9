/*
 * Searches the inbox and the platform's news at once and merges both into one list of hits. Typing
 * changes `query`; after a pause, or at once through `search`, it becomes `searchedQuery`, which
 * both sources depend on. Their responses land in `results`, and `hits` is derived from those and
 * the current `query`. `load` sums up the state of both sources.
 */
import { articles, type FoundAnnouncement } from '@common/backend/articles'
import { type Envelope, succeeded } from '@common/backend/endpoint'
import { inbox, type MessageHit } from '@common/backend/support'
import { call } from '@common/runtime/runtime'
import { useAsyncData } from '@common/async/useAsyncData'
import { markupToText } from '@common/texts/richText'
import { routes } from '@common/routes'
import { pages } from '@kit/page'
import { computed, onScopeDispose, shallowReactive, shallowRef, watch } from 'vue'
import { openInApp } from '../../page/outside'
import { callPlatform } from '../../requests/platform'
import { includesQuery } from './highlight'

export interface Hit {
  source: 'exchange' | 'chat' | 'news'
  /** Plain text, like `text`: markup has been removed. */
  title: string
  text: string
  time?: number | string
  open(): void
}

const minQueryLength = 2
const searchDelayMs = 300

/** While the user types, the previous results are filtered until the new ones arrive. */
export function useSearch() {
  const query = shallowRef('')
  const isLongEnough = computed(() => query.value.length >= minQueryLength)

  // The query that was last sent to the sources, or undefined if it was too short.
  const searchedQuery = shallowRef<string>()
  let searchTimer: ReturnType<typeof setTimeout> | undefined
  // Clears the timer first, so that a search started by hand isn't repeated by the delayed one.
  function search(): void {
    clearTimeout(searchTimer)
    searchedQuery.value = isLongEnough.value ? query.value : undefined
  }
  // Each change restarts the wait: three letters typed 100 ms apart lead to one search, 300 ms
  // after the last.
  watch(query, () => {
    clearTimeout(searchTimer)
    searchTimer = setTimeout(search, searchDelayMs)
  })
  onScopeDispose(() => clearTimeout(searchTimer))

  /** By the index of their source, in the order of the first responses, so that visible hits never move down. */
  const results = shallowReactive(new Map<number, { query: string; hits: readonly Hit[] }>())
  // The position in this array is the key in `results`: 0 for messages, 1 for news.
  const sources = [
    async (text: string) => {
      const response = await call(inbox.search, { query: text, page: 0 })
      return toHitsResponse(response, response.data?.content.map(hitFromMessage))
    },
    async (keyword: string) => {
      const response = await callPlatform(articles.searchAnnouncements, { keyword })
      return toHitsResponse(response, response.data?.results.map(hitFromNews))
    },
  ].map((fetchHits, index) => {
    const source = useAsyncData(
      async () => {
        // Read before the request, so the hits stay labelled with their own query even if the user
        // types on meanwhile.
        const text = searchedQuery.value ?? ''
        const response = await fetchHits(text)
        return { ...response, data: response.data && { query: text, hits: response.data } }
      },
      () => searchedQuery.value,
    )
    // Missing data is ignored, so a source that fails keeps its previous hits. Setting an existing
    // key keeps its place in the map.
    watch(
      () => source.data,
      (data) => data && results.set(index, data),
    )
    return source
  })

  return {
    query,
    isLongEnough,
    search,
    hits: computed(() => {
      if (!isLongEnough.value) return []
      const isFound = ({ title, text }: Hit) =>
        includesQuery(title, query.value) || includesQuery(text, query.value)
      // With hits for "bt" and "btc" typed, those containing "btc" stay. Hits for the exact query
      // are shown unfiltered, as the service chose them.
      return [...results.values()].flatMap(({ query: searchedText, hits }) =>
        searchedText === query.value ? hits : hits.filter(isFound),
      )
    }),
    load: computed(() => {
      const failed = sources.filter(({ state }) => state === 'failed')
      // The first condition covers the pause before a search, when no source is loading yet.
      const isLoading =
        searchedQuery.value !== query.value || sources.some(({ state }) => state === 'loading')
      return {
        state: isLoading ? ('loading' as const) : failed.length ? ('failed' as const) : ('loaded' as const),
        reason: failed[0]?.reason,
        needsLogin: failed.some(({ needsLogin }) => needsLogin),
        again: () => Promise.all(failed.map((source) => source.again())),
      }
    }),
  }
}

/**
 * The two services report success with different codes; both become 0 here. Without `hits` even a
 * success passes on no data.
 */
const toHitsResponse = (response: Envelope, hits?: readonly Hit[]): Envelope<readonly Hit[]> =>
  hits && (succeeded(response) || succeeded(response, 200))
    ? { code: 0, data: hits }
    : { ...response, data: undefined }

const hitFromMessage = ({
  type,
  title,
  content,
  time,
  otcOrderNo = '',
  orderDirection,
}: MessageHit): Hit => ({
  source: type ? 'chat' : 'exchange',
  title: markupToText(title ?? ''),
  text: markupToText(content ?? ''),
  time,
  // A message with a `type` opens the chat of its order; others lead to the list of system
  // messages.
  open: () =>
    pages.open(
      type
        ? routes.c2c.chat({ orderNo: otcOrderNo, direction: orderDirection ?? 0 })
        : routes.messages.ofSystem(),
    ),
})

const hitFromNews = ({ name, snippet = '', updated_at: time, html_url }: FoundAnnouncement): Hit => ({
  source: 'news',
  title: markupToText(name),
  text: markupToText(snippet),
  time,
  open: () => openInApp(html_url),
})
