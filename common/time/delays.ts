/** The last one applies to all further attempts. */
const retryDelaysMs = [2000, 5000, 10_000, 20_000, 30_000]

export const retryDelay = (failures: number): number | undefined =>
  retryDelaysMs[Math.min(Math.max(failures, 1), retryDelaysMs.length) - 1]

export const sleep = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

/** Resolves with nothing if the promise takes longer. */
export function withTimeout<Value>(ms: number, promise: Promise<Value>): Promise<Value | undefined> {
  let timer: ReturnType<typeof setTimeout>
  const timeout = new Promise<undefined>((resolve) => (timer = setTimeout(() => resolve(undefined), ms)))
  return Promise.race([promise, timeout]).finally(() => clearTimeout(timer))
}
