let dateMs = Date.now()
let performanceMs = performance.now()
let steadyMs = dateMs

/**
 * Returns a time in ms for measuring durations. It never goes back, even if the user corrects the phone's clock, and continues
 * while the phone sleeps, unlike `performance.now()`. It is valid only until the next start: store or send `exchangeNow`.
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
