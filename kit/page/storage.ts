import type { TextStore } from './link'

/** Keeps in memory what the browser refuses to store: it may be full, or the user may block storage. */
function withMemoryFallback(open: () => Storage): TextStore {
  const memory = new Map<string, string>()

  function tryStorage<Value>(step: (store: Storage) => Value): Value | undefined {
    try {
      return step(open())
    } catch {
      return undefined
    }
  }

  return {
    getItem: (key) => memory.get(key) ?? tryStorage((store) => store.getItem(key)) ?? null,
    setItem(key, text) {
      memory.set(key, String(text))
      tryStorage((store) => {
        store.setItem(key, text)
        memory.delete(key)
      })
    },
    removeItem(key) {
      memory.delete(key)
      tryStorage((store) => store.removeItem(key))
    },
    clear() {
      memory.clear()
      tryStorage((store) => store.clear())
    },
  }
}

/** Survives restarts of the app. */
export const persistentStorage = withMemoryFallback(() => localStorage)

/** Survives reloads of the app in the same browser tab. */
export const tabStorage = withMemoryFallback(() => sessionStorage)
