import { shallowReactive, shallowRef } from 'vue'

/**
 * Runs one action at a time: while one runs, further calls of the same `run` do nothing.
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

/** Like `useBusy`, for each item of a list by itself: `run(pair, async () => { … })`. */
export function useBusyEach() {
  const busy = shallowReactive(new Set<string>())

  async function run<Result>(id: string, action: () => Promise<Result>): Promise<Result | undefined> {
    if (busy.has(id)) return undefined
    busy.add(id)
    try {
      return await action()
    } finally {
      busy.delete(id)
    }
  }

  return { isBusy: (id: string) => busy.has(id), run }
}

/** Never resolves. Return it from an action that navigates away, to keep its button busy. */
export const untilPageCloses = new Promise<undefined>(() => {})
