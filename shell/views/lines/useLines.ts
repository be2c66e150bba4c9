import { deviceStorage } from '@common/runtime/deviceStorage'
import { bus, phone } from '@kit'
import { reactive } from 'vue'
import { measureLatency } from '../../requests/lines'
import { useRootStore } from '../../session/root'
import { latencyText } from './latency'

declare module '@kit/bus' {
  interface BusEvents {
    /** The user has chosen another line by hand. */
    lineChange: void
  }
}

/** The exchange's lines, how fast they are from here, and the user's choice among them. */
export function useLines() {
  const root = useRootStore()
  const lines = reactive(root.lineList.map((url) => ({ url, time: '' })))

  /** Measures all lines at once. What was known of a line stays until it has answered. */
  async function probe(): Promise<void> {
    if ((await phone.network.type()) === 'none') return
    for (const line of lines)
      void measureLatency(`${line.url}/uc/check/login`, 3000).then(
        (answer) => (line.time = latencyText(answer?.time)),
      )
  }

  /** From now on the app stays on this line, and no longer looks for the fastest by itself. */
  function choose(url: string): void {
    root.setExchangeUrl(url)
    deviceStorage.fixedLine.set(url)
    bus.emit('lineChange')
  }

  return { lines, probe, choose }
}
