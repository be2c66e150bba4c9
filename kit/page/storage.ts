import type { TextStore } from './link'

/**
 * One of the browser's own stores. What it refuses, as browsers do whose user wants no site to keep anything, or has no
 * room for, is held as long as the page is open.
 */
function ownTexts(open: () => Storage): TextStore {
  const held = new Map<string, string>()

  function attempt<Value>(step: (store: Storage) => Value): Value | undefined {
    try {
      return step(open())
    } catch {
      return undefined
    }
  }

  return {
    getItem: (key) => held.get(key) ?? attempt((store) => store.getItem(key)) ?? null,
    setItem(key, text) {
      held.set(key, String(text))
      attempt((store) => {
        store.setItem(key, text)
        held.delete(key)
      })
    },
    removeItem(key) {
      held.delete(key)
      attempt((store) => store.removeItem(key))
    },
    clear() {
      held.clear()
      attempt((store) => store.clear())
    },
  }
}

/** Kept over restarts. */
export const persistentStorage = ownTexts(() => localStorage)

/** They survive a new start of the app in the same browser tab, and end with that. */
export const tabStorage = ownTexts(() => sessionStorage)
