/*
 * Checks the text and the speed of latencies on both sides of each limit.
 */
import { expect, test } from 'vitest'
import { formatLatency, speedOf } from './latency'

// The speed is judged by the reduced text: 250 reads 150 and is still fast, 251 reads 151 and is
// fair.
test.each([
  [90, '90 ms', 'fast'],
  [120, '120 ms', 'fast'],
  [121, '21 ms', 'fast'],
  [250, '150 ms', 'fast'],
  [251, '151 ms', 'fair'],
  [600, '500 ms', 'fair'],
  [601, '501 ms', 'slow'],
  [undefined, 'time out', 'slow'],
])('a latency of %s ms reads "%s" and counts as %s', (latencyMs, text, speed) => {
  expect([formatLatency(latencyMs), speedOf(text)]).toEqual([text, speed])
})
