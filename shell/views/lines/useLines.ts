/*
 * Lists the lines with their latencies, and lets the user fix one by hand.
 */
import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone } from '@kit'
import { reactive } from 'vue'
import { measureLatency } from '../../requests/lines'
import { useRootStore } from '../../session/root'
import { formatLatency } from './latency'

declare module '@kit/bus' {
  interface BusEvents {
    /** The user has fixed a line by hand. */
    lineChange: void
  }
}

export function useLines() {
  const root = useRootStore()
  const lines = reactive(root.lineList.map((url) => ({ url, latency: '' })))

  // Measures all lines at the same time, and each text appears as soon as its own result is there.
  // A result without a time reads "time out". With no network the texts stay as they were.
  async function measureLines(): Promise<void> {
    if ((await phone.network.type()) === 'none') return
    for (const line of lines)
      void measureLatency(`${line.url}/uc/check/login`, 3000).then(
        (response) => (line.latency = formatLatency(response?.time)),
      )
  }

  function choose(url: string): void {
    root.setExchangeUrl(url)
    deviceStorage.fixedLine.set(url)
    // Emitted last, so that listeners already find the new address set and stored.
    bus.emit('lineChange')
  }

  return { lines, measureLines, choose }
}
