/*
 * Opens the ports of the exchange in a fixed order: its lines, then the platform, then the control
 * page. The listeners collected so far determine the next port number and are what close() shuts
 * down. If a wanted port is taken, everything is closed and opened again on ports that the system
 * picks.
 */
import type { BackEnd } from './core/backEnd'
import { listen } from './core/listen'
import type { ServerHandlers, Listener } from './core/listen'

const lineCount = 5

interface BackEnds {
  exchange: BackEnd
  platform: BackEnd
  /** The control page, for this machine only. */
  control: ServerHandlers[0]
}

export interface Ports {
  lines: readonly number[]
  platform: number
  control: number
  close(): Promise<unknown>
}

export async function openPorts(backEnds: BackEnds, host: string, first = 0): Promise<Ports> {
  const { exchange, platform, control } = backEnds
  const open: Listener[] = []
  const openNext = async (address: string, ...answering: ServerHandlers) => {
    // With 4000 as the first port, the lines get 4000 to 4004, the platform 4005 and the control
    // page 4006; 0 stays 0. The calls must run one after another, as the count grows once a
    // listener is open.
    const listener = await listen(address, first && first + open.length, ...answering)
    open.push(listener)
    return listener.port
  }
  const close = () => Promise.all(open.map((listener) => listener.close()))
  try {
    const lines: number[] = []
    for (let line = 1; line <= lineCount; line++)
      lines.push(
        await openNext(
          host,
          (request, response) => exchange.handle(request, response, line),
          (request, socket, head) => exchange.upgrade(request, socket, head, line),
        ),
      )
    return {
      lines,
      platform: await openNext(host, (request, response) => platform.handle(request, response)),
      control: await openNext('127.0.0.1', control),
      close,
    }
  } catch (error) {
    // Without this, the listeners opened before the failure would keep their ports.
    await close()
    const isTaken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE'
    if (!isTaken || !first) throw error
    // The retry starts from 0, and then the line above throws, so there is no second retry.
    return openPorts(backEnds, host)
  }
}
