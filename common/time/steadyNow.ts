let date = Date.now()
let ticks = performance.now()
let now = date

/**
 * In ms: by this clock the app measures how long ago something was, and how long something still takes. It goes on while
 * the phone sleeps, and never back. The phone's own clock is put right while the app runs, mostly by a member whose
 * authenticator codes are refused: prices of before would pass for new ones until that clock has caught up.
 *
 * It means nothing after the next start, or to anybody else: what is kept or told goes by `exchangeNow`.
 */
export function steadyNow(): number {
  const [lastDate, lastTicks] = [date, ticks]
  date = Date.now()
  ticks = performance.now()
  // The ticks stand still while some phones sleep, so they only count where the date can't.
  now += date < lastDate ? Math.max(0, Math.round(ticks - lastTicks)) : date - lastDate
  return now
}
