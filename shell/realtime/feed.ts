import { topics } from '@common/backend/markets'
import { parseJson } from '@common/records/json'
import type { Market } from '@common/records/markets'
import { pausePreloading, phone } from '@kit'
import { defineStore } from 'pinia'
import { markRaw } from 'vue'
import { useLineWatch } from '../session/lineWatch'
import { useRootStore } from '../session/root'
import { watchSilence } from './silence'
import { socket } from './socket'
import { onConnectionLoss, shortBackgroundMs } from './connectionLoss'

const endpoints = { spot: '/market/market-ws', contract: '/swap/swap-ws' }
/** Each pair has news several times a minute, so these topics never fall silent while their line lives. */
const steady: Record<Market, string> = { spot: topics.thumb('market'), contract: topics.thumb('swap') }

interface Listener {
  hear(body: object): void
}

interface Topic {
  listeners: Set<Listener>
  subscription: string
}

/**
 * Live news of one market. All who listen share one socket and, by topic, one subscription. The socket is opened for
 * the first of them and closed a while after the last one has left, or the app the screen. It survives every loss.
 */
function marketFeed(market: Market) {
  const heard = new Map<string, Topic>()
  let line: socket | undefined
  let isAway = false
  let closing: ReturnType<typeof setTimeout> | undefined
  /** Nothing is preloaded until the first prices are there. */
  let letGo = () => {}
  const life = watchSilence({
    isQuiet: () => isAway || (Boolean(line?.socketStatus) && !heard.has(steady[market])),
    silent() {
      void useLineWatch().check()
      // The line may be well, and only this connection dead.
      open()
    },
  })

  function subscribe(topic: string, listeners: ReadonlySet<Listener>): string {
    return (
      line?.subscribe(topic, (text) => {
        life.hear()
        letGo()
        const body = parseJson(text)
        if (typeof body !== 'object' || !body) return
        for (const listener of listeners) tell(listener, body)
      }) ?? ''
    )
  }

  /** Starts on the exchange's line in use, in place of an earlier connection. */
  function open(): void {
    line?.close()
    letGo()
    if (heard.has(steady[market])) letGo = pausePreloading()
    line = new socket(useRootStore().exchangeUrl + endpoints[market])
    line.on('loss', () => void useLineWatch().check())
    line.on('error', () => line?.reconnection())
    line.reconnection()
    for (const [name, topic] of heard) topic.subscription = subscribe(name, topic.listeners)
  }

  function close(): void {
    life.rest()
    letGo()
    line?.close()
    line = undefined
  }

  const isWanted = () => heard.size > 0 && !isAway

  /** A trader who turns a page or looks at a message is back in a moment. */
  function restUnlessWanted(): void {
    clearTimeout(closing)
    if (!isWanted()) closing = setTimeout(close, shortBackgroundMs)
    else if (!line) {
      open()
      life.expect()
    }
  }

  onConnectionLoss(() => {
    close()
    restUnlessWanted()
  })
  phone.runtime.onBackground(() => {
    isAway = true
    restUnlessWanted()
  })
  phone.runtime.onForeground(() => {
    isAway = false
    restUnlessWanted()
  })

  return markRaw({
    /** Do the prices on show still move? */
    isLive: life.isLive,

    /** Hands over what each message of the topic holds, until the returned function is called. */
    hear<Body>(name: string, hear: (body: Body) => void): () => void {
      const listener = { hear } as unknown as Listener
      if (!heard.size) life.hear()
      let topic = heard.get(name)
      if (!topic) {
        topic = { listeners: new Set(), subscription: '' }
        heard.set(name, topic)
        if (line) topic.subscription = subscribe(name, topic.listeners)
      }
      const { listeners } = topic
      listeners.add(listener)
      restUnlessWanted()

      return () => {
        if (!listeners.delete(listener) || listeners.size) return
        line?.unsubscribe(topic.subscription)
        heard.delete(name)
        if (name === steady[market]) letGo()
        restUnlessWanted()
      }
    },
  })
}

function tell(listener: Listener, body: object): void {
  try {
    listener.hear(body)
  } catch (failure) {
    reportError(failure)
  }
}

/** Both markets, as all screens share them. */
export const useFeeds = defineStore('feeds', () => ({
  spot: marketFeed('spot'),
  contract: marketFeed('contract'),
}))
