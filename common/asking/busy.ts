import { shallowRef } from 'vue'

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
 * What an action that leaves the screen ends with: `return untilLeft`. It stays busy until the screen is gone, so that
 * nobody does it a second time on the way out.
 */
export const untilLeft = new Promise<undefined>(() => {})
