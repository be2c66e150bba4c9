import { sleep } from '../time/delays'

/** Loads a part of the app, and tries again every 2 s until it has arrived. */
export const loadWithRetry = <Part>(load: () => Promise<Part>): Promise<Part> =>
  load().catch(async () => {
    await sleep(2000)
    return loadWithRetry(load)
  })
