/** Formats a latency. Above 120 ms, 100 ms are subtracted for the connection setup. */
export function formatLatency(latencyMs: number | undefined): string {
  if (latencyMs === undefined) return 'time out'
  return `${latencyMs > 120 ? latencyMs - 100 : latencyMs} ms`
}

type Speed = 'fast' | 'fair' | 'slow'

export function speedOf(latency: string): Speed {
  if (latency === 'time out') return 'slow'
  const latencyMs = parseInt(latency, 10)
  if (latencyMs > 500) return 'slow'
  return latencyMs > 150 ? 'fair' : 'fast'
}
