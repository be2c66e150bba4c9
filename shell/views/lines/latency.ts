/** How long a line took to answer, as people read it. 100 ms of a slower answer went into reaching the line at all. */
export function latencyText(milliseconds: number | undefined): string {
  if (milliseconds === undefined) return 'time out'
  return `${milliseconds > 120 ? milliseconds - 100 : milliseconds} ms`
}

type Speed = 'fast' | 'fair' | 'slow'

export function speedOf(latency: string): Speed {
  if (latency === 'time out') return 'slow'
  const milliseconds = parseInt(latency, 10)
  if (milliseconds > 500) return 'slow'
  return milliseconds > 150 ? 'fair' : 'fast'
}
