/**
 * Keeps a list of callbacks and passes each value to them in the order they were added.
 */
interface Listeners<Value> {
  add(listener: (value: Value) => void): () => void
  /** Calls all listeners, also after one that fails. */
  notify(value: Value): void
}

export function createListeners<Value = void>(): Listeners<Value> {
  let entries: { listener: (value: Value) => void }[] = []
  return {
    add(listener) {
      // The wrapper lets the same function be added twice and removed singly.
      const entry = { listener }
      entries = [...entries, entry]
      return () => void (entries = entries.filter((other) => other !== entry))
    },
    notify(value) {
      for (const entry of entries) {
        try {
          // Skips listeners removed during this round; the loop runs over the old array, so new
          // ones wait for the next.
          if (entries.includes(entry)) entry.listener(value)
        } catch (failure) {
          reportError(failure)
        }
      }
    },
  }
}
