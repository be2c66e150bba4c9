import { phone } from '@kit'
import { watch } from 'vue'
import { useRootStore } from '../session/root'
import { socket } from './socket'

const endpoints = { market: '/market/market-ws', swap: '/swap/swap-ws' }

/** The markets as their sockets and topics call them. */
export type MarketLine = keyof typeof endpoints

/** A socket of one market on the exchange's line in use. It comes back by itself after a loss. */
export function openMarketSocket(market: MarketLine): socket {
  const opened = new socket(useRootStore().exchangeUrl + endpoints[market])
  opened.on('error', () => opened.reconnection())
  opened.reconnection()
  return opened
}

/** Calls when another way leads to the exchange: the network is back, or the app has moved to another line. */
export function onNewWay(listener: () => void): () => void {
  const stop = [
    phone.network.onChange(({ connected }) => connected && listener()),
    watch(
      () => useRootStore().exchangeUrl,
      () => listener(),
    ),
  ]
  return () => stop.forEach((each) => each())
}

/** A phone that was away for a shorter time, in ms, still has its connections. */
const shortAbsence = 10_000

/** Calls when connections are dead although nobody has said so: the old way is gone, or the phone has slept. */
export function onReturn(listener: () => void): () => void {
  let leftAt = Infinity
  const stop = [
    onNewWay(listener),
    phone.runtime.onBackground(() => (leftAt = Date.now())),
    phone.runtime.onForeground(() => {
      if (Date.now() - leftAt > shortAbsence) listener()
      leftAt = Infinity
    }),
  ]
  return () => stop.forEach((each) => each())
}
