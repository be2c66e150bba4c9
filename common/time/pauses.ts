/** The delays between attempts, in ms. The last one applies to all further ones. */
const pauses = [2000, 5000, 10_000, 20_000, 30_000]

/** Returns the delay after so many failures in a row. */
export const pauseAfter = (failures: number): number | undefined =>
  pauses[Math.min(Math.max(failures, 1), pauses.length) - 1]

export const sleep = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

/** Resolves with nothing if the promise takes longer. */
export function within<Value>(ms: number, promise: Promise<Value>): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout>
  const timeout = new Promise<undefined>((resolve) => (timer = setTimeout(() => resolve(undefined), ms)))
  return Promise.race([promise, timeout]).finally(() => clearTimeout(timer))
}
