/** All listeners that wait for one kind of event. One that fails doesn't keep it from the others. */
interface Listeners<Value> {
  add(listener: (value: Value) => void): () => void
  tell(value: Value): void
}

export function listeners<Value = void>(): Listeners<Value> {
  let all: { hear: (value: Value) => void }[] = []
  return {
    add(listener) {
      const entry = { hear: listener }
      all = [...all, entry]
      return () => void (all = all.filter((each) => each !== entry))
    },
    tell(value) {
      for (const entry of all) {
        try {
          if (all.includes(entry)) entry.hear(value)
        } catch (failure) {
          reportError(failure)
        }
      }
    },
  }
}
