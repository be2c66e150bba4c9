import type { Market } from '@common/records/markets'
import { usePage } from '@kit'
import { computed, toValue, watch, type MaybeRefOrGetter, type Ref } from 'vue'
import { useFeeds } from './feed'

const always = () => true

/**
 * Subscribes while the component is mounted and its page is visible; `topic` may change or be missing. Thousands of
 * tickers may arrive per second: collect or filter them before rendering.
 */
export function useTopic<Body>(
  market: MaybeRefOrGetter<Market>,
  topic: MaybeRefOrGetter<string | undefined>,
  onMessage: (body: Body) => void,
  {
    whileHidden = false,
  }: {
    /** Stays subscribed while another page covers this one. */
    whileHidden?: boolean
  } = {},
): {
  isLive: Readonly<Ref<boolean>>
} {
  const feeds = useFeeds()
  const isShown = whileHidden ? always : usePage().isShown
  watch(
    [() => toValue(market), () => (isShown() ? toValue(topic) : undefined)],
    ([currentMarket, currentTopic], _, onCleanup) => {
      if (currentTopic) onCleanup(feeds[currentMarket].listen(currentTopic, onMessage))
    },
    { immediate: true },
  )
  return { isLive: computed(() => feeds[toValue(market)].isLive.value) }
}

/** Independent of any page. Subscribed until the returned function is called. */
export const subscribeTopic = <Body>(
  market: Market,
  topic: string,
  onMessage: (body: Body) => void,
): (() => void) => useFeeds()[market].listen(topic, onMessage)
