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
/** Tickers arrive several times a minute, so silence on these topics means a dead connection. */
const tickerTopics: Record<Market, string> = { spot: topics.thumb('market'), contract: topics.thumb('swap') }

interface Listener {
  onMessage(body: object): void
}

interface Topic {
  listeners: Set<Listener>
  subscription: string
}

/**
 * All listeners share one socket, and one subscription per topic. The socket opens with the first listener and closes
 * a while after the last one has left or the app has gone to the background.
 */
function marketFeed(market: Market) {
  const activeTopics = new Map<string, Topic>()
  let connection: socket | undefined
  let isInBackground = false
  let closeTimer: ReturnType<typeof setTimeout> | undefined
  /** Preloading waits for the first prices. */
  let resumePreloading = () => {}
  const silenceWatch = watchSilence({
    isSilenceExpected: () =>
      isInBackground || (Boolean(connection?.socketStatus) && !activeTopics.has(tickerTopics[market])),
    onSilence() {
      void useLineWatch().check()
      // The line may work, with only this connection dead.
      open()
    },
  })

  function subscribeOnSocket(topic: string, listeners: ReadonlySet<Listener>): string {
    return (
      connection?.subscribe(topic, (text) => {
        silenceWatch.markActive()
        resumePreloading()
        const body = parseJson(text)
        if (typeof body !== 'object' || !body) return
        for (const listener of listeners) notifyListener(listener, body)
      }) ?? ''
    )
  }

  function open(): void {
    connection?.close()
    resumePreloading()
    if (activeTopics.has(tickerTopics[market])) resumePreloading = pausePreloading()
    connection = new socket(useRootStore().exchangeUrl + endpoints[market])
    connection.on('loss', () => void useLineWatch().check())
    connection.on('error', () => connection?.reconnection())
    connection.reconnection()
    for (const [name, topic] of activeTopics) topic.subscription = subscribeOnSocket(name, topic.listeners)
  }

  function close(): void {
    silenceWatch.stop()
    resumePreloading()
    connection?.close()
    connection = undefined
  }

  const isNeeded = () => activeTopics.size > 0 && !isInBackground

  /** The socket stays open for a while: a user who changes the page or the app is often back in a moment. */
  function updateConnection(): void {
    clearTimeout(closeTimer)
    if (!isNeeded()) closeTimer = setTimeout(close, shortBackgroundMs)
    else if (!connection) {
      open()
      silenceWatch.start()
    }
  }

  onConnectionLoss(() => {
    close()
    updateConnection()
  })
  phone.runtime.onBackground(() => {
    isInBackground = true
    updateConnection()
  })
  phone.runtime.onForeground(() => {
    isInBackground = false
    updateConnection()
  })

  return markRaw({
    isLive: silenceWatch.isLive,

    listen<Body>(name: string, onMessage: (body: Body) => void): () => void {
      const listener = { onMessage } as unknown as Listener
      if (!activeTopics.size) silenceWatch.markActive()
      let topic = activeTopics.get(name)
      if (!topic) {
        topic = { listeners: new Set(), subscription: '' }
        activeTopics.set(name, topic)
        if (connection) topic.subscription = subscribeOnSocket(name, topic.listeners)
      }
      const { listeners } = topic
      listeners.add(listener)
      updateConnection()

      return () => {
        if (!listeners.delete(listener) || listeners.size) return
        connection?.unsubscribe(topic.subscription)
        activeTopics.delete(name)
        if (name === tickerTopics[market]) resumePreloading()
        updateConnection()
      }
    },
  })
}

function notifyListener(listener: Listener, body: object): void {
  try {
    listener.onMessage(body)
  } catch (error) {
    reportError(error)
  }
}

export const useFeeds = defineStore('feeds', () => ({
  spot: marketFeed('spot'),
  contract: marketFeed('contract'),
}))
