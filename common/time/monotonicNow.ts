let dateMs = Date.now()
let performanceMs = performance.now()
let steadyMs = dateMs

/**
 * Returns ms for measuring durations. Unlike the phone's clock it never goes back, and unlike `performance.now()` it
 * continues while the phone sleeps. Only valid until the next start: store or send `exchangeNow`.
 */
export function monotonicNow(): number {
  const [lastDateMs, lastPerformanceMs] = [dateMs, performanceMs]
  dateMs = Date.now()
  performanceMs = performance.now()
  // `performance.now()` stops during sleep on some phones, so it counts only when the date went back.
  steadyMs +=
    dateMs < lastDateMs ? Math.max(0, Math.round(performanceMs - lastPerformanceMs)) : dateMs - lastDateMs
  return steadyMs
}
