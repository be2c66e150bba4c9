import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone } from '@kit'
import { reactive } from 'vue'
import { measureLatency } from '../../requests/lines'
import { useRootStore } from '../../session/root'
import { latencyText } from './latency'

declare module '@kit/bus' {
  interface BusEvents {
    /** The user has fixed a line by hand. */
    lineChange: void
  }
}

export function useLines() {
  const root = useRootStore()
  const lines = reactive(root.lineList.map((url) => ({ url, time: '' })))

  /** Measures all lines at once. Each keeps its last latency until then. */
  async function probe(): Promise<void> {
    if ((await phone.network.type()) === 'none') return
    for (const line of lines)
      void measureLatency(`${line.url}/uc/check/login`, 3000).then(
        (response) => (line.time = latencyText(response?.time)),
      )
  }

  /** Fixes a line: the app no longer looks for the fastest one. */
  function choose(url: string): void {
    root.setExchangeUrl(url)
    deviceStorage.fixedLine.set(url)
    bus.emit('lineChange')
  }

  return { lines, probe, choose }
}
