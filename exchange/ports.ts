import type { BackEnd } from './frame/backEnd'
import { listen } from './frame/listen'
import type { Answering, Listener } from './frame/listen'

const lineCount = 5

interface BackEnds {
  /** Answers on all lines alike. */
  exchange: BackEnd
  platform: BackEnd
  /** Turns the faults. It answers this machine alone. */
  control: Answering[0]
}

export interface Ports {
  lines: readonly number[]
  platform: number
  control: number
  close(): Promise<unknown>
}

/** Opens the ports of a practice exchange: a row that begins with `first`, or free ones where others hold one of them. */
export async function openPorts(backEnds: BackEnds, host: string, first = 0): Promise<Ports> {
  const { exchange, platform, control } = backEnds
  const open: Listener[] = []
  const next = async (address: string, ...answering: Answering) => {
    const listener = await listen(address, first && first + open.length, ...answering)
    open.push(listener)
    return listener.port
  }
  const close = () => Promise.all(open.map((listener) => listener.close()))
  try {
    const lines: number[] = []
    for (let line = 1; line <= lineCount; line++)
      lines.push(
        await next(
          host,
          (request, response) => exchange.handle(request, response, line),
          (request, socket, head) => exchange.upgrade(request, socket, head, line),
        ),
      )
    return {
      lines,
      platform: await next(host, (request, response) => platform.handle(request, response)),
      control: await next('127.0.0.1', control),
      close,
    }
  } catch (error) {
    await close()
    const isTaken = error instanceof Error && 'code' in error && error.code === 'EADDRINUSE'
    if (!isTaken || !first) throw error
    return openPorts(backEnds, host)
  }
}
