/*
 * Repeats a failed load after two seconds, without limit, until it succeeds.
 */
import { sleep } from '../time/delays'

export const loadWithRetry = <Part>(load: () => Promise<Part>): Promise<Part> =>
  load().catch(async () => {
    await sleep(2000)
    return loadWithRetry(load)
  })
