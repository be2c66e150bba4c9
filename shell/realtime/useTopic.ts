import type { Market } from '@common/records/markets'
import { usePage } from '@kit'
import { computed, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { useFeeds } from './feed'

const always = () => true

/**
 * Hears a topic for as long as its component lives and its page is shown; `topic` may change or be missing. Called in
 * the setup of a page or one of its parts; from anywhere else there is `subscribeTopic`.
 *
 *     const { isLive } = useTopic<Thumb>(market, () => topics.thumb(lineOf[market.value]), (thumb) => …)
 *
 * Thousands of tickers may come in a second: a caller that shows them gathers or drops them first.
 */
export function useTopic<Body>(
  market: MaybeRefOrGetter<Market>,
  topic: MaybeRefOrGetter<string | undefined>,
  hear: (body: Body) => void,
  {
    whileHidden = false,
  }: {
    /** Goes on while another page covers this one. */
    whileHidden?: boolean
  } = {},
): {
  /** Do the prices of this market still move? Whatever shows them says so when they don't. */
  isLive: Readonly<Ref<boolean>>
} {
  const feeds = useFeeds()
  const isShown = whileHidden ? always : usePage().isShown
  watch(
    [() => toValue(market), () => (isShown() ? toValue(topic) : undefined)],
    ([from, name], _, onCleanup) => {
      if (name) onCleanup(feeds[from].hear(name, hear))
    },
    { immediate: true },
  )
  return { isLive: computed(() => feeds[toValue(market)].isLive.value) }
}

/** Hears a topic until the returned function is called: for what belongs to no page. */
export const subscribeTopic = <Body>(
  market: Market,
  topic: string,
  hear: (body: Body) => void,
): (() => void) => useFeeds()[market].hear(topic, hear)
