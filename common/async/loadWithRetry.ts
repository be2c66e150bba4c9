import { sleep } from '../time/pauses'

/** On a bad line a part of the app may not arrive. It is asked for until it does. */
export const loadWithRetry = <Part>(load: () => Promise<Part>): Promise<Part> =>
  load().catch(async () => {
    await sleep(2000)
    return loadWithRetry(load)
  })
