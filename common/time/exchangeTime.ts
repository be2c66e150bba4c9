/** What both halves of the app share. */
interface Jar {
  get(name: string): string
  set(name: string, value: string, days?: number): void
}

/** The exchange's days begin at midnight in UTC+8, wherever the phone is, and so it means its times. In ms. */
export const exchangeZone = 8 * 3_600_000

const name = 'quon_clock'
let jar: Jar | undefined

/** Each half tells once where the app keeps how far this phone's clock is off. */
export const keepTimeIn = (shared: Jar): void => void (jar = shared)

/** By so many ms the exchange's clock is ahead of this phone's. */
const lead = (): number => Number(jar?.get(name)) || 0

/** What time it is at the exchange, whatever this phone believes: deadlines are the exchange's, and so is its patience. */
export const exchangeNow = (): number => Date.now() + lead()

/**
 * Learns it from the `date` of an answer to a request that went out at `askedAt`, by this phone's clock. That date holds
 * whole seconds and was written some time in between, so a clock that may be right stays as it is. Something in front of the
 * exchange may have kept the answer for `age` seconds.
 */
export function hearTime(date: string | undefined, askedAt: number, age?: string): void {
  const second = Date.parse(date ?? '') + (Number(age) || 0) * 1000
  if (Number.isNaN(second)) return
  const known = lead()
  const heard = Math.max(second - Date.now(), Math.min(known, second + 1000 - askedAt))
  if (heard !== known) jar?.set(name, String(heard), 30)
}
