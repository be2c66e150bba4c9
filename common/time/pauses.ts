/** From one attempt to the next, in ms. The last one holds for all that follow. */
const pauses = [2000, 5000, 10_000, 20_000, 30_000]

/** How long to wait after so many attempts in a row have failed. */
export const pauseAfter = (failures: number): number | undefined =>
  pauses[Math.min(Math.max(failures, 1), pauses.length) - 1]

export const sleep = (milliseconds: number) =>
  new Promise<void>((resolve) => setTimeout(resolve, milliseconds))

/** What comes within so many ms; nothing when it takes longer. */
export const within = <Value>(milliseconds: number, coming: Promise<Value>): Promise<Value | undefined> =>
  Promise.race([coming, sleep(milliseconds).then(() => undefined)])
