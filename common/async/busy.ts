import { shallowReactive, shallowRef } from 'vue'

/**
 * One action at a time: while one runs, others that come through the same `run` do nothing. Buttons show `busy`.
 *
 *     const { busy, run } = useBusy()
 *     const confirm = () => run(async () => { … })
 */
export function useBusy() {
  const busy = shallowRef(false)

  async function run<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    if (busy.value) return undefined
    busy.value = true
    try {
      return await action()
    } finally {
      busy.value = false
    }
  }

  return { busy, run }
}

/**
 * The same for each of many things, which go by their names: a slow answer about one holds up none of the others.
 *
 *     const { isBusy, run } = useBusyEach()
 *     const star = (pair: Pair) => run(pair, async () => { … })
 */
export function useBusyEach() {
  const busy = shallowReactive(new Set<string>())

  async function run<Result>(name: string, action: () => Promise<Result>): Promise<Result | undefined> {
    if (busy.has(name)) return undefined
    busy.add(name)
    try {
      return await action()
    } finally {
      busy.delete(name)
    }
  }

  return { isBusy: (name: string) => busy.has(name), run }
}

/**
 * What an action that leaves the screen ends with: `return untilPageCloses`. It stays busy until the screen is gone, so that
 * nobody does it a second time on the way out.
 */
export const untilPageCloses = new Promise<undefined>(() => {})
